import type { DailyCheckInItem, DailyCheckInStatus } from 'shared/models/DailyCheckInItem.ts'
import type { Language } from 'shared/utils/texts.ts'

type CheckIns = readonly DailyCheckInItem[]

/** The day that a check-in names, at noon: clocks change at night. */
export const dayOf = (date: string): Date => new Date(`${date.slice(0, 10)}T12:00`)

const daysAfter = (day: Date, count: number) =>
  new Date(day.getFullYear(), day.getMonth(), day.getDate() + count, day.getHours())

const keyOf = (day: Date) => day.toLocaleDateString('sv')

export interface CheckInDay {
  readonly day: Date
  readonly status: DailyCheckInStatus
}

/** Seven rows, one for each weekday from that of the first day on, with a place for each week. */
export function weeksOf(items: CheckIns): readonly (readonly (CheckInDay | undefined)[])[] {
  const dated = items.flatMap(({ date, status }) => (date ? { day: dayOf(date), status } : []))
  const [first, last] = [dated[0]?.day, dated.at(-1)?.day]
  if (!first || !last) return []
  const statuses = new Map(dated.map(({ day, status }) => [keyOf(day), status]))
  const weeks = Math.ceil((Math.round((last.getTime() - first.getTime()) / 86_400_000) + 1) / 7)
  return Array.from({ length: 7 }, (_, row) =>
    Array.from({ length: weeks }, (_, week) => {
      const day = daysAfter(first, 7 * week + row)
      return keyOf(day) > keyOf(last) ? undefined : { day, status: statuses.get(keyOf(day)) ?? 'none' }
    }),
  )
}

const persianDay = new Intl.DateTimeFormat('en-u-ca-persian-nu-latn', { month: 'numeric', day: 'numeric' })

interface Place {
  /** Both from 1. */
  readonly month: number
  readonly date: number
  /** Of four, from 0: the last one lasts until the month ends. */
  readonly week: number
}

const weekOf = (place: number): number => Math.min(3, Math.floor((place - 1) / 7))

/** English weeks begin on Monday, Persian ones with the month. */
function placeIn(day: Date, language: Language): Place {
  if (language === 'en') {
    const date = day.getDate()
    const before = (new Date(day.getFullYear(), day.getMonth(), 1).getDay() + 6) % 7
    return { month: day.getMonth() + 1, date, week: weekOf(before + date) }
  }
  const parts = persianDay.formatToParts(day)
  const part = (wanted: string) => Number(parts.find(({ type }) => type === wanted)?.value)
  return { month: part('month'), date: part('day'), week: weekOf(part('day')) }
}

/** The days of the month around this one. */
function monthAround(day: Date, language: Language): readonly Place[] {
  const { month, date } = placeIn(day, language)
  const days = Array.from({ length: 31 }, (_, index) => placeIn(daysAfter(day, index + 1 - date), language))
  return days.filter(each => each.month === month)
}

export interface CheckInWeek {
  readonly status: DailyCheckInStatus
  /** Its days in the month. */
  readonly from: number
  readonly to: number
}

export interface CheckInMonth {
  readonly name: string
  readonly weeks: readonly CheckInWeek[]
}

/** Twelve months: from January on, and in the Persian calendar from that of the first day. */
export function monthsOf(items: CheckIns, language: Language): readonly CheckInMonth[] {
  const dated = items.flatMap(({ date, status }) => (date ? [{ day: dayOf(date), status }] : []))
  const first = dated[0]?.day ?? new Date()
  const { month: firstMonth, date: firstDate } = placeIn(first, language)
  const days = dated.map(({ day, status }) => ({ day, status, ...placeIn(day, language) }))
  const start = language === 'en' ? 1 : firstMonth
  return Array.from({ length: 12 }, (_, index) => {
    const month = ((start + index - 1) % 12) + 1
    const own = days.filter(day => day.month === month)
    // A month without any check-in is the next one of this name: some day in its middle tells which.
    const middle = 15 - firstDate + Math.round(30.44 * ((month - firstMonth + 12) % 12))
    const dates = monthAround(own.at(-1)?.day ?? daysAfter(first, middle), language)
    const weeks = [0, 1, 2, 3].map(week => {
      const inWeek = dates.filter(day => day.week === week)
      return {
        status: sumOf(own.filter(day => day.week === week).map(({ status }) => status)),
        from: inWeek[0]?.date ?? 0,
        to: inWeek.at(-1)?.date ?? 0,
      }
    })
    return { name: nameOf(month, language), weeks }
  })
}

/** Every calendar has a month around these days. */
const nameOf = (month: number, language: Language) =>
  language === 'en'
    ? new Date(2024, month - 1, 15).toLocaleDateString('en', { month: 'short' })
    : new Date(2024, month + 2, 5).toLocaleDateString('fa-u-ca-persian', { month: 'long' })

/** What several days come to. */
function sumOf(statuses: readonly DailyCheckInStatus[] = []): DailyCheckInStatus {
  const [first = 'none'] = statuses
  if (statuses.includes('in_progress')) return 'in_progress'
  if (statuses.length && statuses.every(status => status === 'missed' || status === 'ignored')) return 'missed'
  return statuses.every(status => status === first) ? first : 'semi_completed'
}
