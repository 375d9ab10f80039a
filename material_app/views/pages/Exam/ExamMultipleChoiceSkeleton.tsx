/*
 * Holds the place of a multiple-choice question while it loads, with two lines, a prompt and four
 * choices. To screen readers it is a single progress bar named by the loading text, without a
 * value, as none is known.
 */
import { useText } from 'material_app/utils/texts.ts'
import { Bar } from '../../components/Skeletons/pieces.tsx'
import skeletons from '../../components/Skeletons/skeletons.module.css'
import styles from './ExamMultipleChoiceSkeleton.module.css'

/** Where a question will be. */
export function ExamMultipleChoiceSkeleton() {
  const text = useText()
  return (
    <div role="progressbar" aria-label={text('loading')} className={`${skeletons.tile} ${styles.question}`}>
      <Bar width="70%" height={18} />
      <Bar width="50%" height={18} />
      <span className={styles.prompt} />
      {[1, 2, 3, 4].map(choice => (
        <span key={choice} className={styles.choice}>
          <span className={styles.number} />
          <Bar />
        </span>
      ))}
    </div>
  )
}
