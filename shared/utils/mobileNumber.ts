import { withoutHiddenSigns } from './texts.ts'

/** Iranian keyboards type Persian digits, some of them Arabic ones. */
export const persianToLatinDigits = (text: string): string =>
  text.replace(/[۰-۹٠-٩]/g, digit => String(digit.charCodeAt(0) & 0xf))

/** For what has Latin letters and digits only: keyboards and messengers add blanks and marks that nobody sees. */
export const inPlainSigns = (typed: string): string => withoutHiddenSigns(persianToLatinDigits(typed)).trim()

const gap = String.raw`[\s\p{Dash}\p{Format}()[\]./]`
const gaps = new RegExp(gap, 'gu')
const mobile = new RegExp(String.raw`(?<!\d)(?:\+98|0098|98|0)?${gap}*9(?:${gap}*\d){9}(?!\d)`, 'gu')

/** As it is dialled: browsers fill in numbers in groups, and copied ones may come with the name of the contact. */
export function dialled(typed: string): string {
  // Some write "+98 (0) 912 …": abroad, nobody dials this zero.
  const text = persianToLatinDigits(typed).replace(/(?<=98\s*)\(0\)/, '')
  // The digits of an e-mail address are no number.
  if (text.includes('@')) return text
  const [found, another] = /\p{L}/u.test(text) ? (text.match(mobile) ?? []) : []
  return (found && !another ? found : text).replace(gaps, '')
}

/** The national number without its zero, as the backend knows it: 9121234567 for 0912…, +98 912… and ۰۹۱۲…. */
export const normalizeMobileNumber = (typed: string): string => dialled(typed).replace(/^(0098|\+98|98|0(?=9))/, '')

/** However each of them is written. No number is the same as none. */
export const isSameMobileNumber = (one = '', other = ''): boolean =>
  normalizeMobileNumber(one) !== '' && normalizeMobileNumber(one) === normalizeMobileNumber(other)
