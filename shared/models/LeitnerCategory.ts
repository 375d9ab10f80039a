import { int, list, text } from './fields.ts'
import { Photo } from './Photo.ts'
import { type RecordOf, record } from './record.ts'
import { Vocab } from './Vocab.ts'

/** A part of a word box. */
export const LeitnerCategory = record(
  'LeitnerCategory',
  {
    id: int,
    leitner_id: int,
    creator_id: int,
    name: text,
    images: list(Photo).from('images', 'image').nullAs([]),
    words_count: int.nullAs(0),
    difficult_words_count: int,
    knowledge_box: Vocab,
  },
  {
    prints:
      'LeitnerCategory(id, leitnerId:leitner_id, creatorId:creator_id, name, photos:images, wordsCount:words_count, difficultWordsCount:difficult_words_count, knowledgeBox:knowledge_box)',
  },
)
export type LeitnerCategory = RecordOf<typeof LeitnerCategory>

/** How the category looks once its progress is reset: only the number of its words stays. */
export const withResetProgress = (category: LeitnerCategory): LeitnerCategory =>
  LeitnerCategory.copyWith(category, {
    knowledge_box: Vocab.create({
      vocab_count: category.knowledge_box?.vocab_count,
      vocab_to_learn: 0,
      vocab_knew: 0,
      vocab_skipped: 0,
      in_review_count: 0,
    }),
  })
