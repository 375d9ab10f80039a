import { answerText, type ExamAnswer, type Question } from 'shared/models/ExamItem.ts'
import { withoutHiddenSigns } from 'shared/utils/texts.ts'
import { questionTypes } from './questionTypes.ts'

/**
 * Whether an answer is right: options, answers and the verdict all follow from this. What nobody sees doesn't count, and
 * neither do the spaces of a typed answer.
 */
export function judge({ type, answer: expected }: Question, answer: ExamAnswer): boolean {
  // Its pairs are judged one by one: it is answered once all of them are found.
  if (type === 'matchingWords') return true
  const given = comparable(answer, type)
  if (type === 'imaginationCard') return given === 'true'
  return given !== '' && given === comparable(expected, type)
}

export function comparable(answer: ExamAnswer, type: Question['type']): string {
  const isTyped = type !== undefined && questionTypes[type].isTyped === true
  const text = withoutHiddenSigns(answerText(answer) ?? '')
    .trim()
    .replace(/\s+/g, isTyped ? '' : ' ')
  // Letter case counts only between options: "Polish" and "polish" may both be there.
  return isTyped || type === 'fillInBlankTypeSentence' ? text.toLowerCase() : text
}
