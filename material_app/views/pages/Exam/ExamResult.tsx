/*
 * Draws the outcome of a finished exam: a picture for the verdict, a box with the result, and the
 * ways on. The result and the arguments the exam was started with come from the caller, as does
 * what stands above them. The main button first asks whether there are words for another exam, and
 * hands control back through `onContinue` once there are. The second button opens the daily goal,
 * and is left out where the current root has no such page.
 */
import patternPicture from 'material_app/assets/Images/exam_result_vector.svg'
import good from 'material_app/assets/Images/img_good.svg'
import great from 'material_app/assets/Images/img_great.svg'
import needsPractice from 'material_app/assets/Images/img_need_practice.svg'
import personPicture from 'material_app/assets/Images/img_person_exam_result.svg'
import wonderful from 'material_app/assets/Images/img_wonderful.svg'
import { toQueryParameters } from 'material_app/blocs/exam/examQuery.ts'
import type { StartExamArguments } from 'material_app/models/Arguments/StartExamArguments.ts'
import { PostHogAnalyticsEventRepository } from 'material_app/repositories/PostHogAnalyticsEventRepository.ts'
import { currentRootSegment, hasPage, pageStack } from 'material_app/router/navigation.ts'
import { useText } from 'material_app/utils/texts.ts'
import { type CSSProperties, type ReactNode, useState } from 'react'
import { type ExamResultData, type ExamResultStatus, examResultStatus } from 'shared/models/ExamResult.ts'
import { ElevatedButtonTavikComponent } from '../../components/Buttons/ElevatedButtonTavikComponent.tsx'
import { openBeside } from '../../components/Pages/openBeside.ts'
import styles from './ExamResult.module.css'
import { ResultBoxComponent } from './ResultBoxComponent.tsx'
import { checkWords } from './startExam.tsx'

/**
 * The pictures are imported under the names of the statuses, so the shorthand fills the record.
 * Its type demands a picture for every status: a new status doesn't compile until it has one.
 */
const verdicts: Readonly<Record<ExamResultStatus, string>> = { wonderful, great, good, needsPractice }

interface Props {
  result: ExamResultData
  /** What the exam was about. */
  start: StartExamArguments
  /** There are words for another one. */
  onContinue: () => void
  /** Stands above it, on the same ground. */
  children?: ReactNode
}

/** How an exam went, and where to go from here. */
export function ExamResult({ result, start, onContinue, children }: Props) {
  const text = useText()
  const [isChecking, setChecking] = useState(false)

  // The button shows that it is loading while the words are asked for. Logging and going on come
  // after the answer, so an exam that can't be held isn't counted as created.
  const practiseOn = async () => {
    setChecking(true)
    const hasWords = await checkWords(start, pageStack().top.id, { leavesPage: true })
    setChecking(false)
    // Without words the result stays where it is, and the button can be pressed again.
    if (!hasWords) return
    // `from` stands after the spread, so it wins over a parameter of the same name.
    const about = { ...toQueryParameters(start), from: 'examResultPage' }
    PostHogAnalyticsEventRepository.logEvent('ExamSessionCreated', about)
    onContinue()
  }
  // The address depends on the root the user is in: under `leitnerRoot` it is
  // `/leitnerRoot/settings/notificationDailyGoal`.
  const dailyGoal = `/${currentRootSegment()}/settings/notificationDailyGoal`
  return (
    <div className={styles.page} style={{ '--pattern': `url("${patternPicture}")` } as CSSProperties}>
      {children}
      <div className={styles.actions}>
        <ElevatedButtonTavikComponent
          label={text('continue_practicing')}
          isLoading={isChecking}
          onPressed={() => void practiseOn()}
        />
        {hasPage(dailyGoal) && (
          <ElevatedButtonTavikComponent
            label={text('daily_goal')}
            onPressed={() => void openBeside(dailyGoal)}
            backgroundColor="var(--secondary)"
            foregroundColor="#000000"
          />
        )}
      </div>
      <div className={styles.result}>
        <img src={personPicture} alt="" className={styles.person} />
        <img src={verdicts[examResultStatus(result)]} alt="" className={styles.verdict} />
        <div className={styles.box}>
          <ResultBoxComponent result={result} height="100%" />
        </div>
      </div>
    </div>
  )
}
