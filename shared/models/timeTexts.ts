import { daysSince } from '../utils/localDay.ts'
import { digits, type Language, type TextOf } from '../utils/texts.ts'
import { toDate } from './fields.ts'

/**
 * The year in which a title came out, for Persian readers in their calendar. A text that is no full date keeps the year
 * that it names: "2019" alone lies in two Persian years.
 */
export function releaseYearOf(date = '', language: Language): string | undefined {
  // Databases write "0000-00-00" for none.
  const [year] = /[1-9]\d{3}/.exec(date) ?? []
  const day = toDate(date.slice(0, 10))
  if (year && language === 'fa' && isValid(day)) return day.toLocaleDateString(language, { year: 'numeric' })
  return year && digits(year, language)
}

const isValid = (date: Date) => !Number.isNaN(date.getTime())

/** For the `year` of a date that is written out: only another one than ours is told, in the reader's calendar. */
export function otherYear(date: Date, language: Language): 'numeric' | undefined {
  const [year, ours] = [date, new Date()].map(day => day.toLocaleDateString(language, { year: 'numeric' }))
  return year === ours ? undefined : 'numeric'
}

/** "Today", "Yesterday", or the day and its month. */
export function relativeDayText(
  dateText = '',
  text: TextOf<'today' | 'yesterday'>,
  language: Language,
): string | undefined {
  const date = toDate(dateText)
  if (!isValid(date)) return undefined
  const days = daysSince(date)
  if (days === 0) return text('today')
  if (days === 1) return text('yesterday')
  const year = otherYear(date, language)
  return date.toLocaleDateString(language, { year, month: 'long', day: language === 'fa' ? '2-digit' : 'numeric' })
}

/** "Sunday, May 3", in Persian without the weekday. */
export function dayText(dateText = '', language: Language): string | undefined {
  const date = toDate(dateText)
  if (!isValid(date)) return undefined
  const day = { year: otherYear(date, language), day: 'numeric' } as const
  return language === 'fa'
    ? date.toLocaleDateString(language, { ...day, month: 'long' })
    : date.toLocaleDateString(language, { ...day, month: 'short', weekday: 'long' })
}

/** "Updated May 3, 2025". */
export function updatedText(dateText = '', text: TextOf<'updated_x'>, language: Language): string | undefined {
  const date = toDate(dateText)
  const day = { day: 'numeric', month: language === 'fa' ? 'long' : 'short', year: 'numeric' } as const
  return isValid(date) ? text('updated_x', { x: date.toLocaleDateString(language, day) }) : undefined
}

/** Hours and minutes with their units, each only where there are any. No line breaks between number and unit. */
function spell(seconds = 0, hourUnit: string, minuteUnit: string, language: Language): string {
  const hours = Math.floor(seconds / 3600)
  const minutes = Math.floor((seconds % 3600) / 60)
  const part = (count: number, unit: string) => (count > 0 ? `${count.toLocaleString(language)}\u00A0${unit}` : '')
  return [part(hours, hourUnit), part(minutes, minuteUnit)].filter(Boolean).join(' ')
}

/** "1 h 30 min", in Persian with whole words; empty below a minute. */
export const formatDurationText = (
  seconds: number | undefined,
  text: TextOf<'hour' | 'minutes'>,
  language: Language,
): string => spell(seconds, language === 'fa' ? text('hour') : 'h', text('minutes'), language)

/** "2 hours 1 minute", where there is room for whole words; empty below a minute. */
export function durationText(seconds = 0, language: Language): string {
  const part = (count: number, unit: 'hour' | 'minute') =>
    count > 0 && count.toLocaleString(language, { style: 'unit', unit, unitDisplay: 'long' }).replace(' ', '\u00A0')
  return [part(Math.floor(seconds / 3600), 'hour'), part(Math.floor((seconds % 3600) / 60), 'minute')]
    .filter(Boolean)
    .join(' ')
}
