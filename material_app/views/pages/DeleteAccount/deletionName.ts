import { inPlainSigns, normalizeMobileNumber } from 'shared/utils/mobileNumber.ts'
import { validatePhoneNumber } from '../../components/Fields/validatePhoneNumber.ts'

const letters = String.raw`\u00a0-\ud7ff\uf900-\ufdcf\ufdf0-\uffef`
const word = String.raw`[a-z\d!#$%&'*+/=?^_\`{|}~${letters}-]+`
const label = String.raw`[a-z\d${letters}](?:[a-z\d${letters}_~-]*[a-z\d${letters}])?`
const email = new RegExp(String.raw`^${word}(?:\.${word})*@(?:${label}\.)+[a-z${letters}]{2,}$`)

/** What the backend knows the account by: a number without its zero, or an address in small letters. */
export function deletionName(typed: string): { readonly name: string; readonly error: string | undefined } {
  const error = validatePhoneNumber(typed)
  if (!error) return { name: normalizeMobileNumber(typed), error }
  // Phones begin each field with a capital letter.
  const name = inPlainSigns(typed).toLowerCase()
  return { name, error: email.test(name) ? undefined : error }
}

export const isMobileNumber = (name: string): boolean => !validatePhoneNumber(name)
