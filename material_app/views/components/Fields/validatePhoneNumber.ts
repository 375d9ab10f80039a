import { translate } from 'material_app/utils/texts.ts'
import { dialled } from 'shared/utils/mobileNumber.ts'

export const minLengthError = (text: string | undefined, limit: number): string | undefined =>
  (text?.length ?? 0) < limit ? translate('short_input', { count: limit }) : undefined

const maxLengthError = (text: string | undefined, limit: number): string | undefined =>
  (text?.length ?? 0) > limit ? translate('long_input', { count: limit }) : undefined

/** Numbers are often typed without their first 0. */
export const shortNumberError = (number: string, limit: number): string | undefined =>
  number.length < limit ? translate('phone_number_length') : undefined

/** How long a number is that begins like this. */
const lengths = [
  ['+98', 13],
  ['98', 12],
  ['0098', 14],
  ['09', 11],
] as const

/** An Iranian mobile number, with the country's code or without. */
export function validatePhoneNumber(typed: string): string | undefined {
  const number = dialled(typed)
  const expected = lengths.find(([start]) => number.startsWith(start))
  if (!number || (expected && number.length !== expected[1])) return translate('invalid_input_length')
  return /^(98|\+98|0098|0)?9\d{9}$/.test(number) ? undefined : translate('phone_number_format_error')
}

export function phoneNumberError(typed: string): string | undefined {
  const number = dialled(typed)
  // Whoever types an e-mail address here has no use for how long a number is.
  if (/[^\d+]/.test(number)) return translate('phone_number_format_error')
  return shortNumberError(number, 11) ?? maxLengthError(number, 14) ?? validatePhoneNumber(number)
}
