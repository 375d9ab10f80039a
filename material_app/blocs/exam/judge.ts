import { answerText, type ExamAnswer, type Question } from 'shared/models/ExamItem.ts'
import { withoutHiddenSigns } from 'shared/utils/texts.ts'
import { questionTypes } from './questionTypes.ts'

/**
 * Whether an answer is right: options, answers and the verdict all follow from this. Letter case counts. What nobody
 * sees does not, and neither do the spaces of a typed answer.
 */
export function judge({ type, answer: expected }: Question, answer: ExamAnswer): boolean {
  // Its pairs are judged one by one: it is answered once all of them are found.
  if (type === 'matchingWords') return true
  const isTyped = type !== undefined && questionTypes[type].isTyped === true
  const given = comparable(answer, isTyped)
  if (type === 'imaginationCard') return given === 'true'
  return given !== '' && given === comparable(expected, isTyped)
}

export function comparable(answer: ExamAnswer, isTyped: boolean): string {
  return withoutHiddenSigns(answerText(answer) ?? '')
    .trim()
    .replace(/\s+/g, isTyped ? '' : ' ')
}
