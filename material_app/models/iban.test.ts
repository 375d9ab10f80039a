/*
 * Checks how an IBAN is shown while it is typed, how a stored one stands on a card, what goes to
 * the backend, and where the cursor lands after an edit. The edits run through editIban with the
 * text before, the text after and the cursor.
 */
import { expect, it } from 'vitest'
import { editIban, formatIban, formatIbanForDisplay, normalizeIban } from './iban.ts'

// Two digits already bring the blank behind them, so 'IRIR12' ends in one. The last row types 40
// digits, of which 24 stay.
it.each([
  ['', 'IR'],
  ['i', 'IR'],
  ['ir12-3456 78', 'IR12 3456 78'],
  ['IRIR12', 'IR12 '],
  ['۱۲۰۵۶', 'IR12 056'],
  ['شماره شبا (IBAN): IR12 3456', 'IR12 3456'],
  ['12'.repeat(20), 'IR12 1212 1212 1212 1212 1212 12'],
])('shows "%s" as "%s"', (typed, shown) => expect(formatIban(typed)).toBe(shown))

// A number that is too short is filled with zeros in front: 20 digits get four of them.
it.each([
  ['', ''],
  ['120170000000123456789012', 'IR12 0170 0000 0012 3456 7890 12'],
  ['ir 12017000000012345678901299', 'IR12 0170 0000 0012 3456 7890 12'],
  ['12'.repeat(10), 'IR00 0012 1212 1212 1212 1212 12'],
])('puts the stored "%s" on the card as "%s"', (stored, shown) => expect(formatIbanForDisplay(stored)).toBe(shown))

it('hands over neither country code nor blanks', () => {
  expect(normalizeIban('IR12 3456 78')).toBe('12345678')
})

/**
 * All 24 digits are there, so one more has to push something out.
 */
const whole = 'IR12 3456 7890 1234 5678 9012 34'

/** The cursor is a bar. */
it.each([
  ['a digit more', 'IR12 3456', 'IR12 34567|', 'IR12 3456 7|'],
  ['a digit in the middle', 'IR12 3456 78', 'IR12 39|456 78', 'IR12 39|45 678'],
  ['a deleted digit in the middle', whole, 'IR12 3456 7|90 1234 5678 9012 34', 'IR12 3456 7|901 2345 6789 0123 4'],
  ['a digit too many', whole, 'IR12 3456 78|890 1234 5678 9012 34', 'IR12 3456 7|890 1234 5678 9012 34'],
  [
    'digits too many',
    'IR12 3456 7890 1234 5678 9012 3',
    'IR99|12 3456 7890 1234 5678 9012 3',
    'IR9|1 2345 6789 0123 4567 8901 23',
  ],
  ['the blank behind the check digits', 'IR12 ', 'IR12|', 'IR1|'],
  ['a blank between groups', 'IR12 3456 78', 'IR12 3456|78', 'IR12 345|7 8'],
  ['a digit in front of the country code', 'IR12 3456', '9|IR12 3456', 'IR9|1 2345 6'],
  ['a letter of the country code', 'IR12 3456', 'I|12 3456', 'IR|12 3456'],
  ['the same one, pasted over itself', 'IR12 3456 78', 'IR12345678|', 'IR12 3456 78|'],
  [
    'another one, pasted into the middle',
    whole,
    'IR12 34IR620170000000123456789012|56 7890 1234 5678 9012 34',
    'IR62 0170 0000 0012 3456 7890 12|',
  ],
])('takes the change of %s', (_, before, marked, shown) => {
  // The place of the bar is the cursor, and the bar is taken out before the edit. For the digit
  // too many, 17 digits stand behind the cursor, which leaves room for 7 in front: the eighth,
  // just typed, is dropped.
  const { text, cursor } = editIban(before, marked.replace('|', ''), marked.indexOf('|'))
  expect(`${text.slice(0, cursor)}|${text.slice(cursor)}`).toBe(shown)
})

it('deletes the digit behind a blank with the key that deletes forwards', () => {
  expect(editIban('IR12 3456 78', 'IR12 345678', 9, true)).toEqual({ text: 'IR12 3456 8', cursor: 9 })
})
