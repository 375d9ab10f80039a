/*
 * Shows the time an exam has left, as a clock and as a track that fills up. `ExamTimerState` reads
 * the timer of the bloc and passes plain numbers to `TimerRow`, which knows no bloc and so serves
 * a page without a real exam too. The icon before the time opens the daily goal, and a changed
 * goal flows back into the timer as a new total. When time runs low, a request for feedback may
 * come up between two questions, and the timer is handed its promise to rest on.
 */
import type { ExamBloc } from 'material_app/blocs/exam/ExamBloc.ts'
import { currentRootSegment, hasPage } from 'material_app/router/navigation.ts'
import { features } from 'material_app/start/features.ts'
import { digits, useLanguage, useText } from 'material_app/utils/texts.ts'
import { type CSSProperties, type ReactNode, useEffect, useRef } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import { AppIconButton } from '../../components/Buttons/AppIconButton.tsx'
import { openBeside } from '../../components/Pages/openBeside.ts'
import { CustomAssetPicture } from '../../components/Pictures/CustomAssetPicture.tsx'
import { ExamMuteButton } from './ExamMuteButton.tsx'
import styles from './ExamTimerState.module.css'

/** The time that is left, with the way to the daily goal from which it follows. */
export function ExamTimerState({ exam }: { exam: ExamBloc }) {
  const { remaining, usedShare, isKnown } = useBloc(exam.timer, ({ remaining, usedShare, total }) => ({
    remaining,
    usedShare,
    isKnown: total !== undefined,
  }))
  // Low means less than 30 seconds: 29 is low, 30 is not. While the total is unknown, the
  // remaining time says nothing and doesn't count as low.
  const isLow = isKnown && remaining < 30
  const number = useBloc(exam, ({ session }) => session.number)
  // The number of the question that was looked at last. It is a ref because changing it needs no
  // new drawing.
  const begun = useRef(0)
  useEffect(() => {
    // In the middle of a question it would take the press that is meant for an answer.
    if (number === begun.current) return
    // Noted before the checks below. If time gets low in the middle of question 4, the effect runs
    // again but stops above, and the prompt waits for question 5.
    begun.current = number
    // The order matters: the prompt isn't consumed while there is still time enough.
    if (!isLow || !exam.consumeNearEndPrompt()) return
    void exam.timer.restDuring(features.giveFeedback('examNearEnd', { exam: exam.startArguments }))
  }, [number, isLow, exam])
  return <TimerRow goal={<DailyGoal exam={exam} />} remaining={remaining} usedShare={usedShare} isLow={isLow} />
}

interface TimerProps {
  /** What stands before the time. */
  goal?: ReactNode
  /** In seconds. */
  remaining: number
  /**
   * A share and not a percentage: 0.65 stands for 65 percent of the time.
   */
  usedShare: number
  isLow?: boolean
}

/** From left to right in both languages. */
export function TimerRow({ goal = <TimerIcon />, remaining, usedShare, isLow }: TimerProps) {
  const language = useLanguage()
  // With 330 seconds left, the minutes are 5 and the rest is 30, which gives `05:30`. The digits
  // are put into the user's language afterwards.
  const time = [Math.floor(remaining / 60) % 60, remaining % 60].map(part => String(part).padStart(2, '0')).join(':')
  return (
    <div dir="ltr" className={styles.row} data-low={isLow || undefined}>
      {goal}
      <span role="timer" className={styles.time}>
        {digits(time, language)}
      </span>
      <span className={styles.track} style={{ '--used': usedShare } as CSSProperties} />
      <ExamMuteButton />
    </div>
  )
}

const TimerIcon = () => (
  <span className={styles.goal}>
    <CustomAssetPicture asset="ic_exam_timer" />
  </span>
)

function DailyGoal({ exam }: { exam: ExamBloc }) {
  const text = useText()
  const address = `/${currentRootSegment()}/settings/notificationDailyGoal`
  if (!hasPage(address)) return <TimerIcon />
  const open = async () => {
    // In minutes, when it was changed.
    const goal = await openBeside(address)
    // A goal of 10 minutes becomes a total of 600 seconds. A page that was closed without a change
    // yields no integer, and the total stays.
    if (Number.isInteger(goal)) exam.timer.setTotal(Number(goal) * 60)
  }
  return (
    <AppIconButton
      icon={<CustomAssetPicture asset="ic_exam_timer" />}
      semanticLabel={text('daily_goal')}
      onPressed={() => void open()}
    />
  )
}
