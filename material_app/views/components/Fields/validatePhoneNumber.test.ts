/*
 * Runs phoneNumberError over typed numbers, each paired with the key of the expected error, or
 * undefined where the number passes.
 */
import { expect, it, vi } from 'vitest'
import { phoneNumberError } from './validatePhoneNumber.ts'

// Gives back the key itself, so the rows hold whatever the wording or the count.
vi.mock('material_app/utils/texts.ts', () => ({ translate: (key: string) => key }))

// The first failing check decides: "9121234567" has 10 digits, under 11, so its length is refused
// before the pattern, which would take it.
it.each([
  ['09121234567', undefined],
  ['۰۹۱۲۱۲۳۴۵۶۷', undefined],
  ['+989121234567', undefined],
  ['00989121234567', undefined],
  ['0912 123-4567 ', undefined],
  ['سارا: ۰۹۱۲ ۱۲۳ ۴۵۶۷', undefined],
  ['0912 123 456', 'phone_number_length'],
  ['9121234567', 'phone_number_length'],
  ['091212345678', 'invalid_input_length'],
  ['+98912123456', 'invalid_input_length'],
  ['009891212345678', 'long_input'],
  ['08121234567', 'phone_number_format_error'],
  ['sara@example.com', 'phone_number_format_error'],
  ['0912 123 4567, 0935 123 4567', 'phone_number_format_error'],
])('%s: %s', (number, error) => {
  expect(phoneNumberError(number)).toBe(error)
})
