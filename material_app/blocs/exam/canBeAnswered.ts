import { type ExamAnswer, pairEquals, type Question } from 'shared/models/ExamItem.ts'
import type { ExamType } from 'shared/models/ExamQuestion.ts'
import { comparable, judge } from './judge.ts'

/** Whether there is a right answer that can be given. */
export function canBeAnswered(asked: Question): boolean {
  const { type, question, answer } = asked
  if (type === undefined) return false
  if (type === 'imaginationCard') return true
  if (type === 'matchingWords') {
    const { question: words = [], choices = [] } = question ?? {}
    return words.length > 0 && words.every(word => choices.some(choice => pairEquals(answer, word, choice)))
  }
  if (!judge(asked, answer)) return false
  // Nobody would know what is asked.
  if (type === 'multipleChoiceImage' && !question?.image?.some(({ url }) => url)) return false
  if (type === 'matchingVisual' && !question?.translation?.trim()) return false
  if (aboutSentences.has(type) && !String(question?.question ?? '').trim()) return false
  // It is answered once every tile is placed.
  if (type === 'fillInBlankTypeSentence') return wordsIn(question?.choices) === wordsIn(answer)
  // The two answers of a picture are always the same.
  if (type === 'matchingVisual' || !takesChoices(type)) return true
  const choices = question && 'choices' in question ? question.choices : undefined
  return choices?.some(choice => judge(asked, choice)) ?? false
}

const wordsIn = (texts: ExamAnswer) => comparable(texts, 'fillInBlankTypeSentence').split(' ').sort().join(' ')

const aboutSentences: ReadonlySet<ExamType> = new Set([
  'multipleChoiceSentence',
  'quickRecallSentence',
  'fillInBlankTypeWord',
  'fillInBlankTypeAudio',
])

const takesChoices = (type: NonNullable<Question['type']>) =>
  type.startsWith('multipleChoice') || type.startsWith('fillInBlank') || type === 'quickRecallSentence'
