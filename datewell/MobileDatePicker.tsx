/*
 * Keeps what the wheels were last asked for, and works out from it the date that shows. That date
 * always exists and lies in the range, so the wheels take their positions from it and the confirm
 * button always has a date to give.
 */
import { useState } from 'react'
import { monthNames, within, yearsIn } from './dates.ts'
import styles from './MobileDatePicker.module.css'
import { PickerActions, type PickerProps } from './PickerActions.tsx'
import { Wheel } from './Wheel.tsx'
import { wordsOf } from './words.ts'

type Part = 'year' | 'month' | 'day'

/** Three wheels: year, month and day. */
export function MobileDatePicker({ initialDate, range, isPersian, ...actions }: PickerProps) {
  // What is wanted may be no real date, such as February 31. `turned` is the wheel that moved
  // last, and none at first.
  const [{ wanted, turned }, setWanted] = useState<{ wanted: Record<Part, number>; turned?: Part }>({
    wanted: initialDate,
  })
  // A day that another month lacks becomes its last one.
  const date = within(initialDate.set(wanted), range)
  // A wheel passes values that the date can't have: what was wanted comes back, unless another wheel is turned.
  const turn = (part: Part, value: number) => {
    // From January 31 to February shows the 28th while 31 stays wanted, so going on to March gives
    // 31. Turning the year in between starts from the 28th.
    const { year, month, day } = part === turned ? wanted : date
    setWanted({ wanted: { year, month, day, [part]: value }, turned: part })
  }
  const words = wordsOf(isPersian)
  const years = yearsIn(range)
  // The list shrinks and grows with the month. The day that shows never exceeds its length.
  const days = Array.from({ length: date.calendar.getDaysInMonth(date) }, (_, index) => String(index + 1))
  return (
    <div className={styles.picker}>
      <div className={styles.titles} aria-hidden>
        {[words.year, words.month, words.day].map(title => (
          <span key={title}>{title}</span>
        ))}
      </div>
      <div className={styles.wheels}>
        <Wheel
          label={words.year}
          items={years.map(String)}
          index={years.indexOf(date.year)}
          onChanged={index => turn('year', years[index] ?? date.year)}
        />
        <Wheel
          label={words.month}
          items={monthNames(isPersian)}
          index={date.month - 1}
          onChanged={index => turn('month', index + 1)}
        />
        <Wheel label={words.day} items={days} index={date.day - 1} onChanged={index => turn('day', index + 1)} />
      </div>
      <PickerActions {...actions} date={date} />
    </div>
  )
}
