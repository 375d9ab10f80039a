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
  /** Once there is an answer, nothing can be chosen any more. */
  readonly judged: Judged | undefined
  readonly onAnswer: (answer: ExamAnswer) => void
}
