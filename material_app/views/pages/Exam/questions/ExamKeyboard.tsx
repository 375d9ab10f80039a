import { useText } from 'material_app/utils/texts.ts'
import type { QuestionProps } from './QuestionProps.ts'
import styles from './QuestionView.module.css'

/** Takes the answer to a typed question. */
export function ExamKeyboard({ judged, onAnswer }: QuestionProps) {
  const text = useText()
  const check = (answers: FormData) => {
    const answer = String(answers.get('answer')).trim()
    if (answer && !judged) onAnswer(answer)
  }
  return (
    <form action={check} className={styles.field}>
      <input name="answer" autoComplete="off" placeholder={text('type_here')} aria-label={text('type_here')} />
      <button type="submit">{text('check')}</button>
    </form>
  )
}
