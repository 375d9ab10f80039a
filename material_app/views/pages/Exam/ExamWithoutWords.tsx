/*
 * Stands in for the question when an exam has none to begin with. Trouble with the request is
 * shown as such, and otherwise a text says that there is nothing to learn.
 */
import type { ExamBloc } from 'material_app/blocs/exam/ExamBloc.ts'
import { useText } from 'material_app/utils/texts.ts'
import { OutlineButtonTavikComponent } from '../../components/Buttons/OutlineButtonTavikComponent.tsx'
import { ListTrouble } from '../../components/Lists/ListTrouble.tsx'
import { NoContentCtaComponent } from '../../components/PlaceHolder/NoContentCtaComponent.tsx'
import styles from './ExamWithoutWords.module.css'

/** There was no first question: the backend could not be asked, or has none. */
export function ExamWithoutWords({ exam }: { exam: ExamBloc }) {
  const text = useText()
  const retry = () => exam.start()
  // Trouble is looked at first, as a failed request doesn't prove that there are no words. Both
  // views retry by starting the same exam again.
  if (exam.trouble) return <ListTrouble trouble={exam.trouble} onRetry={retry} isWholeList />
  return (
    <div className={styles.place}>
      <NoContentCtaComponent title={text('no_word_to_learn')} description={text('no_word_to_learn_description')} />
      <OutlineButtonTavikComponent label={text('try_again')} onPressed={retry} width={160} />
    </div>
  )
}
