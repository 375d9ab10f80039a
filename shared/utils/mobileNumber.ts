/** Iranian keyboards type Persian digits, some of them Arabic ones. */
export const persianToLatinDigits = (text: string): string =>
  text.replace(/[۰-۹٠-٩]/g, digit => String(digit.charCodeAt(0) & 0xf))

/** The national number without its zero, as the backend knows it: 9121234567 for 0912…, +98912… and ۰۹۱۲…. */
export const normalizeMobileNumber = (typed: string): string =>
  persianToLatinDigits(typed).replace(/^(0098|\+98|98|0(?=9))/, '')
