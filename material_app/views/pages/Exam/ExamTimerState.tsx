import type { ExamBloc } from 'material_app/blocs/exam/ExamBloc.ts'
import { currentRootSegment, isBuilt } from 'material_app/router/navigation.ts'
import { features } from 'material_app/utils/features.ts'
import { openBeside } from 'material_app/utils/openBeside.ts'
import { digits, useLanguage, useText } from 'material_app/utils/texts.ts'
import { type CSSProperties, useEffect } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { AppIconButton } from '../../components/Buttons/AppIconButton.tsx'
import { CustomAssetPicture } from '../../components/Pictures/CustomAssetPicture.tsx'
import { ExamMuteButton } from './ExamMuteButton.tsx'
import styles from './ExamTimerState.module.css'

/** The time that is left, with the way to the daily goal from which it follows. */
export function ExamTimerState({ exam }: { exam: ExamBloc }) {
  const language = useLanguage()
  const { remaining, usedShare, isKnown } = useBloc(exam.timer, ({ remaining, usedShare, total }) => ({
    remaining,
    usedShare,
    isKnown: total !== undefined,
  }))
  const isLow = isKnown && remaining < 30
  useEffect(() => {
    if (!isLow || !features.giveFeedback || !exam.consumeNearEndPrompt()) return
    void exam.restDuring(features.giveFeedback('examNearEnd', { exam: exam.startArguments }))
  }, [isLow, exam])
  const time = [Math.floor(remaining / 60) % 60, remaining % 60].map(part => String(part).padStart(2, '0')).join(':')
  return (
    // From left to right in both languages.
    <div dir="ltr" className={styles.row} data-low={isLow || undefined}>
      <DailyGoal exam={exam} />
      <span role="timer" className={styles.time}>
        {digits(time, language)}
      </span>
      <span className={styles.track} style={{ '--used': usedShare } as CSSProperties} />
      <ExamMuteButton />
    </div>
  )
}

function DailyGoal({ exam }: { exam: ExamBloc }) {
  const text = useText()
  const icon = <CustomAssetPicture asset="ic_exam_timer" />
  const address = `/${currentRootSegment()}/settings/notificationDailyGoal`
  if (!isBuilt(address)) return <span className={styles.goal}>{icon}</span>
  const open = async () => {
    // In minutes, when it was changed.
    const goal = await openBeside(address)
    if (Number.isInteger(goal)) exam.timer.setTotal(Number(goal) * 60)
  }
  return <AppIconButton icon={icon} semanticLabel={text('daily_goal')} onPressed={() => void open()} />
}
