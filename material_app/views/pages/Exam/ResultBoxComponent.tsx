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
  total: number
}

function Half({ icon, label, count, total }: HalfProps) {
  const text = useText()
  const language = useLanguage()
  return (
    <div className={styles.half}>
      <CustomAssetPicture asset={icon} className={styles.picture} />
      <p>
        {text(label)} {digits(count, language)}
      </p>
      <p className={styles.share}>{text('percent', { percent: percentOf(count, total) })}</p>
    </div>
  )
}

/** The verdict on an exam, across the foot of the result page. All of it shrinks with its place. */
export function ResultBoxComponent({ result, height }: { result: ExamResultData; height: number | string }) {
  const text = useText()
  const { color, textColor, title } = examResults[examResultStatus(result)]
  const { correctCount, incorrectCount, totalAnswered } = result
  return (
    <section className={styles.box} style={{ height, backgroundColor: cssColor(color), color: cssColor(textColor) }}>
      <div className={styles.content}>
        <h2 className={styles.title}>{text(title)}</h2>
        <div className={styles.halves}>
          <Half icon="ic_exam_correct" label="correct_answer_count" count={correctCount} total={totalAnswered} />
          <span className={styles.bar} />
          <Half icon="ic_exam_incorrect" label="incorrect_answer_count" count={incorrectCount} total={totalAnswered} />
        </div>
      </div>
    </section>
  )
}
