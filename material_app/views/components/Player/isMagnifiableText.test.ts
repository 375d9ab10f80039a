/*
 * Checks that English with curly punctuation is magnified, while Persian, accented and letterless
 * texts are not.
 */
import { expect, it } from 'vitest'
import { isMagnifiableText } from './isMagnifiableText.ts'

it.each([
  ['The Night Train, Again!', true],
  ['Don’t Look Up…', true],
  ['قطار شب', false],
  ['Amélie', false],
  [' 2001 ', false],
])('magnifies "%s": %s', (text, isMagnifiable) => {
  expect(isMagnifiableText(text)).toBe(isMagnifiable)
})
