/*
 * Shows a sentence with a gap and the options to fill it. The type of the question decides the
 * prompt: the image type puts the sentence beside a picture, the others let a character say it.
 * The options and the judging are left to ExamChoices, which gets the question's props passed on.
 */
import { useState } from 'react'
import { ExamCharacterQuestionBubble } from './ExamCharacterQuestionBubble.tsx'
import { ExamChoices } from './ExamChoices.tsx'
import { QuestionFrame } from './QuestionFrame.tsx'
import { QuestionPicture } from './QuestionPicture.tsx'
import type { TypedQuestionProps } from './QuestionProps.ts'
import { Sentence, withoutGap } from './Sentence.tsx'

type Props = TypedQuestionProps<'fillInBlankTypeWord' | 'fillInBlankTypeAudio' | 'fillInBlankTypeImage'>

/** Which word is missing? Someone says the sentence, or a picture shows it. */
export function FillInBlankExam(props: Props) {
  const { type, question: body } = props.question
  // A question without a body still renders, with an empty sentence and no options.
  const { question: sentence = '', choices } = body ?? {}
  // Drawn once, when the question mounts. Drawn on each render, the options could change their
  // look the moment an answer is judged.
  const [hasTiles] = useState(() => Math.random() < 0.5)
  const prompt =
    type === 'fillInBlankTypeImage' ? (
      <>
        <Sentence text={sentence} />
        <QuestionPicture photos={body && 'image' in body ? body.image : undefined} />
      </>
    ) : (
      <ExamCharacterQuestionBubble character="runningGirl" spoken={withoutGap(sentence)}>
        <Sentence text={sentence} />
      </ExamCharacterQuestionBubble>
    )
  return (
    <QuestionFrame {...props} instruction="fill_in_blank_step_title" prompt={prompt}>
      <ExamChoices {...props} choices={choices} look={hasTiles ? 'tiles' : 'smallRows'} />
    </QuestionFrame>
  )
}
