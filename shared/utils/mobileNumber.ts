/** Iranian keyboards type Persian digits, some of them Arabic ones. */
export const persianToLatinDigits = (text: string): string =>
  text.replace(/[۰-۹٠-٩]/g, digit => String(digit.charCodeAt(0) & 0xf))

/** Browsers fill in numbers in groups, and copied ones bring marks along that nobody sees. */
export const withoutGaps = (number: string): string => number.replace(/[\s\p{Dash}\p{Format}]/gu, '')

/** The national number without its zero, as the backend knows it: 9121234567 for 0912…, +98 912… and ۰۹۱۲…. */
export const normalizeMobileNumber = (typed: string): string =>
  withoutGaps(persianToLatinDigits(typed)).replace(/^(0098|\+98|98|0(?=9))/, '')

/** However each of them is written. No number is the same as none. */
export const isSameMobileNumber = (one = '', other = ''): boolean =>
  normalizeMobileNumber(one) !== '' && normalizeMobileNumber(one) === normalizeMobileNumber(other)
