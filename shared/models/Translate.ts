import { enumeration, type Field, flag, list, type MemberOf, text } from './fields.ts'
import { dictionaryText } from './looseFields.ts'
import { type RecordOf, record } from './record.ts'

/** Dictionaries leave places empty. */
const filled = <T>(items: Field<readonly T[]>, isFilled: (item: T) => unknown = Boolean) =>
  items.readBy(found => items.codec.read(found)?.filter(isFilled))

/** One form of a word, such as its plural. */
export const TypeWord = record('TypeWord', {
  type: dictionaryText.or(''),
  word: dictionaryText.or(''),
  pronunciation: dictionaryText.or(''),
})
export type TypeWord = RecordOf<typeof TypeWord>

/** An English sentence and its translation. */
export const Example = record('Example', { example: dictionaryText.or(''), translate: dictionaryText.or('') })
export type Example = RecordOf<typeof Example>

/** What the dictionary says of a word. */
export const Translate = record('Translate', {
  word: text.required(),
  translations: filled(list(dictionaryText)).required(),
  pronunciation: dictionaryText.or(''),
  /** The part of speech. Names and phrases have none. */
  type: dictionaryText.or(''),
  synonyms: filled(list(dictionaryText)).or([]),
  antonyms: filled(list(dictionaryText)).or([]),
  types: filled(list(TypeWord), ({ word }) => word).or([]),
  examples: filled(list(Example), ({ example, translate }) => example || translate).or([]),
  from_ai: flag.or(false),
})
export type Translate = RecordOf<typeof Translate>

export const TranslationMetadata = record('TranslationMetadata', { en: Translate.required(), fa: Translate.required() })
export type TranslationMetadata = RecordOf<typeof TranslationMetadata>

/** A spelling suggested for a typed word. */
export const WordSuggestion = record('WordSuggestion', {
  word: text.required(),
  type: dictionaryText.or(''),
  translation: dictionaryText.or(''),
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
