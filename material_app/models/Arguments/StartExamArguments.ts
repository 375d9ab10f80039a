import type { ExamStartPointType } from 'shared/models/Exam.ts'
import type { LeitnerType } from 'shared/models/Leitner.ts'

/** The words that an exam is about, and from where it was started. It also travels as the extra of the exam's page. */
export interface StartExamArguments {
  readonly startPointType: ExamStartPointType
  readonly leitnerId?: number
  readonly leitnerType?: LeitnerType
  readonly categoryId?: number
  /** A film, a series or a channel. */
  readonly knowledgeBoxType?: string
  readonly knowledgeBoxId?: number
  /** A step of the review schedule. */
  readonly level?: number
  readonly reviewType?: string
}
