/*
 * Chooses the component that draws the current question of an exam. The question's type is the key
 * into a table of views, and the view found there receives the props of the page together with the
 * question itself, so it need not look for it in `exam` again.
 */
import type { ComponentType } from 'react'
import type { ExamType } from 'shared/models/ExamQuestion.ts'
import { FillInBlankExam } from './FillInBlankExam.tsx'
import { Imagination } from './Imagination.tsx'
import { MatchingVisual } from './MatchingVisual.tsx'
import { MatchingWords } from './MatchingWords.tsx'
import {
  MultiChoiceAudioMatch,
  MultiChoicePictureMatch,
  MultiChoiceTextQuestion,
  QuickRecallSentence,
} from './MultipleChoiceQuestions.tsx'
import type { QuestionProps, TypedQuestionProps } from './QuestionProps.ts'
import { SentenceBuilder } from './SentenceBuilder.tsx'
import { QuickRecallAudio, QuickRecallImage, WriteTheAudioQuestion, WriteTheWordQuestion } from './TypedQuestions.tsx'

/**
 * The mapped type asks for an entry for each member of `ExamType`: a new type without a view
 * doesn't compile. It also checks a view against the props of its own type. Where one view serves
 * several types, it has to accept the question of each.
 */
const views: { readonly [Type in ExamType]: ComponentType<TypedQuestionProps<Type>> } = {
  imaginationCard: Imagination,
  multipleChoiceAudio: MultiChoiceAudioMatch,
  multipleChoiceSentence: MultiChoiceTextQuestion,
  multipleChoiceImage: MultiChoicePictureMatch,
  quickRecallSentence: QuickRecallSentence,
  fillInBlankTypeWord: FillInBlankExam,
  fillInBlankTypeAudio: FillInBlankExam,
  fillInBlankTypeImage: FillInBlankExam,
  fillInBlankTypeSentence: SentenceBuilder,
  matchingVisual: MatchingVisual,
  matchingWords: MatchingWords,
  quickRecallAudio: QuickRecallAudio,
  writeWhatYouHear: WriteTheAudioQuestion,
  quickRecallImage: QuickRecallImage,
  writeTheWord: WriteTheWordQuestion,
  writeTheTranslation: WriteTheWordQuestion,
}

/** The question of an exam in the view of its type. A typed one is answered on the `ExamKeyboard`. */
export function QuestionView(props: QuestionProps) {
  const { question } = props.exam
  if (!question?.type) return null
  // For a key that may be any type, the lookup yields a union of components that TypeScript can't
  // match with the question. The cast holds because key and question come from the same object.
  const View = views[question.type] as ComponentType<TypedQuestionProps<ExamType>>
  return <View {...props} question={question} />
}
