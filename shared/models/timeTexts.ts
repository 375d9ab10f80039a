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

const years = {
  fa: new Intl.DateTimeFormat('fa', { year: 'numeric' }),
  en: new Intl.DateTimeFormat('en', { year: 'numeric' }),
}

/** A day as it is written, with its year where that is another one than ours, in the reader's calendar. */
export function withOtherYear(day: string, date: Date, language: Language): string {
  const year = years[language].format(date)
  if (year === years[language].format(Date.now())) return day
  return language === 'fa' ? `${day} ${year}` : `${day}, ${year}`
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
  const day = date.toLocaleDateString(language, { month: 'long', day: language === 'fa' ? '2-digit' : 'numeric' })
  return withOtherYear(day, date, language)
}

/** "Sunday, May 3", in Persian without the weekday. */
export function dayText(dateText = '', language: Language): string | undefined {
  const date = toDate(dateText)
  if (!isValid(date)) return undefined
  const day = { day: 'numeric', month: language === 'fa' ? 'long' : 'short' } as const
  const written = date.toLocaleDateString(language, language === 'fa' ? day : { weekday: 'long', ...day })
  return withOtherYear(written, date, language)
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
