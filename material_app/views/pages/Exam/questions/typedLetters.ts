import { withoutHiddenSigns } from 'shared/utils/texts.ts'

/** What was typed, in its order: keys by their places, and spaces. */
export type Typed = readonly (number | ' ')[]

const letters = new Intl.Segmenter('fa')
/** As they are seen: a sign above a letter belongs to it, and so does a half-space behind it. */
const lettersOf = (text: string): readonly string[] => Array.from(letters.segment(text.trim()), part => part.segment)

const isSeen = (letter: string) => withoutHiddenSigns(letter).trim() !== ''

/** The letters that an answer takes. Spaces have a key of their own. */
export const keysOf = (answer: string): readonly string[] => lettersOf(answer).map(withoutHiddenSigns).filter(isSeen)

export const isUsed = (typed: Typed, key: number): boolean => typed.includes(key)

export const pressKey = (typed: Typed, key: number): Typed => (isUsed(typed, key) ? typed : [...typed, key])

export const pressSpace = (typed: Typed): Typed => (typed.at(-1) === ' ' ? typed : [...typed, ' '])

/** Keeps what is right so far, and adds the next letter to it. */
export function revealLetter(typed: Typed, keys: readonly string[], answer: string): Typed {
  const wanted = keysOf(answer)
  const given = typed.filter(entry => entry !== ' ').map(key => keys[key])
  const firstWrong = wanted.findIndex((letter, place) => letter.toLowerCase() !== given[place]?.toLowerCase())
  const count = firstWrong < 0 ? wanted.length : firstWrong + 1
  const revealed: (number | ' ')[] = []
  let shown = 0
  for (const letter of lettersOf(answer)) {
    if (shown === count) break
    const seen = withoutHiddenSigns(letter)
    if (!seen) continue
    if (!seen.trim()) revealed.push(' ')
    else {
      revealed.push(keys.findIndex((key, place) => key === seen && !revealed.includes(place)))
      shown++
    }
  }
  return revealed
}

/** Half-spaces stand where the answer has them: without them Persian letters would join wrongly. */
export function typedText(typed: Typed, keys: readonly string[], answer: string): string {
  const halfSpaces = lettersOf(answer)
    .filter(isSeen)
    .map(letter => letter.endsWith('\u200c'))
  let place = 0
  return typed.map(entry => (entry === ' ' ? ' ' : `${keys[entry]}${halfSpaces[place++] ? '\u200c' : ''}`)).join('')
}

// Takes letters as the same that keyboards mix up: "i" and "I", "ي" and "ی".
const alike = new Intl.Collator('fa', { sensitivity: 'base' })

/** The free key that a letter of the device's own keyboard stands for. */
export function keyFor(letter: string, typed: Typed, keys: readonly string[]): number | undefined {
  const free = [...keys.keys()].filter(key => !isUsed(typed, key))
  return free.find(key => keys[key] === letter) ?? free.find(key => alike.compare(keys[key] ?? '', letter) === 0)
}
