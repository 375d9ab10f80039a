/*
 * Decides whether a question can be put to the learner: its own expected answer must pass `judge`,
 * and then what its type needs must be there, such as a picture, a prompt or a choice that is
 * right. Cards and matched words are settled before that, because `judge` doesn't look at what
 * they contain.
 */
import { type ExamAnswer, pairEquals, type Question } from 'shared/models/ExamItem.ts'
import type { ExamType } from 'shared/models/ExamQuestion.ts'
import type { Word } from 'shared/models/Word.ts'
import { comparable, judge } from './judge.ts'
import { meaningOf } from './meaningOf.ts'
import { promptOf } from './promptOf.ts'

/** Whether a question about this word asks something, and has a right answer that can be given. */
export function canBeAnswered(asked: Question, word: Word): boolean {
  const { type, question, answer } = asked
  if (type === undefined) return false
  if (type === 'imaginationCard') return Boolean(word.word?.trim() && meaningOf(word))
  if (type === 'matchingWords') {
    const { question: words = [], choices = [] } = question ?? {}
    // `every` is true of an empty list, so the length is checked as well.
    return words.length > 0 && words.every(word => choices.some(choice => pairEquals(answer, word, choice)))
  }
  // The expected answer is judged as if it had been given. An empty one fails, and so does a typed
  // one of mere punctuation, such as "…?".
  if (!judge(asked, answer)) return false
  const isPictured = question && 'image' in question && question.image?.some(({ url }) => url)
  if (type === 'multipleChoiceImage' && !isPictured) return false
  if (type === 'matchingVisual' && !question?.translation?.trim()) return false
  if (!(isPictured && aboutPictures.has(type)) && !promptOf(asked, word)) return false
  // It is answered once every tile is placed.
  if (type === 'fillInBlankTypeSentence') return wordsIn(question?.choices) === wordsIn(answer)
  // The two answers of a picture are always the same.
  if (type === 'matchingVisual' || !takesChoices(type)) return true
  const choices = question && 'choices' in question ? question.choices : undefined
  return choices?.some(choice => judge(asked, choice)) ?? false
}

/**
 * Sorting drops the order but keeps repeated words: the tiles "rains" and "it" equal the answer
 * "it", "rains", and a third tile "pours" makes them differ.
 */
const wordsIn = (texts: ExamAnswer) => comparable(texts, 'fillInBlankTypeSentence').split(' ').sort().join(' ')

const aboutPictures: ReadonlySet<ExamType> = new Set([
  'multipleChoiceImage',
  'quickRecallImage',
  'fillInBlankTypeImage',
])

const takesChoices = (type: NonNullable<Question['type']>) =>
  type.startsWith('multipleChoice') || type.startsWith('fillInBlank') || type === 'quickRecallSentence'
