import { answerLanguage } from 'material_app/blocs/exam/answerLanguage.ts'
import { meaningOf } from 'material_app/blocs/exam/meaningOf.ts'
import { promptOf } from 'material_app/blocs/exam/promptOf.ts'
import type { ExamModel } from 'shared/models/Exam.ts'
import { answerText, type ExamAnswer } from 'shared/models/ExamItem.ts'

/** What the panel says of a wrong answer: what was answered, if that is worth repeating, and what is right. */
export interface AnswerLines {
  readonly given?: string
  readonly expected?: string
}

export function answerLines({ word, question }: ExamModel, answer: ExamAnswer): AnswerLines {
  if (question?.type === 'matchingVisual') {
    const pairWith = (meaning = '') => meaning && `${promptOf(question, word)} = "${meaning.trim()}"`
    const shown = pairWith(question.question?.translation)
    return question.answer ? { expected: shown } : { expected: pairWith(word?.translation), given: shown }
  }
  if (question?.type === 'imaginationCard') return { expected: word && withPrompt(word.word?.trim(), meaningOf(word)) }
  const expected = answerText(question?.answer)
  const isEchoed = question?.type !== 'writeTheTranslation'
  const prompt = !question || answerLanguage(question) === 'fa' ? undefined : promptOf(question, word)
  return { expected: expected && withPrompt(expected, prompt), given: isEchoed ? answerText(answer) : undefined }
}

/** The question explains the answer, unless it holds it already, or a gap in its place. */
function withPrompt(answer = '', prompt = ''): string {
  const explains = prompt && !prompt.includes(answer) && !prompt.includes('{{')
  return explains ? `${answer} = "${prompt.trim()}"` : answer
}
