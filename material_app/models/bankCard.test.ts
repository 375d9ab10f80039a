/*
 * Checks which message a typed IBAN or holder's name gets, or undefined if it is fine.
 */
import { expect, it } from 'vitest'
import { holderError, ibanError } from './bankCard.ts'

/**
 * Without country code, and with check digits that fit: "05" belongs to the 22 digits behind it.
 */
const digits = '050170000000123456789012'

// The row with "AB" has 24 signs, so it passes both length checks and reaches the one for digits.
// The last row swaps 8 and 9, which only the remainder by 97 notices.
it.each([
  ['IR05 0170 0000 0012 3456 7890 12', undefined],
  [`ir${digits}`, undefined],
  [digits, undefined],
  ['۰۵۰۱۷۰۰۰۰۰۰۰۱۲۳۴۵۶۷۸۹۰۱۲', undefined],
  ['IR ', 'iban_number_is_required'],
  [digits.slice(1), 'iban_number_must_be_24_digits'],
  [`${digits}3`, 'iban_number_cannot_exceed_24_digits'],
  [`IR${digits.slice(2)}AB`, 'iban_number_must_contain_only_digits'],
  ['IR05 0170 0000 0012 3456 7980 12', 'iban_number_has_wrong_digit'],
])('the IBAN "%s": %s', (typed, error) => expect(ibanError(typed)).toBe(error))

it.each([
  ['Mina Rahimi', undefined],
  ['  علی‌رضا نیک‌نام ', undefined],
  ['\u202bمینا\u200f رحیمی\u202c', undefined],
  [' \u200f ', 'full_name_is_required'],
  ['Al', 'full_name_must_be_at_least_3_characters'],
  ['a'.repeat(51), 'full_name_cannot_exceed_50_characters'],
  ['Mina 2', 'full_name_must_contain_only_letters_and_spaces'],
  ['مینا ۲', 'full_name_must_contain_only_letters_and_spaces'],
])('the name "%s": %s', (typed, error) => expect(holderError(typed)).toBe(error))
