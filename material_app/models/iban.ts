import { persianToLatinDigits } from 'shared/utils/mobileNumber.ts'

const length = 24
const signsOf = (text: string) => persianToLatinDigits(text).replace(/[^a-z0-9]/gi, '')

/** An Iranian IBAN as people read it: "IR12 3456 7890 …". */
export function formatIban(text: string): string {
  // The country code goes wherever an edit has put it, and also when it has lost a letter.
  const rest = signsOf(text).replace(/[IR]+/i, '').slice(0, length)
  if (rest.length < 2) return `IR${rest}`
  const groups = rest.slice(2).match(/.{1,4}/g) ?? ['']
  return [`IR${rest.slice(0, 2)}`, ...groups].join(' ')
}

/** The IBAN as the backend takes it: without country code and blanks. */
export const normalizeIban = (text: string): string => signsOf(text).replace(/^IR/i, '')

/** A stored IBAN, whatever is wrong with it, as it stands on a bank card. */
export function formatIbanForDisplay(stored: string): string {
  const number = signsOf(stored).replace(/\D/g, '')
  return number && formatIban(number.padStart(length, '0'))
}

/** What stands in the field after an edit, and where the cursor goes. */
export function editIban(before: string, edited: string, cursor: number): { text: string; cursor: number } {
  // Whoever deletes a blank means the character before it: the blank alone would come back at once.
  const lostBlank = cursor > 3 && edited.length < before.length && normalizeIban(edited) === normalizeIban(before)
  const text = formatIban(lostBlank ? edited.slice(0, cursor - 1) + edited.slice(cursor) : edited)
  if (text === edited) return { text, cursor }
  return { text, cursor: cursor < 3 ? Math.min(3, text.length) : text.length }
}
