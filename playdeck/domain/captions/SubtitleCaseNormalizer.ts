/** Written in capitals in any text. */
const acronyms: ReadonlySet<string> = new Set(
  (
    'ABC ADHD AIDS AI API ASAP ATM BBC BTW CBS CCTV CDC CEO CFO CIA CNN COVID CSS CTO DHS DIY DJ DNA DNC DOD DR ESPN ' +
    'ETA EU FAQ FBI FDA FIFA FYI GDP GOP GPS HBO HD HIV HTML ICE ID IMF IMO IOC IQ IRS JR KGB LA LGBTQ MLB MR MRS MS ' +
    'MTV NASA NATO NBA NBC NFL NHL NPR NYC OK OPEC PBS PDF PHD POTUS POV PTSD RIP SCOTUS SR SUV TV UAE UEFA UFO UK UN ' +
    'UNHCR US USA USB USSR VIP VS WHO WWI WWII'
  ).split(' '),
)
const romanNumerals: ReadonlySet<string> = new Set(
  'I II III IV V VI VII VIII IX X XI XII XIII XIV XV XVI XVII XVIII XIX XX'.split(' '),
)
const consonantsOnly = /^[BCDFGHJKLMNPQRSTVWXZ]{2,6}$/
const dottedAcronym = /^(?:[A-Za-z]\.){2,}[A-Za-z]?\.?$/
const pronounI = /(^|[^A-Za-z])i(?=$|['’])/g
const sentenceEnd = /[!.?…]\s*$/
/** Of fewer capitals nothing can be told: "OK, BYE" may be meant. */
const fewestCapitals = 6

/**
 * Turns a line written all in capitals into sentence case, token for token. Only the letters A to Z count; a line with
 * a small one among them is returned as it came.
 */
export function normalizeSubtitleCase(tokens: readonly string[]): readonly string[] {
  const letters = lettersOf(tokens.join(''))
  if (letters.length < fewestCapitals || /[a-z]/.test(letters)) return tokens
  let capitaliseNext = true
  return tokens.map((token, index) => {
    const isKept = shouldKeepUpperCase(token, index, tokens)
    const written = isKept ? token : inSentence(token, capitaliseNext)
    if (isKept) capitaliseNext = false
    else if (lettersOf(token) || sentenceEnd.test(token)) capitaliseNext = sentenceEnd.test(token)
    return written
  })
}

function shouldKeepUpperCase(token: string, index: number, tokens: readonly string[]): boolean {
  const letters = lettersOf(token).toUpperCase()
  if (!letters) return false
  return (
    acronyms.has(letters) ||
    romanNumerals.has(letters) ||
    (/^[AP]M$/.test(letters) && followsNumber(index, tokens)) ||
    dottedAcronym.test(token.replace(/[^A-Za-z.]+/g, '')) ||
    consonantsOnly.test(letters)
  )
}

const lettersOf = (token: string): string => token.replace(/[^A-Za-z]+/g, '')

function inSentence(token: string, isFirst: boolean): string {
  const small = token.replace(/[A-Z]+/g, letters => letters.toLowerCase())
  const written = isFirst ? small.replace(/[a-z]/, letter => letter.toUpperCase()) : small
  return written.replace(pronounI, '$1I')
}

/** Whether the nearest token before that says anything holds a digit. */
const followsNumber = (index: number, tokens: readonly string[]): boolean =>
  /\d/.test(tokens.slice(0, index).findLast(token => /[A-Za-z\d]/.test(token)) ?? '')
