/*
 * Draws check-ins as signs, for a week, for several weeks or for months, and tells about a sign
 * when it is pressed. The period picks one of three layouts, and their signs are made by one
 * helper, which puts the pressed sign into the told state. That state opens a tooltip, which
 * closes by a timer, by events on the document or by a second press on the same sign.
 */
import { digits, useLanguage, useText } from 'material_app/utils/texts.ts'
import { type ReactNode, useEffect, useEffectEvent, useState } from 'react'
import { Button, OverlayArrow } from 'react-aria-components'
import type { DailyCheckInItem, DailyCheckInStatus } from 'shared/models/DailyCheckInItem.ts'
import { AppPopover } from '../../components/Menus/AppPopover.tsx'
import { CustomAssetPicture } from '../../components/Pictures/CustomAssetPicture.tsx'
import styles from './CheckIn.module.css'
import { checkInSigns } from './checkInSigns.ts'
import { type CheckInWeek, dayOf, monthsOf, weeksOf } from './checkIns.ts'

/**
 * The names are also parts of text keys: the tooltip looks up `${period}_review`, so a new period
 * needs a text as well as a layout.
 */
export type Period = 'daily' | 'weekly' | 'monthly'

interface Told {
  /**
   * The pressed element. The tooltip is placed at it, and comparing it tells a second press on the
   * same sign from a press on another.
   */
  readonly cell: Element
  readonly date: string
  readonly status: DailyCheckInStatus
}

interface Props {
  period: Period
  items: readonly DailyCheckInItem[]
}

/** In the place of a day that the backend leaves out. */
const nothing = { date: '', status: 'none' } as const

/** A sign for each day, or for each week of a year. A press tells what it stands for. */
export function CheckInCalendar({ period, items }: Props) {
  const text = useText()
  const language = useLanguage()
  const [told, setTold] = useState<Told>()
  // Persian dates follow the Persian calendar, so months and day numbers differ from the English
  // ones and not just the words.
  const locale = language === 'fa' ? 'fa-u-ca-persian' : 'en'
  const longDay = new Intl.DateTimeFormat(locale, { weekday: 'long', month: 'long', day: 'numeric' })
  const weekday = (day: Date, length: 'long' | 'short' = 'long') => day.toLocaleDateString(locale, { weekday: length })
  const shortDay = (day: Date) =>
    `${weekday(day, 'short')}. ${day.toLocaleDateString(locale, { month: 'short', day: 'numeric' })}`

  // The name goes into the label for screen readers, the date into the tooltip. They are the same
  // unless a date is given.
  const sign = (name: string, status: DailyCheckInStatus, date = name) => (
    <CheckInIndicator
      date={name}
      status={status}
      onPress={cell => setTold(told?.cell === cell ? undefined : { cell, date, status })}
    />
  )
  // In English the tooltip gets a short form such as 'Mon. Jan 5', while the label keeps the long
  // one. In other languages undefined makes the long form stand for both.
  const signOf = (day: Date, status: DailyCheckInStatus) =>
    sign(longDay.format(day), status, language === 'en' ? shortDay(day) : undefined)
  const weekSign = (month: string, { from, to, status }: CheckInWeek) => {
    // A week from 8 to 14 reads 'January 8 - January 14'; one that starts and ends on 29 reads
    // 'January 29', not the same day twice.
    const ends = from === to ? [from] : [from, to]
    return sign(ends.map(date => `${month} ${digits(date, language)}`).join(' - '), status)
  }
  // Functions, so that just the chosen period is worked out. The daily one has seven places
  // whatever the number of items: with five, the last two get the blank day, which has a sign but
  // no name.
  const tables: Readonly<Record<Period, () => ReactNode>> = {
    daily: () => (
      <ul className={styles.days}>
        {Array.from({ length: 7 }, (_, place) => items[place] ?? nothing).map(({ date, status }, place) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a day is nothing but its place
          <li key={place} className={styles.day}>
            <span className={styles.name}>{date && weekday(dayOf(date), 'short')}</span>
            {date ? signOf(dayOf(date), status) : sign('', status)}
          </li>
        ))}
      </ul>
    ),
    // A row is a weekday and a column a week. The headings are counted from the first row, so no
    // other row may be longer, and a row takes its name from its first cell.
    weekly: () => {
      const rows = weeksOf(items)
      if (!rows.length) return null
      return (
        <Table
          corner={text('days')}
          columns={(rows[0] ?? []).map((_, week) => text('week_x', { week: week + 1 }))}
          rows={rows.map(row => ({
            name: row[0] ? weekday(row[0].day) : '',
            cells: row.map(cell => cell && signOf(cell.day, cell.status)),
          }))}
        />
      )
    },
    // Splits the months into two tables, the first six and the rest, to keep them narrow. Rows are
    // the weeks 1 to 4, and a week that a month lacks leaves its cell empty.
    monthly: () => {
      const months = monthsOf(items, language)
      return [months.slice(0, 6), months.slice(6)].map(half => (
        <Table
          key={half[0]?.name}
          corner={text('week')}
          columns={half.map(({ name }) => name)}
          rows={[0, 1, 2, 3].map(week => ({
            name: text('week_x', { week: week + 1 }),
            cells: half.map(({ name, weeks }) => weeks[week] && weekSign(name, weeks[week])),
          }))}
        />
      ))
    },
  }
  // The date as key makes a press on another day mount a new tooltip, which starts its time from
  // the beginning.
  return (
    <>
      {tables[period]()}
      {told && <CheckInTooltip key={told.date} told={told} period={period} onClose={() => setTold(undefined)} />}
    </>
  )
}

interface TableProps {
  corner: string
  columns: readonly string[]
  /**
   * Cells belong to the columns by their place, so a missing one must stay in the array as an
   * empty value. Names serve as keys and have to differ within a table.
   */
  rows: readonly { readonly name: string; readonly cells: readonly ReactNode[] }[]
}

const Table = ({ corner, columns, rows }: TableProps) => (
  <table className={styles.table}>
    <thead>
      <tr>
        <th scope="col">{corner}</th>
        {columns.map(name => (
          <th key={name} scope="col">
            {name}
          </th>
        ))}
      </tr>
    </thead>
    <tbody>
      {rows.map(({ name, cells }) => (
        <tr key={name}>
          <th scope="row">{name}</th>
          {cells.map((cell, place) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: a cell is nothing but its place
            <td key={place}>{cell}</td>
          ))}
        </tr>
      ))}
    </tbody>
  </table>
)

interface IndicatorProps {
  date: string
  status: DailyCheckInStatus
  onPress: (cell: Element) => void
}

function CheckInIndicator({ date, status, onPress }: IndicatorProps) {
  const text = useText()
  const { icon, color, text: meaning } = checkInSigns[status]
  // The sign itself is a picture, so the label says the date and the meaning in words.
  return (
    <Button
      className={styles.indicator}
      aria-label={`${date}: ${text(meaning)}`}
      onPress={({ target }) => onPress(target)}
      style={{ color }}
    >
      <CustomAssetPicture asset={icon} />
    </Button>
  )
}

/** In milliseconds. */
const patience = 3000
/**
 * Any of these closes the tooltip, apart from a press on its own sign.
 */
const ends = ['pointerdown', 'scroll', 'keydown'] as const

/** Goes by itself, with any press, and when the page scrolls. */
function CheckInTooltip({ told, period, onClose }: { told: Told; period: Period; onClose: () => void }) {
  const text = useText()
  const { icon, color, text: meaning, picture } = checkInSigns[told.status]
  // The timer calls this without an event, which counts as no press and closes. Other keys, such
  // as Escape, close it even on the sign. As an effect event it sees the latest props, although
  // the effect below runs once.
  const hide = useEffectEvent((event?: Event) => {
    // A second press on the sign closes this there: closed here first, it would open again.
    const isPress =
      event?.type === 'pointerdown' || (event instanceof KeyboardEvent && ['Enter', ' '].includes(event.key))
    const isOnSign = isPress && told.cell.contains(event.target as Node)
    if (!isOnSign) onClose()
  })
  useEffect(() => {
    const timer = setTimeout(hide, patience)
    const end = (event: Event) => hide(event)
    // Listens in the capture phase, because scroll events of inner areas do not bubble up to the
    // document.
    for (const kind of ends) document.addEventListener(kind, end, true)
    return () => {
      clearTimeout(timer)
      // Needs the same function and the same capture flag as above, or the listener would stay
      // after the tooltip is gone.
      for (const kind of ends) document.removeEventListener(kind, end, true)
    }
  }, [])
  // Non-modal, so the page behind still gets presses: the sign can close the tooltip, and another
  // sign can open its own at once.
  return (
    <AppPopover
      isOpen
      isNonModal
      triggerRef={{ current: told.cell }}
      placement="top"
      offset={12}
      className={styles.tooltip}
    >
      <OverlayArrow className={styles.arrow}>
        <svg width="24" height="10" aria-hidden="true">
          <path d="M0 0H24L12 10Z" />
        </svg>
      </OverlayArrow>
      <span className={styles.about}>
        <strong>{text(`${period}_review`)}</strong>
        <span>{told.date}</span>
      </span>
      <img src={picture} alt="" className={styles.picture} />
      <span className={styles.meaning}>
        <span className={styles.icon} style={{ color }}>
          <CustomAssetPicture asset={icon} />
        </span>
        {text(meaning)}
      </span>
    </AppPopover>
  )
}
