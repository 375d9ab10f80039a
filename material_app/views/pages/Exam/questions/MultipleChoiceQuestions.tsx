/*
 * Four kinds of question that are answered by picking from a list. Each hands its choices to
 * ExamChoices inside a QuestionFrame and differs in its prompt: a word to be heard, a sentence
 * with a character, a picture or a bare sentence. The two with a sentence also pass it to
 * useSpokenSentence, along with the props of the question.
 */
import { answerLanguage } from 'material_app/blocs/exam/answerLanguage.ts'
import { promptOf } from 'material_app/blocs/exam/promptOf.ts'
import { AnimatedVolumeSpeedButton } from './AnimatedVolumeSpeedButton.tsx'
import { CantHearExamComponent } from './CantHearExamComponent.tsx'
import { characterFor, ExamAudioCharacter } from './ExamAudioCharacter.tsx'
import { ExamCharacterQuestionBubble } from './ExamCharacterQuestionBubble.tsx'
import { ExamChoices } from './ExamChoices.tsx'
import styles from './MultipleChoiceQuestions.module.css'
import { QuestionFrame } from './QuestionFrame.tsx'
import { QuestionPicture } from './QuestionPicture.tsx'
import type { TypedQuestionProps } from './QuestionProps.ts'
import { Sentence } from './Sentence.tsx'
import { useSpokenSentence } from './useSpokenSentence.ts'

/** A word is heard: what does it mean? */
export const MultiChoiceAudioMatch = (props: TypedQuestionProps<'multipleChoiceAudio'>) => (
  <QuestionFrame
    {...props}
    instruction="choose_the_answer_you_hear"
    isHeard
    prompt={
      <div className={styles.listening}>
        <div className={styles.controls}>
          <AnimatedVolumeSpeedButton spoken={promptOf(props.question, props.exam.word)} />
          <CantHearExamComponent {...props} />
        </div>
        <ExamAudioCharacter name="skatingBoy" className={styles.character} />
      </div>
    }
  >
    <ExamChoices {...props} choices={props.question.question?.choices} />
  </QuestionFrame>
)

/** What does the sentence mean? */
export function MultiChoiceTextQuestion(props: TypedQuestionProps<'multipleChoiceSentence'>) {
  // Both levels have defaults, so a question without content gives an empty sentence and no
  // choices instead of throwing, and the hook below can be called on every render.
  const { id, question: { question: sentence = '', choices } = {} } = props.question
  useSpokenSentence(sentence, props)
  return (
    <QuestionFrame
      {...props}
      instruction="choose_the_correct_meaning_of_the_following_text"
      prompt={
        <ExamCharacterQuestionBubble
          character={characterFor(id, ['standingGirl', 'writingBoy', 'strongman'])}
          spoken={sentence}
        >
          <Sentence text={sentence} />
        </ExamCharacterQuestionBubble>
      }
    >
      <ExamChoices {...props} choices={choices} />
    </QuestionFrame>
  )
}

/** Which word does the picture show? */
export function MultiChoicePictureMatch(props: TypedQuestionProps<'multipleChoiceImage'>) {
  const { question, exam } = props
  const { image, choices } = question.question ?? {}
  // Takes the language that the choices are not in, as the text that stands for the picture would
  // otherwise give away the answer. With Persian choices it is the word itself; with choices such
  // as "umbrella" and "boat" it is the translation.
  const meaning = answerLanguage(question) === 'fa' ? exam.word?.word : exam.word?.translation
  const picture = <QuestionPicture photos={image} meaning={meaning} />
  return (
    <QuestionFrame {...props} instruction="look_choose_the_answer" prompt={picture}>
      <ExamChoices {...props} choices={choices} />
    </QuestionFrame>
  )
}

/** Which word does the sentence describe? */
export function QuickRecallSentence(props: TypedQuestionProps<'quickRecallSentence'>) {
  // The sentence falls back to empty text, but choices may stay undefined and are passed on like
  // that.
  const { question: sentence = '', choices } = props.question.question ?? {}
  // The prompt here is the sentence alone, without the bubble that is given the text to speak in
  // MultiChoiceTextQuestion, so this call is where the text is handed over for speaking.
  useSpokenSentence(sentence, props)
  return (
    <QuestionFrame {...props} instruction="quick_recall_sentence_question" prompt={<Sentence text={sentence} />}>
      <ExamChoices {...props} choices={choices} />
    </QuestionFrame>
  )
}
