import { color } from './color.ts'
import { asList, enumeration, flag, int, isJson, list, type MemberOf, text } from './fields.ts'
import { Leitner } from './Leitner.ts'
import { LeitnerCategory } from './LeitnerCategory.ts'
import { dictionaryText } from './looseFields.ts'
import { Photo } from './Photo.ts'
import type { DataType } from './ResponseEntity.ts'
import { type RecordOf, record } from './record.ts'
import { TranslationMetadata } from './Translate.ts'

export const KnowledgeStatus = enumeration('KnowledgeStatus', [
  'knew',
  'difficult',
  'none',
  'learning',
  'skipped',
  'initial',
])
export type KnowledgeStatus = MemberOf<typeof KnowledgeStatus>

/** The texts that name a status: `title` on its own, `name` above a list of such words. */
export const knowledgeStatusTexts = {
  knew: { title: 'already_knew', name: 'learned_word' },
  difficult: { title: 'difficult', name: 'difficult_word' },
  none: { title: 'none', name: 'none' },
  learning: { title: 'should_learn', name: 'should_learn' },
  skipped: { title: 'skipped', name: 'skipped_word' },
  initial: { title: 'initial', name: 'initial' },
} as const satisfies Record<KnowledgeStatus, { title: string; name: string }>

/** A word in a box. */
export const Word = record(
  'Word',
  {
    id: int,
    leitner_id: int,
    word: text,
    /** The Persian meaning. */
    translation: dictionaryText,
    /** The English meaning. */
    synonyms: dictionaryText,
    image: list(Photo).or([]),
    video: text,
    /** The part of speech. */
    type: dictionaryText,
    leitner_name: text,
    lesson_id: int,
    incorrect_answers_count: int,
    is_marked_as_known: flag,
    started_to_learn: flag,
    knowledge_status: KnowledgeStatus,
    learning_level: int.nullAs(0),
    respite: int,
    is_difficult: flag.nullAs(false),
    created_at: text,
    updated_at: text,
    /** The colour of the box to which the word was just added. */
    color: color.from().writtenAs(false),
    translation_metadata: TranslationMetadata.writtenAs(false),
    categories: list(LeitnerCategory),
  },
  {
    // Null says "none". What is missing says nothing, and a status that nobody knows is none of them.
    read: ({ knowledge_status: status, categories }) => ({
      knowledge_status: status === null || status === '' ? 'none' : status,
      categories: categories === undefined ? undefined : (asList(categories) ?? []),
    }),
    notCompared: ['leitner_id', 'incorrect_answers_count', 'categories', 'color'],
    prints:
      'Word(id, word, persianMeaning:translation, englishMeaning:synonyms, respite, image, video, type, lesson_id, is_marked_as_known, started_to_learn, knowledge_status, learning_level, is_difficult, created_at, updated_at)',
  },
)
export type Word = RecordOf<typeof Word>

export const categoryIds = ({ categories = [] }: Word): readonly number[] => categories.map(({ id = 0 }) => id)

/** The answer of adding a word: the word, or with a false status the box that already holds it. */
export const AddWordAnswer: DataType<Word | Leitner> = {
  name: 'AddWordAnswer',
  fromAnswer: ({ status, data }) => {
    if (!isJson(data)) return undefined
    return status === true ? Word.fromJson(data) : Leitner.fromJson(data)
  },
}
