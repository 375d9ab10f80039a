/*
 * Builds the prompts of the questions whose answer is typed: a sound, a picture or a written word.
 * What is asked comes from `promptOf`, given the question and the word of the exam, and is then
 * spoken or shown. `QuestionFrame` receives the prompt together with the instruction, and these
 * views keep no typed answer themselves.
 */
import { promptOf } from 'material_app/blocs/exam/promptOf.ts'
import { questionPhoto } from 'material_app/blocs/exam/questionPicture.ts'
import { languageOfText, textDirectionOfText } from 'material_app/utils/textDirection.ts'
import { useState } from 'react'
import { AnimatedVolumeSpeedButton } from './AnimatedVolumeSpeedButton.tsx'
import { CantHearExamComponent } from './CantHearExamComponent.tsx'
import { characterFor, ExamAudioCharacter } from './ExamAudioCharacter.tsx'
import { QuestionFrame } from './QuestionFrame.tsx'
import { QuestionPicture } from './QuestionPicture.tsx'
import type { TypedQuestionProps } from './QuestionProps.ts'
import styles from './TypedQuestions.module.css'

/** A sound is written down. */
export const QuickRecallAudio = (props: TypedQuestionProps<'quickRecallAudio'>) => (
  <QuestionFrame
    {...props}
    instruction="write_what_you_hear"
    isHeard
    prompt={
      <div className={styles.listening}>
        <AnimatedVolumeSpeedButton spoken={promptOf(props.question, props.exam.word)} />
        <CantHearExamComponent {...props} />
      </div>
    }
  />
)

/** The same, sometimes in company. */
export function WriteTheAudioQuestion(props: TypedQuestionProps<'writeWhatYouHear'>) {
  // Drawn once when the component mounts, with even chances. Drawn during each render instead, the
  // character could come and go while the user types.
  const [hasCharacter] = useState(() => Math.random() < 0.5)
  const prompt = (
    <div className={styles.row}>
      {hasCharacter && (
        <ExamAudioCharacter
          name={characterFor(props.question.id, ['hiker', 'runningGirl', 'officeWoman'])}
          className={styles.character}
        />
      )}
      <AnimatedVolumeSpeedButton spoken={promptOf(props.question, props.exam.word)} hasSlow={false} />
    </div>
  )
  return <QuestionFrame {...props} instruction="listen_type_the_correct_answer" isHeard prompt={prompt} />
}

/** A picture is named. Without one, its meaning is left to be translated. */
export function QuickRecallImage(props: TypedQuestionProps<'quickRecallImage'>) {
  const { image } = props.question.question ?? {}
  // Shown below the picture, and also when there is none, so the prompt isn't empty without a
  // photo.
  const meaning = promptOf(props.question, props.exam.word)
  const prompt = (
    <>
      <QuestionPicture photos={image} />
      <p lang={languageOfText(meaning)} className={styles.name}>
        {meaning}
      </p>
    </>
  )
  // Decided by whether `questionPhoto` finds a photo, not by whether `image` is set: an `image`
  // that yields none still gets the instruction to type the answer.
  const instruction = questionPhoto(image) ? 'quick_recall_image_question' : 'type_the_correct_answer'
  return <QuestionFrame {...props} instruction={instruction} prompt={prompt} />
}

/** A word is translated, into English or into Persian. */
export function WriteTheWordQuestion(props: TypedQuestionProps<'writeTheWord' | 'writeTheTranslation'>) {
  const asked = promptOf(props.question, props.exam.word)
  // The type decides the language of the prompt. For `writeTheWord` it is marked as Persian, with
  // the kind of word in English beside it; `bdi` keeps the two directions from reordering each
  // other. Otherwise the prompt is marked as English and stands alone.
  const prompt =
    props.question.type === 'writeTheWord' ? (
      <p className={styles.word}>
        <bdi dir={textDirectionOfText(asked)} lang="fa">
          {asked}
        </bdi>{' '}
        <span lang="en" className={styles.kind}>
          {props.exam.word?.type}
        </span>
      </p>
    ) : (
      <p className={styles.word}>
        <bdi lang="en">{asked}</bdi>
      </p>
    )
  return <QuestionFrame {...props} instruction="type_the_correct_answer" prompt={prompt} />
}
