import patternPicture from 'material_app/assets/Images/exam_result_vector.svg'
import good from 'material_app/assets/Images/img_good.svg'
import great from 'material_app/assets/Images/img_great.svg'
import needsPractice from 'material_app/assets/Images/img_need_practice.svg'
import personPicture from 'material_app/assets/Images/img_person_exam_result.svg'
import wonderful from 'material_app/assets/Images/img_wonderful.svg'
import type { ExamBloc } from 'material_app/blocs/exam/ExamBloc.ts'
import { toQueryParameters } from 'material_app/blocs/exam/examQuery.ts'
import { PostHogAnalyticsEventRepository } from 'material_app/repositories/PostHogAnalyticsEventRepository.ts'
import { currentRootSegment, hasPage, pageStack } from 'material_app/router/navigation.ts'
import { useFocusOnArrival } from 'material_app/router/useArrival.ts'
import { features } from 'material_app/utils/features.ts'
import { openBeside } from 'material_app/utils/openBeside.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useRef, useState } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { type ExamResultStatus, examResultStatus } from 'shared/models/ExamResult.ts'
import { AppIconButton } from '../../components/Buttons/AppIconButton.tsx'
import { ElevatedButtonTavikCompoent } from '../../components/Buttons/ElevatedButtonTavikCompoent.tsx'
import { CustomAssetPicture } from '../../components/Pictures/CustomAssetPicture.tsx'
import styles from './ExamResultPage.module.css'
import { ResultBoxComponent } from './ResultBoxComponent.tsx'
import { checkWords } from './startExam.tsx'

const verdicts: Readonly<Record<ExamResultStatus, string>> = { wonderful, great, good, needsPractice }

/** How an exam went, and where to go from here. */
export function ExamResultPage({ exam }: { exam: ExamBloc }) {
  const text = useText()
  const result = useBloc(exam, ({ result }) => result)
  const [isChecking, setChecking] = useState(false)
  const page = useRef<HTMLElement>(null)
  // It takes the place of the last question.
  useFocusOnArrival(page)
  if (!result) return null

  const practiseOn = async () => {
    const { startArguments } = exam
    setChecking(true)
    const hasWords = await checkWords(startArguments, pageStack().top.id, { leavesPage: true })
    setChecking(false)
    if (!hasWords) return
    const about = { ...toQueryParameters(startArguments), from: 'examResultPage' }
    PostHogAnalyticsEventRepository.logEvent('ExamSessionCreated', about)
    exam.start()
  }
  const dailyGoal = `/${currentRootSegment()}/settings/notificationDailyGoal`
  return (
    <main ref={page} className={styles.page} style={{ '--pattern': `url("${patternPicture}")` } as React.CSSProperties}>
      {/* From left to right in both languages. */}
      <header dir="ltr" className={styles.header}>
        <AppIconButton
          icon={<CustomAssetPicture asset="ic_clear" size={28} />}
          semanticLabel={text('close')}
          onPressed={() => void pageStack().back()}
        />
        <h1 className={styles.title}>{text('learning')}</h1>
        {features.report ? (
          <AppIconButton
            icon={<CustomAssetPicture asset="ic_report" />}
            semanticLabel={text('report_problem')}
            onPressed={() => void features.report?.({ type: 'question', id: '' }, 'examResultReport')}
          />
        ) : (
          <span className={styles.room} />
        )}
      </header>
      <div className={styles.actions}>
        <ElevatedButtonTavikCompoent
          label={text('continue_practicing')}
          isLoading={isChecking}
          onPressed={() => void practiseOn()}
        />
        {hasPage(dailyGoal) && (
          <ElevatedButtonTavikCompoent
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
    </main>
  )
}
