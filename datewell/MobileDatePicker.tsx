import { useState } from 'react'
import { monthNames, within, yearsIn } from './dates.ts'
import styles from './MobileDatePicker.module.css'
import { PickerActions, type PickerProps } from './PickerActions.tsx'
import { Wheel } from './Wheel.tsx'
import { wordsOf } from './words.ts'

/** Three wheels: year, month and day. */
export function MobileDatePicker({ initialDate, range, isPersian, ...actions }: PickerProps) {
  const [date, setDate] = useState(() => within(initialDate, range))
  // A day that another month lacks becomes its last one.
  const change = (part: { year?: number; month?: number; day?: number }) => setDate(within(date.set(part), range))
  const { year, month, day } = wordsOf(isPersian)
  const years = yearsIn(range)
  const days = Array.from({ length: date.calendar.getDaysInMonth(date) }, (_, index) => String(index + 1))
  return (
    <div className={styles.picker}>
      <div className={styles.titles} aria-hidden>
        {[year, month, day].map(title => (
          <span key={title}>{title}</span>
        ))}
      </div>
      <div className={styles.wheels}>
        <Wheel
          label={year}
          items={years.map(String)}
          index={years.indexOf(date.year)}
          onChanged={index => change({ year: years[index] })}
        />
        <Wheel
          label={month}
          items={monthNames(isPersian)}
          index={date.month - 1}
          onChanged={index => change({ month: index + 1 })}
        />
        <Wheel label={day} items={days} index={date.day - 1} onChanged={index => change({ day: index + 1 })} />
      </div>
      <PickerActions {...actions} date={date} />
    </div>
  )
}
