/*
 * Shows one month as a grid of days and keeps two dates: the one that the calendar stands on and
 * the one that is chosen. Moves by keys, arrows or lists all pass through `show`, which holds them
 * within the range and drops the choice when the month changes. A click or Enter on a day sets the
 * choice, and only the choice reaches the buttons, so confirming right after a change of month
 * gives nothing.
 */
import { type CalendarDate, isSameDay, isSameMonth } from '@internationalized/date'
import { useState } from 'react'
import {
  Calendar,
  CalendarCell,
  CalendarGrid,
  CalendarGridBody,
  CalendarGridHeader,
  CalendarHeaderCell,
  I18nProvider,
} from 'react-aria-components'
import styles from './DesktopDatePicker.module.css'
import { fromText, localeOf, spoken, toText, within } from './dates.ts'
import { MonthPicker } from './MonthPicker.tsx'
import { PickerActions, type PickerProps } from './PickerActions.tsx'
import { wordsOf } from './words.ts'

/** A month to click in, under the lists of years and months. */
export function DesktopDatePicker({ initialDate, range, isPersian, ...actions }: PickerProps) {
  const words = wordsOf(isPersian)
  const [shown, setShown] = useState(() => within(initialDate, range))
  // The opening day counts as chosen, after it was moved into the range.
  const [chosen, setChosen] = useState<CalendarDate | undefined>(shown)
  // The calendar may hand over a date in another calendar system. By way of its Gregorian text,
  // 2024-05-20 becomes 31 Ordibehesht 1403, so that its year and month fit the lists.
  const own = (date: CalendarDate) => fromText(toText(date), isPersian)
  const show = (date: CalendarDate) => {
    const next = within(own(date), range)
    setShown(next)
    // `shown` is still the date of this render, so this compares the new month with the one being
    // left. The same month of another year counts as another.
    if (!isSameMonth(next, shown)) setChosen(undefined)
  }
  return (
    <div className={styles.picker}>
      <I18nProvider locale={localeOf(isPersian)}>
        {/* Which day is chosen stays outside: the calendar would tell it in English. */}
        <Calendar
          aria-label={words.date}
          className={styles.calendar}
          value={null as CalendarDate | null}
          onChange={date => date && setChosen(own(date))}
          focusedValue={shown}
          onFocusChange={show}
          minValue={range[0]}
          maxValue={range[1]}
          autoFocus
        >
          <MonthPicker shown={shown} range={range} isPersian={isPersian} onChanged={show} />
          <CalendarGrid className={styles.grid} weekdayStyle={isPersian ? 'long' : 'short'}>
            <CalendarGridHeader>
              {day => (
                <CalendarHeaderCell className={styles.weekday}>
                  {isPersian ? day : `${day.slice(0, 2)}.`}
                </CalendarHeaderCell>
              )}
            </CalendarGridHeader>
            <CalendarGridBody>
              {date => {
                const isChosen = chosen !== undefined && isSameDay(date, chosen)
                const label = spoken(date, isPersian) + (isChosen ? words.selected : '')
                // The label comes after the cell's own attributes, to replace theirs. A day not
                // chosen gets no `data-chosen` at all, since false would be written out as text.
                return (
                  <CalendarCell
                    date={date}
                    className={styles.day}
                    render={cell => <div {...{ ...cell, 'aria-label': label }} data-chosen={isChosen || undefined} />}
                  />
                )
              }}
            </CalendarGridBody>
          </CalendarGrid>
        </Calendar>
      </I18nProvider>
      <PickerActions {...actions} date={chosen} />
    </div>
  )
}
