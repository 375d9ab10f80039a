/** Written in capitals in any text. */
const acronyms: ReadonlySet<string> = new Set(
  (
    'ABC ADHD AIDS AI API ASAP ATM BBC BTW CBS CCTV CDC CEO CFO CIA CNN COVID CSS CTO DHS DIY DJ DNA DNC DOD ESPN ' +
    'ETA EU FAQ FBI FDA FIFA FYI GDP GOP GPS HBO HD HIV HTML ID IMF IMO IOC IQ IRS KGB LA LGBTQ MLB MTV NASA NATO NBA ' +
    'NBC NFL NHL NPR NYC OK OPEC PBS PDF PHD POTUS POV PTSD SCOTUS SUV TV UAE UEFA UFO UK UN UNHCR USA USB USSR VIP VS ' +
    'WWI WWII'
  ).split(' '),
)
const romanNumerals: ReadonlySet<string> = new Set(
  'I II III IV V VI VII VIII IX X XI XII XIII XIV XV XVI XVII XVIII XIX XX'.split(' '),
)
/** "Jr" and "Sr" stand behind the name. */
const title = /^(?:MRS?|MS|[DJS]R)\.*$/
const titleBeforeName = /^(?:MRS?|MS|DR)\.*$/
/** What follows the apostrophe in "TV'S" and "I'D". */
const ending = /(?<=[A-Z])['’][A-Z].*$/
const ordinal = /\d(?:ST|ND|RD|TH)(?![A-Z])/
const consonantsOnly = /^[BCDFGHJKLMNPQRSTVWXZ]{2,6}$/
const dottedAcronym = /^(?:[A-Z]\.){2,}[A-Z]?\.?$/
const pronounI = /(^|[^A-Za-z])i(?=$|['’])/g
const sentenceEnd = /[!.?…]["'”’»]*$/
/** Of fewer capitals nothing can be told: "OK, BYE" may be meant. */
const fewestCapitals = 6

/**
 * Turns a line written all in capitals into sentence case, letter for letter. Only the letters A to Z count; a line with
 * a small one among them is returned as it came.
 */
export function normalizeSubtitleCase(text: string): string {
  if (/[a-z]/.test(text) || lettersOf(text).length < fewestCapitals) return text
  let previous = ''
  let capitaliseNext = true
  /** A note takes no sentence's capital: "[SIGHS] WHERE ARE YOU?" */
  let afterNote: boolean | undefined
  const written = text.split(' ').map(word => {
    if (/[([]/.test(word)) afterNote ??= capitaliseNext
    // "MR. AND MRS. SMITH"
    const isFirst = titleBeforeName.test(withDots(previous)) ? lettersOf(word) !== 'AND' : capitaliseNext
    const result = rewritten(word, previous, isFirst)
    const endsSentence = sentenceEnd.test(word) && !isDottedAcronym(word)
    if (/[A-Z]/.test(word) || endsSentence) capitaliseNext = endsSentence
    if (/[)\]]/.test(word)) {
      capitaliseNext ||= !!afterNote
      afterNote = undefined
    }
    if (/[A-Z\d]/.test(word)) previous = word
    return result
  })
  return written.join(' ')
}

function rewritten(word: string, previous: string, isFirst: boolean): string {
  if (title.test(withDots(word))) return inSentence(word, true)
  const own = word.replace(ending, '')
  if (!shouldKeepUpperCase(own, previous)) return inSentence(word, isFirst)
  return own + inSentence(word.slice(own.length), false)
}

/** `previous` is the last word before that says anything: "5 AM" is a time, "I AM" is none. */
function shouldKeepUpperCase(word: string, previous: string): boolean {
  const letters = lettersOf(word)
  return (
    acronyms.has(letters) ||
    romanNumerals.has(letters) ||
    (/^[AP]M$/.test(letters) && /\d/.test(previous)) ||
    isDottedAcronym(word) ||
    (consonantsOnly.test(letters) && !ordinal.test(word))
  )
}

const lettersOf = (text: string): string => text.replace(/[^A-Z]+/g, '')
const withDots = (word: string): string => word.replace(/[^A-Z.]+/g, '')

const isDottedAcronym = (word: string): boolean => dottedAcronym.test(withDots(word))

function inSentence(word: string, isFirst: boolean): string {
  const small = word.replace(/[A-Z]+/g, letters => letters.toLowerCase())
  const written = isFirst ? small.replace(/^[^a-z\d]*[a-z]/, begin => begin.toUpperCase()) : small
  return written.replace(pronounI, '$1I')
}
