import { trimmed, withoutHiddenSigns } from 'shared/utils/texts.ts'
import { normalizeIban } from './iban.ts'

type IbanError =
  | 'iban_number_is_required'
  | 'iban_number_must_be_24_digits'
  | 'iban_number_cannot_exceed_24_digits'
  | 'iban_number_must_contain_only_digits'
  | 'iban_number_has_wrong_digit'

/** What is wrong with a typed IBAN, if anything. */
export function ibanError(typed: string): IbanError | undefined {
  const iban = normalizeIban(typed)
  if (!iban) return 'iban_number_is_required'
  if (iban.length < 24) return 'iban_number_must_be_24_digits'
  if (iban.length > 24) return 'iban_number_cannot_exceed_24_digits'
  if (!/^\d+$/.test(iban)) return 'iban_number_must_contain_only_digits'
  return isConsistent(iban) ? undefined : 'iban_number_has_wrong_digit'
}

/** The first two digits follow from the others and the country: "1827" stands for "IR". */
const isConsistent = (iban: string) => BigInt(`${iban.slice(2)}1827${iban.slice(0, 2)}`) % 97n === 1n

// Latin and Persian letters.
const letters = /^(?:(?!\p{Nd})[a-z\s\u0600-\u06ff])+$/iu

type HolderError =
  | 'full_name_is_required'
  | 'full_name_must_be_at_least_3_characters'
  | 'full_name_cannot_exceed_50_characters'
  | 'full_name_must_contain_only_letters_and_spaces'

/** What is wrong with the name of the account's holder, if anything. */
export function holderError(typed: string): HolderError | undefined {
  const name = trimmed(typed)
  if (!name) return 'full_name_is_required'
  if (name.length < 3) return 'full_name_must_be_at_least_3_characters'
  if (name.length > 50) return 'full_name_cannot_exceed_50_characters'
  // Many Persian names have a half-space in them.
  return letters.test(withoutHiddenSigns(name)) ? undefined : 'full_name_must_contain_only_letters_and_spaces'
}
