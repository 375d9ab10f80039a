export type Language = 'fa' | 'en'

/** How code that knows no texts asks for them: views pass what `useText` gives. */
export type TextOf<Key extends string> = (key: Key, values?: Readonly<Record<string, string | number>>) => string

/** Persian texts carry Persian digits. */
export const digits = (value: string | number, language: Language): string =>
  language === 'fa' ? String(value).replace(/\d/g, digit => String.fromCharCode(0x06f0 + Number(digit))) : String(value)

/** One after the other, with the comma of the language. */
export const listed = (texts: readonly string[], language: Language): string =>
  texts.join(language === 'fa' ? '، ' : ', ')

/** Facts side by side, each in its own direction. What isn't known takes no place. */
export const sideBySide = (...facts: readonly (string | undefined)[]): string =>
  facts.flatMap(fact => (fact ? `\u2068${fact}\u2069` : [])).join(' · ')

/** Direction marks, half-spaces and places where a word may break: nobody sees or types them. */
export const withoutHiddenSigns = (text: string): string => text.replace(/\p{Default_Ignorable_Code_Point}/gu, '')

// Those that complete an emoji are no edges of a text.
const unseen = String.raw`[\s\xad\u061c\u200b-\u200f\u202a-\u202e\u2060-\u2069\ufeff]+`
const edges = new RegExp(`^${unseen}|${unseen}$`, 'g')

/** What somebody has typed, without the blanks, half-spaces and marks around it that keyboards and messengers add. */
export const trimmed = (typed: string): string => typed.replace(edges, '')

/** The text as it stands in a regular expression. */
export const literally = (text: string): string => text.replace(/[\\^$.*+?()[\]{}|/]/g, '\\$&')

/** Arabic keyboards write some letters otherwise, and old texts have them. */
export const inPersianLetters = (text: string): string => text.replace(/[يى]/g, 'ی').replace(/ك/g, 'ک')

/** Phones write a full stop for two blanks, and leave one of these behind it. */
const withoutPhoneStop = (typed: string): string => typed.replace(/\.\s+$/, '')

/** What is searched for, written as titles are. Copied ones often stand in quotes. */
export const searchedText = (typed: string): string =>
  inPersianLetters(trimmed(withoutPhoneStop(typed)))
    .replace(/^[\s\p{Quotation_Mark}]+|[\s\p{Quotation_Mark}]+$/gu, '')
    .replace(/\s+/g, ' ')

/** What somebody sees of a text, however it was typed: texts that read the same become the same. */
export const asRead = (text: string): string =>
  inPersianLetters(withoutHiddenSigns(text).normalize()).replace(/[‘’]/g, "'").replace(/\s+/g, ' ').trim()

/** A typed word as dictionaries have it. */
export const wordToLookUp = (typed: string): string => asRead(withoutPhoneStop(typed))

export const readsTheSame = (a: string, b: string): boolean => asRead(a) === asRead(b)

/** For names that editors write in their own way: without case, blanks, half-spaces, signs and Arabic letter forms. */
export const plainName = (text: string): string =>
  inPersianLetters(text.normalize('NFKC').toLowerCase()).replace(/[^\p{L}\p{N}]/gu, '')

/** For addresses. What people write may have been cut in the middle of an emoji: half of one can't be escaped. */
export const escaped = (text: string): string => encodeURIComponent(text.replace(/\p{Surrogate}/gu, '\uFFFD'))
