/*
 * Checks that one mobile number, however it is written, comes down to the same ten digits, and
 * that unclear texts yield none.
 */
import { expect, it } from 'vitest'
import { isSameMobileNumber, normalizeMobileNumber } from './mobileNumber.ts'

it.each([
  '09123456789',
  '۰۹۱۲۳۴۵۶۷۸۹',
  '+989123456789',
  '00989123456789',
  '989123456789',
  '9123456789',
  '0912 345 6789 ',
  '\u202a+98\u00a0912-345\u20116789\u202c',
  '(0912) 345.67/89',
  '+۹۸ (۰) ۹۱۲ ۳۴۵ ۶۷۸۹',
  'tel:+989123456789',
  'علی ۲ ۰۹۱۲ ۳۴۵ ۶۷۸۹ (کار)',
])('%s is the same number', typed => expect(normalizeMobileNumber(typed)).toBe('9123456789'))

// Two numbers, a digit too many, and digits within an e-mail address: the letters stay in each
// result, so it can't pass for a number.
it.each(['Sara 09123456789, 09353456789', 'Sara 091234567890', 'sara.09123456789@example.com'])(
  'guesses no number in %s',
  typed => expect(normalizeMobileNumber(typed)).not.toMatch(/^\d+$/),
)

it('compares numbers in one form, and no number is like none', () => {
  expect(isSameMobileNumber('+98 912 345 6789', '۰۹۱۲۳۴۵۶۷۸۹')).toBe(true)
  expect(isSameMobileNumber('09123456789', '09123456780')).toBe(false)
  expect(isSameMobileNumber('', undefined)).toBe(false)
})
