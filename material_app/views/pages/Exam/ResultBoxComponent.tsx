/*
 * Draws the verdict on an exam: a title with the colours of the result's status, above two halves
 * for the right and the wrong answers. The status is worked out from the result and picks the
 * entry that holds title and colours. Counts and shares are computed once in the box and handed to
 * the halves, which only translate and lay them out.
 */
import type { IconName } from 'material_app/assets/icons.ts'
import { cssColor } from 'material_app/styles/colors.ts'
import { digits, type TextKey, useLanguage, useText } from 'material_app/utils/texts.ts'
import { type ExamResultData, examResultStatus, examResults, percentOf } from 'shared/models/ExamResult.ts'
import { CustomAssetPicture } from '../../components/Pictures/CustomAssetPicture.tsx'
import styles from './ResultBoxComponent.module.css'

interface HalfProps {
  icon: IconName
  label: TextKey
  count: number
  /** In percent. */
  share: number
}

function Half({ icon, label, count, share }: HalfProps) {
  const text = useText()
  // The count is written in the digits of the app's language, so the language is needed besides
  // the texts.
  const language = useLanguage()
  return (
    <div className={styles.half}>
      <CustomAssetPicture asset={icon} className={styles.picture} />
      <p>
        {text(label)} {digits(count, language)}
      </p>
      <p className={styles.share}>{text('percent', { percent: share })}</p>
    </div>
  )
}

/** The verdict on an exam, across the foot of the result page. All of it shrinks with its place. */
export function ResultBoxComponent({ result, height }: { result: ExamResultData; height: number | string }) {
  const text = useText()
  // Title and both colours come from one entry, so they cannot disagree with each other.
  const { color, textColor, title } = examResults[examResultStatus(result)]
  const { correctCount, incorrectCount, totalAnswered } = result
  // With 179 right of 200 this is 90, and the wrong ones get 100 - 90 = 10. With nothing answered
  // the wrong share is 0, not the whole 100 that the subtraction could leave.
  const correctShare = percentOf(correctCount, totalAnswered)
  // Rounded on its own, it would make more than 100 with the other one.
  const incorrectShare = totalAnswered ? 100 - correctShare : 0
  return (
    <section className={styles.box} style={{ height, backgroundColor: cssColor(color), color: cssColor(textColor) }}>
      <div className={styles.content}>
        <h2 className={styles.title}>{text(title)}</h2>
        <div className={styles.halves}>
          <Half icon="ic_exam_correct" label="correct_answer_count" count={correctCount} share={correctShare} />
          <span className={styles.bar} />
          <Half icon="ic_exam_incorrect" label="incorrect_answer_count" count={incorrectCount} share={incorrectShare} />
        </div>
      </div>
    </section>
  )
}
