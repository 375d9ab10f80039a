import { enumeration, flag, list, type MemberOf, text } from './fields.ts'
import { type RecordOf, record } from './record.ts'

/** One form of a word, such as its plural. */
export const TypeWord = record('TypeWord', { type: text.or(''), word: text.or(''), pronunciation: text.or('') })
export type TypeWord = RecordOf<typeof TypeWord>

/** An English sentence and its translation. */
export const Example = record('Example', { example: text.or(''), translate: text.or('') })
export type Example = RecordOf<typeof Example>

/** What the dictionary says of a word. */
export const Translate = record('Translate', {
  word: text.required(),
  translations: list(text).required(),
  pronunciation: text.or(''),
  /** The part of speech. Names and phrases have none. */
  type: text.or(''),
  synonyms: list(text).or([]),
  antonyms: list(text).or([]),
  types: list(TypeWord).or([]),
  examples: list(Example).or([]),
  from_ai: flag.or(false),
})
export type Translate = RecordOf<typeof Translate>

export const TranslationMetadata = record('TranslationMetadata', { en: Translate.required(), fa: Translate.required() })
export type TranslationMetadata = RecordOf<typeof TranslationMetadata>

/** A spelling suggested for a typed word. */
export const WordSuggestion = record('WordSuggestion', {
  word: text.required(),
  type: text.or(''),
  translation: text.or(''),
})
export type WordSuggestion = RecordOf<typeof WordSuggestion>

/** What the backend thinks of a typed word. */
export const WordCheckResponse = record('WordCheckResponse', {
  word: text.required(),
  status: text.required(),
  data: list(WordSuggestion),
})
export type WordCheckResponse = RecordOf<typeof WordCheckResponse>

export const AddWordStatus = enumeration('AddWordStatus', ['valid', 'invalid_spell', 'invalid_word'])
export type AddWordStatus = MemberOf<typeof AddWordStatus>

export const addWordStatus = ({ status }: WordCheckResponse): AddWordStatus =>
  AddWordStatus.fromText(status) ?? 'invalid_word'
