import type { Language, TextOf } from '../utils/texts.ts'
import { toDate } from './fields.ts'

/** The year of a date text, also where the rest is no date, as in "1999-??". */
export const releaseYearText = (date = ''): string => date.split('-', 1)[0] ?? ''

/** The first four digits of a date text. */
export const releaseYearOf = (date = ''): string | undefined => /\d{4}/.exec(date)?.[0]

/** The year of release, for Persian readers in their calendar. */
export function localizedReleaseYear(releaseDate = '', language: Language): string {
  const date = toDate(releaseDate)
  if (Number.isNaN(date.getTime())) return releaseYearText(releaseDate)
  return new Intl.DateTimeFormat(language, { year: 'numeric' }).format(date)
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
