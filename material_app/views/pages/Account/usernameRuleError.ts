/*
 * Checks length, spaces, permitted signs and the first letter in this order, and returns the first
 * complaint.
 */
import { translate } from 'material_app/utils/texts.ts'
import { minLengthError } from '../../components/Fields/validatePhoneNumber.ts'

const shortest = 5

/** What is wrong with a username, whoever has it. */
export function usernameRuleError(username: string): string | undefined {
  const lengthError = minLengthError(username, shortest)
  if (lengthError) return lengthError
  // The pattern below refuses spaces too; asked first, they get their own message.
  if (username.includes(' ')) return translate('username_no_spaces')
  if (!/^[a-zA-Z0-9_.]+$/.test(username)) return translate('username_english_only')
  return /^[a-zA-Z]/.test(username) ? undefined : translate('username_must_start_letter')
}
