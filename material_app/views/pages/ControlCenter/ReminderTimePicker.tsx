/*
 * Shows a wheel of times in a sheet and hands the chosen one to its opener. The wheel works with
 * an index into a fixed list, and the single button either saves the time or, when the wheel rests
 * on the current one, removes it. After the press the sheet stays for a moment and then closes
 * itself.
 */
import { Wheel } from 'datewell/Wheel.tsx'
import { useLanguage, useText } from 'material_app/utils/texts.ts'
import { useState } from 'react'
import { ElevatedButtonTavikComponent } from '../../components/Buttons/ElevatedButtonTavikComponent.tsx'
import { TitledSheet } from '../../components/Sheets/TitledSheet.tsx'
import { useCloseSheet } from '../../components/Sheets/useCloseSheet.ts'
import styles from './ControlCenter.module.css'
import { type DayTime, timeLabel } from './reminderTimes.ts'

interface Props {
  title: string
  /** The one that is kept now. Chosen again, it is removed. */
  currentTime: DayTime | undefined
  defaultTime: DayTime
  /** Nothing: without a time. */
  onChosen: (time: DayTime | undefined) => void
}

/** In minutes. */
const step = 5
/**
 * 288 entries, from 0 (midnight) to 1435 (23:55); an index times the step is the time.
 */
const timeOptions = Array.from({ length: (24 * 60) / step }, (_, index): DayTime => index * step)

/** A wheel with the times of a day. */
export function ReminderTimePicker({ title, currentTime, defaultTime, onChosen }: Props) {
  const text = useText()
  const language = useLanguage()
  const close = useCloseSheet()
  // Rounds down to the step: 7:52 is 472 minutes, 472 / 5 gives index 94, and the wheel starts at
  // 7:50. As 470 is not 472, the button then says "save", not "remove".
  const [index, setIndex] = useState(Math.floor((currentTime ?? defaultTime) / step))
  const [isConfirmed, setConfirmed] = useState(false)
  // Without a current time this is false at every index, so nothing can be removed.
  const isCurrent = timeOptions[index] === currentTime

  const choose = () => {
    // The sheet is still open for 750 ms after the first press; without this a second one would
    // report a choice again.
    if (isConfirmed) return
    setConfirmed(true)
    onChosen(isCurrent ? undefined : timeOptions[index])
    // Long enough to see what was chosen.
    setTimeout(close, 750)
  }
  const button = <ElevatedButtonTavikComponent label={text(isCurrent ? 'remove' : 'save')} onPressed={choose} />
  return (
    <TitledSheet title={title} footer={button}>
      <div className={styles.picker} data-confirmed={(isConfirmed && !isCurrent) || undefined}>
        <Wheel
          label={title}
          items={timeOptions.map(time => timeLabel(time, language))}
          index={index}
          onChanged={setIndex}
        />
      </div>
    </TitledSheet>
  )
}
