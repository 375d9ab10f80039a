import { expect, it } from 'vitest'
import { editIban, formatIban, formatIbanForDisplay, normalizeIban } from './iban.ts'

it.each([
  ['', 'IR'],
  ['i', 'IR'],
  ['ir12-3456 78', 'IR12 3456 78'],
  ['IRIR12', 'IR12 '],
  ['۱۲۰۵۶', 'IR12 056'],
  ['12'.repeat(20), 'IR12 1212 1212 1212 1212 1212 12'],
])('shows "%s" as "%s"', (typed, shown) => expect(formatIban(typed)).toBe(shown))

it.each([
  ['', ''],
  ['120170000000123456789012', 'IR12 0170 0000 0012 3456 7890 12'],
  ['ir 12017000000012345678901299', 'IR12 0170 0000 0012 3456 7890 12'],
  ['12'.repeat(10), 'IR00 0012 1212 1212 1212 1212 12'],
])('puts the stored "%s" on the card as "%s"', (stored, shown) => expect(formatIbanForDisplay(stored)).toBe(shown))

it('hands over neither country code nor blanks', () => {
  expect(normalizeIban('IR12 3456 78')).toBe('12345678')
})

it.each([
  ['a digit more', 'IR12 3456', 'IR12 34567', 10, 'IR12 3456 7'],
  ['the blank behind the check digits', 'IR12 ', 'IR12', 4, 'IR1'],
  ['a blank between groups', 'IR12 3456 78', 'IR12 345678', 9, 'IR12 3457 8'],
  ['a digit in front of the country code', 'IR12 3456', '9IR12 3456', 1, 'IR91 2345 6'],
  ['a letter of the country code', 'IR12 3456', 'I12 3456', 1, 'IR12 3456'],
])('takes the change of %s', (_, before, edited, cursor, shown) => {
  expect(editIban(before, edited, cursor).text).toBe(shown)
})
