/*
 * Lets a learner report the question shown, by passing its id as text to features.report. Without
 * an id the report still goes out, with an empty one, while 0 is sent as '0', since ?? replaces
 * just null and undefined.
 */
import { features } from 'material_app/start/features.ts'
import { useText } from 'material_app/utils/texts.ts'
import { TapTavikComponent } from '../../components/Buttons/TapTavikComponent.tsx'
import { CustomAssetPicture } from '../../components/Pictures/CustomAssetPicture.tsx'
import styles from './ExamReportProblemButton.module.css'

/** For a question with a mistake in it. */
export function ExamReportProblemButton({ questionId }: { questionId: number | undefined }) {
  const text = useText()
  return (
    <TapTavikComponent
      onTap={() => void features.report({ type: 'question', id: String(questionId ?? '') }, 'examQuestionButton')}
      className={styles.button}
    >
      <CustomAssetPicture asset="ic_report" size={14} />
      {text('report_problem')}
    </TapTavikComponent>
  )
}
