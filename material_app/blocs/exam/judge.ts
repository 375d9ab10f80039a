import { answerText, type ExamAnswer, type Question } from 'shared/models/ExamItem.ts'
import type { ExamType } from 'shared/models/ExamQuestion.ts'

/** These are answered letter by letter, on the keys of the exam. */
const typed: ReadonlySet<ExamType> = new Set<ExamType>([
  'quickRecallAudio',
  'quickRecallImage',
  'writeWhatYouHear',
  'writeTheWord',
  'writeTheTranslation',
])

export const isTyped = ({ type }: Question): boolean => type !== undefined && typed.has(type)

/**
 * Whether an answer is right: options, answers and the verdict all follow from this. Letter case counts. What nobody
 * sees does not, and neither do the spaces of a typed answer.
 */
export function judge(question: Question, answer: ExamAnswer): boolean {
  // Its pairs are judged one by one: it is answered once all of them are found.
  if (question.type === 'matchingWords') return true
  const given = comparable(answer, isTyped(question))
  if (question.type === 'imaginationCard') return given === 'true'
  return given !== '' && given === comparable(question.answer, isTyped(question))
}

function comparable(answer: ExamAnswer, isTyped: boolean): string {
  const seen = (answerText(answer) ?? '').replace(/[\p{Bidi_Control}\u200c]/gu, '')
  return seen.trim().replace(/\s+/g, isTyped ? '' : ' ')
}
