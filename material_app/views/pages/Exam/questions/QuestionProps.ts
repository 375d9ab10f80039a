import type { ExamModel } from 'shared/models/Exam.ts'
import type { ExamAnswer } from 'shared/models/ExamItem.ts'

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
