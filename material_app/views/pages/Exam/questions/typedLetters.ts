import { lettersMatch, withoutPunctuation } from 'material_app/blocs/exam/judge.ts'
import { withoutHiddenSigns } from 'shared/utils/texts.ts'

/** What was typed, in its order: keys by their places, and spaces. */
export type Typed = readonly (number | ' ')[]

const letters = new Intl.Segmenter('fa')
/** As they are seen: a sign above a letter belongs to it, and so does a half-space behind it. */
const lettersOf = (text: string): readonly string[] =>
  Array.from(letters.segment(withoutPunctuation(text).trim()), part => part.segment)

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
  const firstWrong = wanted.findIndex((letter, place) => !lettersMatch(letter, given[place] ?? ''))
  const count = firstWrong < 0 ? wanted.length : firstWrong + 1
  let revealed: Typed = []
  let shown = 0
  for (const letter of lettersOf(answer)) {
    if (shown === count) break
    const seen = withoutHiddenSigns(letter)
    if (!seen) continue
    if (!seen.trim()) revealed = pressSpace(revealed)
    else {
      const key = keys.findIndex((key, place) => key === seen && !isUsed(revealed, place))
      revealed = pressKey(revealed, key)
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

/** The free key that a letter of the device's own keyboard stands for. Of several it is the one that comes next. */
export function keyFor(letter: string, typed: Typed, keys: readonly string[], answer: string): number | undefined {
  const next = keysOf(answer)[typed.filter(entry => entry !== ' ').length]
  const fitting = [...keys.keys()].filter(key => !isUsed(typed, key) && lettersMatch(keys[key] ?? '', letter))
  const named = (name: string | undefined) => fitting.find(key => keys[key] === name)
  return named(next) ?? named(letter) ?? fitting[0]
}
