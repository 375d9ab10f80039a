/*
 * Checks that unseen signs go from the edges of a text but stay within words and emoji.
 */
import { expect, it } from 'vitest'
import { searchedText, trimmed } from './texts.ts'

it.each([
  [' \u200f\u200e\u200c ', ''],
  ['\u202bعلی‌رضا \u202c', 'علی‌رضا'],
  ['فیلم‌\u200c', 'فیلم'],
  ['two\nlines\n', 'two\nlines'],
  ['❤️ 👨‍👩‍👧 🏴󠁧󠁢󠁥󠁮󠁧󠁿', '❤️ 👨‍👩‍👧 🏴󠁧󠁢󠁥󠁮󠁧󠁿'],
])('takes from "%s" only what nobody sees around it', (typed, meant) => expect(trimmed(typed)).toBe(meant))

it('searches as titles are written', () => {
  expect(searchedText('\u200fنيم‌فاصله  و كيك. ')).toBe('نیم‌فاصله و کیک')
  expect(searchedText('\u200f« قطار شب »\u200f')).toBe('قطار شب')
  // No blank follows this full stop, so it isn't taken for one that a phone wrote.
  expect(searchedText('Mr.')).toBe('Mr.')
})
