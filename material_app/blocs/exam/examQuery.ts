/*
 * Turns the arguments an exam is started with into two forms: the query for the backend, where a
 * missing value stays undefined, and a flat record for the statistics, where each key is present.
 */
import { ExamStartPointType } from 'shared/models/Exam.ts'
import type { ExamQuery } from 'shared/resources/apiProvider/ExamClient.ts'
import type { StartExamArguments } from '../../models/Arguments/StartExamArguments.ts'

/** What the backend is asked. */
export const examQuery = (start: StartExamArguments): ExamQuery => ({
  // In addresses a missing box is box 0.
  leitner_id: start.leitnerId || undefined,
  category_id: start.categoryId,
  level: start.level,
  knowledge_box_type: start.knowledgeBoxType,
  knowledge_box_id: start.knowledgeBoxId,
  leitner_type: start.leitnerType,
  exam_source: ExamStartPointType.wireText(start.startPointType),
})

/** What the statistics are told: all keys, as texts. */
export const toQueryParameters = (start: StartExamArguments) => {
  const { leitnerId, categoryId, knowledgeBoxType, knowledgeBoxId, level, startPointType, leitnerType, reviewType } =
    start
  const startPoint = ExamStartPointType.wireText(startPointType)
  const values = { leitnerId, categoryId, knowledgeBox: undefined, knowledgeBoxType, knowledgeBoxId, level }
  const all = { ...values, startPointType: startPoint, leitnerType, reviewType }
  // Only null and undefined become empty texts. So `knowledgeBox` is there without a value, and
  // box 0 stays "0", though `examQuery` leaves it out.
  const texts = Object.entries(all).map(([key, value]) => [key, String(value ?? '')])
  return Object.fromEntries(texts) as Readonly<Record<keyof typeof all, string>>
}
