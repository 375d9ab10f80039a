/*
 * Draws the bar over the grid, with an arrow on each side of a list of years and a list of months.
 * It keeps no state: each control derives a new date from the one that shows and passes it to
 * `onChanged`.
 */
import type { CalendarDate } from '@internationalized/date'
import { hasDays, monthNames, type Range, yearsIn } from './dates.ts'
import styles from './MonthPicker.module.css'
import { wordsOf } from './words.ts'

interface Props {
  shown: CalendarDate
  range: Range
  isPersian: boolean
  /**
   * The date may lie outside the range, as when the first year is picked while a later month
   * shows. The receiver has to bring it back.
   */
  onChanged(date: CalendarDate): void
}

/** Leads to other months. Its arrows stay within the year. */
export function MonthPicker({ shown, range, isPersian, onChanged }: Props) {
  const words = wordsOf(isPersian)
  const arrow = (label: string, step: -1 | 1) => {
    // From month 1 a step back asks for month 0, and from 12 a step on for 13. Both have no days.
    const leads = hasDays(shown.month + step, shown, range)
    // `aria-disabled` alone doesn't stop clicks, so the handler checks `leads` again.
    return (
      <button
        type="button"
        className={styles.arrow}
        aria-label={label}
        // Switched off it would take the focus along.
        aria-disabled={!leads}
        onClick={() => leads && onChanged(shown.set({ month: shown.month + step }))}
      >
        <svg viewBox="0 0 24 24" width={20} aria-hidden="true" data-step={step}>
          <path d="m15 18-6-6 6-6" fill="none" stroke="currentColor" strokeWidth={2} strokeLinecap="round" />
        </svg>
      </button>
    )
  }
  // A day that the new month lacks becomes its last one: 30 Esfand 1403 leads to 29 Esfand 1380.
  // Months without a day in the range can't be picked, but stay in the list.
  return (
    <div className={styles.bar}>
      {arrow(words.previous, -1)}
      <select
        className={styles.list}
        aria-label={words.year}
        value={shown.year}
        onChange={event => onChanged(shown.set({ year: Number(event.target.value) }))}
      >
        {yearsIn(range).map(year => (
          <option key={year}>{year}</option>
        ))}
      </select>
      <select
        className={styles.list}
        aria-label={words.month}
        value={shown.month}
        onChange={event => onChanged(shown.set({ month: Number(event.target.value) }))}
      >
        {monthNames(isPersian).map((name, index) => (
          <option key={name} value={index + 1} disabled={!hasDays(index + 1, shown, range)}>
            {name}
          </option>
        ))}
      </select>
      {arrow(words.next, 1)}
    </div>
  )
}
