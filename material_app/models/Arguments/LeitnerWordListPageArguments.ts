import { flag, int, text } from 'shared/models/fields.ts'
import { type RecordOf, record } from 'shared/models/record.ts'
import { KnowledgeStatus } from 'shared/models/Word.ts'
import { readSegment } from '../../router/routes/readers.ts'
import { type CompactFields, encodeCompact, readCompact } from './compactArgument.ts'

/** In JSON a flag may also be a number. */
const looseFlag = flag.readBy(found => (Number.isInteger(found) ? found === 1 : flag.codec.read(found)))

const status = KnowledgeStatus.readBy(found => KnowledgeStatus.fromText(found) ?? 'none')

const argument = record(
  'LeitnerWordListPageArguments',
  {
    leitner_id: int,
    category_id: int,
    /** The step of the review that the words have reached. */
    learning_level: int,
    type: text,
    is_difficult: looseFlag,
    status,
    leitner_name: text,
    is_review_state: looseFlag,
    level: int,
    /** Lets the user change between difficult and learned words. */
    show_word_type_filter: looseFlag,
  },
  { strict: true },
)
export type LeitnerWordListPageArguments = RecordOf<typeof argument>

const fields: CompactFields = {
  leitner_id: 'number',
  category_id: 'number',
  learning_level: 'number',
  type: 'text',
  is_difficult: 'flag',
  status: { members: KnowledgeStatus.members, fallback: 'none' },
  leitner_name: 'text',
  is_review_state: 'flag',
  level: 'number',
  show_word_type_filter: 'flag',
}

/** Which of the user's words a page lists. */
export const LeitnerWordListPageArguments = {
  toBase64String: (own: Partial<LeitnerWordListPageArguments>): string => encodeCompact(fields, own),
  fromBase64String: (segment: string | undefined): LeitnerWordListPageArguments =>
    readSegment(segment, bytes => argument.fromJson(readCompact(fields, bytes))),
}
