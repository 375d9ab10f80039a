import { ExamWordCountValidator } from '../../models/Exam.ts'
import { ExamItem, type examAnswerToSubmitEntry } from '../../models/ExamItem.ts'
import { listOf, nothing } from '../../models/ResponseEntity.ts'
import type { CallOptions } from '../ApiClientProvider.ts'
import { area } from '../area.ts'

/** Where the words of an exam come from. */
export interface ExamQuery {
  readonly leitner_id?: number
  readonly category_id?: number
  readonly level?: number
  readonly knowledge_box_type?: string
  readonly knowledge_box_id?: number
  readonly leitner_type?: string
  readonly exam_source?: string
}

/** Nobody is asked about these calls: the exam goes on without them. */
const quiet = { waits: false }

export const ExamClient = area('v2/leitner-box/exam/', ({ get, post }) => ({
  canStartExam: (query: ExamQuery) =>
    get('can-start', ExamWordCountValidator, { ...quiet, repeatable: false, query: { ...query } }),
  /** The next words to learn ("learning") or to review ("exam"). */
  startExam: (
    query: ExamQuery & { readonly count: number },
    review_type: string,
    options?: Pick<CallOptions, 'repeatable'>,
  ) =>
    post('start', listOf(ExamItem, 'data'), undefined, {
      query: { ...query, review_type },
      repeatable: true,
      ...options,
    }),
  submitExam: (body: { readonly answers: readonly ReturnType<typeof examAnswerToSubmitEntry>[] }) =>
    post('submit', nothing, body, { ...quiet, outlivesPage: true, endsSession: false }),
}))
