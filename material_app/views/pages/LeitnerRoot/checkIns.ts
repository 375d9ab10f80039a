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

/** Month and day, both from 1. */
function placeIn(day: Date, language: Language): { readonly month: number; readonly date: number } {
  if (language === 'en') return { month: day.getMonth() + 1, date: day.getDate() }
  const parts = persianDay.formatToParts(day)
  const part = (wanted: string) => Number(parts.find(({ type }) => type === wanted)?.value)
  return { month: part('month'), date: part('day') }
}

export interface CheckInMonth {
  readonly name: string
  /** The last one lasts until the month ends. */
  readonly weeks: readonly DailyCheckInStatus[]
}

/** Twelve months: from January on, and in the Persian calendar from that of the first day. */
export function monthsOf(items: CheckIns, language: Language): readonly CheckInMonth[] {
  const found = new Map<string, DailyCheckInStatus[]>()
  let first: number | undefined
  for (const { date, status } of items) {
    if (!date) continue
    const day = dayOf(date)
    const { month, date: dayOfMonth } = placeIn(day, language)
    first ??= month
    // English weeks begin on Monday, Persian ones with the month.
    const before = language === 'en' ? (new Date(day.getFullYear(), day.getMonth(), 1).getDay() + 6) % 7 : 0
    const key = `${month} ${Math.min(3, Math.floor((dayOfMonth - 1 + before) / 7))}`
    found.set(key, [...(found.get(key) ?? []), status])
  }
  const start = language === 'en' ? 1 : (first ?? 1)
  return Array.from({ length: 12 }, (_, index) => {
    const month = ((start + index - 1) % 12) + 1
    return { name: nameOf(month, language), weeks: [0, 1, 2, 3].map(week => sumOf(found.get(`${month} ${week}`))) }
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
