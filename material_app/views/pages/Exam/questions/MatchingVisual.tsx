/*
 * Shows a picture, a word and a translation as one card and asks whether they match. A tap is kept
 * in local state and judged at once for display, and a timer then hands it to onAnswer. Once
 * judged holds the answer, that is shown instead of the tap.
 */
import { judge } from 'material_app/blocs/exam/judge.ts'
import { promptOf } from 'material_app/blocs/exam/promptOf.ts'
import { type ReactNode, useEffect, useEffectEvent, useState } from 'react'
import { CrossAndTick } from './CrossAndTick.tsx'
import styles from './MatchingVisual.module.css'
import { QuestionFrame } from './QuestionFrame.tsx'
import { QuestionPicture } from './QuestionPicture.tsx'
import type { TypedQuestionProps } from './QuestionProps.ts'

/** So long the chosen button shows whether it is right, before the verdict covers it. */
const feedbackTime = 1000

/** Do picture, word and translation belong together? */
export function MatchingVisual(props: TypedQuestionProps<'matchingVisual'>) {
  const { question, exam, judged, onAnswer } = props
  const { image, translation } = question.question ?? {}
  const [tapped, setTapped] = useState<boolean>()
  // Tested by type, not by truth: false is a choice like true, and only undefined means that
  // nothing is chosen yet.
  const chosen = typeof judged?.answer === 'boolean' ? judged.answer : tapped

  // Sees judged and onAnswer as of the latest render, so neither has to be a dependency that would
  // restart the timer. If a verdict has come in the meantime, nothing is sent.
  const answer = useEffectEvent((value: boolean) => judged || onAnswer(value))
  useEffect(() => {
    if (tapped === undefined) return
    const timer = setTimeout(() => answer(tapped), feedbackTime)
    return () => clearTimeout(timer)
  }, [tapped])

  const prompt = (
    <PicturedWord word={promptOf(question, exam.word)} translation={translation}>
      <QuestionPicture photos={image} />
    </PicturedWord>
  )
  return (
    <QuestionFrame {...props} instruction="true_or_false" prompt={prompt}>
      <CrossAndTick
        onChosen={setTapped}
        chosen={chosen}
        isRight={chosen === undefined ? undefined : judge(question, chosen)}
      />
    </QuestionFrame>
  )
}

interface PicturedWordProps {
  word: string | undefined
  translation: string | undefined
  /** The picture. */
  children: ReactNode
}

export const PicturedWord = ({ word, translation, children }: PicturedWordProps) => (
  <div className={styles.card}>
    {children}
    <p lang="en">{word}</p>
    <p>=</p>
    <p lang="fa" dir="rtl">
      {translation}
    </p>
  </div>
)
