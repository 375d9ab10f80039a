import { digits, type TextKey, useLanguage, useText } from 'material_app/utils/texts.ts'
import { type ReactNode, useEffect, useId, useRef } from 'react'
import { ExamReportProblemButton } from '../ExamReportProblemButton.tsx'
import styles from './QuestionFrame.module.css'
import type { QuestionProps } from './QuestionProps.ts'

interface Props extends Pick<QuestionProps, 'exam' | 'number'> {
  instruction: TextKey
  showsNumber?: boolean
  /** What is asked about. */
  prompt: ReactNode
  /** It is only heard: what plays it must not be read out over it. */
  isHeard?: boolean
  /** What it is answered with. */
  children?: ReactNode
}

/** What all questions have in common. On short screens gaps and pictures give way first. */
export function QuestionFrame({ exam, number, instruction, showsNumber, prompt, isHeard, children }: Props) {
  const text = useText()
  const language = useLanguage()
  const prompted = useId()
  const task = useRef<HTMLHeadingElement>(null)
  useEffect(() => {
    if (number !== undefined) return takeFocus(task.current)
  }, [number])
  return (
    <section className={styles.frame}>
      <div className={styles.asked}>
        <h2
          ref={task}
          // Of a focused section, screen readers read out what stands in it, but not what it is called.
          tabIndex={-1}
          aria-describedby={isHeard ? undefined : prompted}
          className={styles.instruction}
        >
          {showsNumber && number !== undefined && `${digits(number, language)}. `}
          {text(instruction)}
        </h2>
        <ExamReportProblemButton questionId={exam.question?.id} />
        <div id={prompted} className={styles.prompt}>
          {prompt}
        </div>
      </div>
      {children && <div className={styles.answers}>{children}</div>}
    </section>
  )
}

/** The new question is read out, and the keyboard goes on from there. The closing panel of the last one is in the way. */
function takeFocus(element: HTMLElement | null): () => void {
  let request = 0
  const take = () => {
    element?.focus({ preventScroll: true })
    if (document.activeElement !== element) request = requestAnimationFrame(take)
  }
  take()
  return () => cancelAnimationFrame(request)
}
