import { answerText, type ExamAnswer, type Question } from 'shared/models/ExamItem.ts'
import { asRead } from 'shared/utils/texts.ts'
import { questionTypes } from './questionTypes.ts'
import { typedAnswer } from './typedAnswer.ts'

/**
 * Whether an answer is right: options, answers and the verdict all follow from this. What nobody sees doesn't count, and
 * of a typed answer only the letters do.
 */
export function judge(question: Question, answer: ExamAnswer): boolean {
  const { type, answer: expected } = question
  // Its pairs are judged one by one: it is answered once all of them are found.
  if (type === 'matchingWords') return true
  const given = comparable(answer, type)
  if (type === 'imaginationCard') return given === 'true'
  if (given === '') return false
  if (!isTyped(type)) return given === comparable(expected, type)
  return [typedAnswer(question), expected].some(wanted => lettersMatch(given, comparable(wanted, type)))
}

export function comparable(answer: ExamAnswer, type: Question['type']): string {
  const text = asRead(answerText(answer) ?? '')
  if (isTyped(type)) return withoutPunctuation(text).replace(/[\s‐-]+/g, '')
  // Letter case counts only between options: "Polish" and "polish" may both be there.
  return type === 'fillInBlankTypeSentence' ? text.toLowerCase() : text
}

const isTyped = (type: Question['type']) => type !== undefined && questionTypes[type].isTyped === true

/** Nobody hears it. Apostrophes and hyphens belong to their words. */
export const withoutPunctuation = (text: string): string => text.replace(/(?!['‘’‐-])[\p{P}\p{S}ـ]/gu, '')

const collator = new Intl.Collator('fa', { sensitivity: 'base' })
const plain = (text: string) => text.normalize('NFD').replace(/\p{M}/gu, '').replaceAll('‐', '-')

/** Whether they differ only in what people leave out and keyboards mix up: "آ" and "ا", "é" and "e", "ي" and "ی". */
export const lettersMatch = (a: string, b: string): boolean => collator.compare(plain(a), plain(b)) === 0
