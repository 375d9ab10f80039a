import type { ExamModel } from 'shared/models/Exam.ts'
import type { ExamAnswer, Question } from 'shared/models/ExamItem.ts'
import type { ExamType } from 'shared/models/ExamQuestion.ts'

/** What was answered, and whether that was right. */
export interface Judged {
  readonly answer: ExamAnswer
  readonly isRight: boolean
}

/** Each type of question has a view of its own: it gets the question and tells the answer. */
export interface QuestionProps {
  readonly exam: ExamModel
  /** Which one of the exam it is, counted from 1. */
  readonly number?: number
  /** Once there is an answer, nothing can be chosen any more. */
  readonly judged: Judged | undefined
  readonly onAnswer: (answer: ExamAnswer) => void
  /** No more questions that have to be heard. */
  readonly onCannotListen?: () => void
}

/** The question as the view of its type needs it. */
export type TypedQuestionProps<Type extends ExamType> = QuestionProps & {
  readonly question: Extract<Question, { type: Type }>
}
