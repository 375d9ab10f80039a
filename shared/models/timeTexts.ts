import { daysSince } from '../utils/localDay.ts'
import { digits, type Language, type TextOf } from '../utils/texts.ts'
import { toDate } from './fields.ts'

/** The year that a card or a line shows: the first four digits of a date text. */
export function releaseYearOf(date = '', language: Language): string | undefined {
  const [year] = /\d{4}/.exec(date) ?? []
  return year && digits(year, language)
}

/**
 * The year that the head of a page shows, for Persian readers in their calendar. A text that is no full date keeps the
 * year that it names: "2019" alone lies in two Persian years.
 */
export function localizedReleaseYear(date = '', language: Language): string {
  const day = toDate(date.slice(0, 10))
  return language === 'fa' && isValid(day)
    ? day.toLocaleDateString(language, { year: 'numeric' })
    : digits(date.split('-', 1)[0] ?? '', language)
}

const isValid = (date: Date) => !Number.isNaN(date.getTime())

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
  return date.toLocaleDateString(language, { month: 'long', day: language === 'fa' ? '2-digit' : 'numeric' })
}

/** "Sunday, May 3", in Persian without the weekday. */
export function dayText(dateText = '', language: Language): string | undefined {
  const date = toDate(dateText)
  const day = { day: 'numeric', month: language === 'fa' ? 'long' : 'short' } as const
  return isValid(date)
    ? date.toLocaleDateString(language, language === 'fa' ? day : { weekday: 'long', ...day })
    : undefined
}

/** "Updated May 3, 2025". */
export function updatedText(dateText = '', text: TextOf<'updated_x'>, language: Language): string | undefined {
  const date = toDate(dateText)
  const day = { day: 'numeric', month: language === 'fa' ? 'long' : 'short', year: 'numeric' } as const
  return isValid(date) ? text('updated_x', { x: date.toLocaleDateString(language, day) }) : undefined
}

/** Hours and minutes with their units, each only where there are any. */
function spell(seconds = 0, hourUnit: string, minuteUnit: string, language: Language): string {
  const hours = Math.floor(seconds / 3600)
  const minutes = Math.floor((seconds % 3600) / 60)
  const part = (count: number, unit: string) => (count > 0 ? count.toLocaleString(language) + unit : '')
  return [part(hours, hourUnit), part(minutes, minuteUnit)].filter(Boolean).join(' ')
}

/** "1h 30min", in Persian with whole words; empty below a minute. */
export const formatDurationText = (
  seconds: number | undefined,
  text: TextOf<'hour' | 'minutes'>,
  language: Language,
): string =>
  language === 'fa'
    ? spell(seconds, ` ${text('hour')}`, ` ${text('minutes')}`, language)
    : spell(seconds, 'h', text('minutes'), language)

/** "1 h 30 min". Below 60 the number counts minutes, as some answers do. */
export function formatDurationLabel(
  duration: number | undefined,
  text: TextOf<'hour' | 'minutes'>,
  language: Language,
): string | undefined {
  if (!duration || duration < 0) return undefined
  const seconds = duration < 60 ? duration * 60 : duration
  const label = language === 'fa' ? formatDurationText(seconds, text, language) : spell(seconds, ' h', ' min', language)
  return label || undefined
}

/** "2 hours 1 minutes" in whole words. */
export const durationText = (
  seconds: number | undefined,
  text: TextOf<'hour' | 'hours' | 'minutes'>,
  language: Language,
): string => spell(seconds, ` ${text((seconds ?? 0) < 7200 ? 'hour' : 'hours')}`, ` ${text('minutes')}`, language)

/** "1h:5m", "2h" or "50m"; empty below a minute. */
export function shortDurationLabel(seconds = 0): string {
  const hours = Math.floor(seconds / 3600)
  const minutes = Math.floor((seconds % 3600) / 60)
  return [hours > 0 && `${hours}h`, minutes > 0 && `${minutes}m`].filter(Boolean).join(':')
}
