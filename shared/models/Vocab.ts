import { int } from './fields.ts'
import { type RecordOf, record } from './record.ts'

/** Word counts of a media, a box, a category or the whole knowledge map. */
export const Vocab = record('Vocab', {
  vocab_count: int.from('total_words', 'vocab_count').nullAs(0),
  vocab_to_learn: int.from('total_learnings', 'vocab_to_learn').nullAs(0),
  vocab_knew: int.from('total_known_words', 'vocab_knew').nullAs(0),
  vocab_skipped: int.from('total_skipped_words', 'vocab_skipped').nullAs(0),
  in_review_count: int.from('in_review_words', 'in_review_count').nullAs(0),
})
export type Vocab = RecordOf<typeof Vocab>
