import { persianToLatinDigits } from 'shared/utils/mobileNumber.ts'

const length = 24
const signsOf = (text: string) => persianToLatinDigits(text).replace(/[^a-z0-9]/gi, '')

/** The country code goes wherever an edit has put it, also when it has lost a letter or comes with a word: "IBAN: IR…". */
const withoutCountry = (text: string) => signsOf(text).replace(/[a-z]+/i, '')

/** An Iranian IBAN as people read it: "IR12 3456 7890 …". */
export function formatIban(text: string): string {
  const rest = withoutCountry(text).slice(0, length)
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
export function editIban(
  before: string,
  edited: string,
  cursor: number,
  isForward = false,
): { text: string; cursor: number } {
  let [start, end] = [edited.slice(0, cursor), edited.slice(cursor)]
  // Whoever deletes a blank means the character beside it: the blank alone would come back at once.
  if (before === `${start} ${end}`) [start, end] = isForward ? [start, end.slice(1)] : [start.slice(0, -1), end]
  // A whole one that is pasted takes the place of what was there.
  const pasted = /.*(IR\d{24})/i.exec(signsOf(start))?.[1]
  if (pasted) [start, end] = [pasted, '']
  // What is too much is left out where it was typed: at the end, nobody would see that a digit is gone.
  const rest = withoutCountry(end)
  const typed = `IR${withoutCountry(start).slice(0, Math.max(0, length - rest.length))}`
  const text = formatIban(typed + rest)
  return { text, cursor: text === edited ? cursor : formatIban(typed).length }
}

/** For the field in which it is typed. */
export const ibanFormat = { beginning: 'IR ', format: formatIban, normalize: normalizeIban, edit: editIban }
