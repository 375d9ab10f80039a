import type { Judged } from 'material_app/blocs/exam/ExamSession.ts'
import type { ExamModel } from 'shared/models/Exam.ts'
import type { ExamAnswer, Question } from 'shared/models/ExamItem.ts'
import type { ExamType } from 'shared/models/ExamQuestion.ts'

/** Each type of question has a view of its own: it gets the question and tells the answer. */
export interface QuestionProps {
  readonly exam: ExamModel
  /** Which answer of the exam it awaits, counted from 1. */
  readonly number?: number
  /** Once there is an answer, nothing can be chosen any more. */
  readonly judged: Pick<Judged, 'answer' | 'isRight'> | undefined
  readonly onAnswer: (answer: ExamAnswer) => void
  /** No more questions that have to be heard. */
  readonly onCannotListen?: () => void
  /** Nothing is read aloud any more unless the learner asks for it. */
  readonly cannotListen?: boolean
}

/** The question as the view of its type needs it. */
export type TypedQuestionProps<Type extends ExamType> = QuestionProps & {
  readonly question: Extract<Question, { type: Type }>
}
