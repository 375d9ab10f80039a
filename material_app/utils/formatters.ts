import { withOtherYear } from 'shared/models/timeTexts.ts'
import { daysSince } from 'shared/utils/localDay.ts'
import { normalizeMobileNumber } from 'shared/utils/mobileNumber.ts'
import { type Language, translate } from './texts.ts'

/** An Iranian mobile number in groups, however it was typed: 0912 123 4567. */
export const formatPhoneForDisplay = (typed: string): string =>
  normalizeMobileNumber(typed).replace(/^(\d{3})(\d{3})(\d+)$/, '0$1 $2 $3')

const persianWeekdays = ['یکشنبه', 'دوشنبه', 'سه‌شنبه', 'چهارشنبه', 'پنجشنبه', 'جمعه', 'شنبه']

/** How long ago something happened; from the day before yesterday on, its date. */
export function formatRelativeTime(date: Date | undefined, language: Language, showInHourFormat = true): string {
  if (!date) return ''
  const minutes = Math.trunc((Date.now() - date.getTime()) / 60_000)
  const hours = Math.trunc(minutes / 60)
  if (Math.abs(hours) >= 24) {
    if (daysSince(date) === 1) return translate('yesterday')
    return language === 'fa' ? persianDate(date) : englishDate(date, showInHourFormat)
  }
  if (hours > 0) return translate('x_hours_ago', { x: hours, count: hours })
  // A clock that runs behind the server's puts new things into the future.
  return minutes > 0 ? translate('x_minutes_ago', { x: minutes, count: minutes }) : translate('just_now')
}

/** A day of the reader's calendar: 2024 Jan 5, for Persian readers with the year last. */
export function formatDateLabel(date: Date | undefined, language: Language): string {
  if (!date || Number.isNaN(date.getTime())) return ''
  if (language === 'fa')
    return date.toLocaleDateString('fa-u-ca-persian', { day: 'numeric', month: 'long', year: 'numeric' })
  const part = (options: Intl.DateTimeFormatOptions) =>
    new Intl.DateTimeFormat(`${language}-u-ca-gregory`, options).formatToParts(date).find(({ type }) => type in options)
      ?.value
  return [part({ year: 'numeric' }), part({ month: 'short' }), part({ day: 'numeric' })].join(' ')
}

/** Counts over a thousand lose their end: 1999 is 1K. */
export function shortCount(count: number): string | number {
  if (count < 1000) return count
  return count < 1_000_000 ? `${Math.floor(count / 1000)}K` : `${Math.floor(count / 1_000_000)}M`
}

const dayAndMonth = new Intl.DateTimeFormat('fa-u-ca-persian', { day: 'numeric', month: 'long' })

/** Beside a year, weekday and time would need a second line. */
function persianDate(date: Date): string {
  const day = dayAndMonth.format(date)
  const written = withOtherYear(day, date, 'fa')
  return written === day ? `${persianWeekdays[date.getDay()]} ${day}` : written
}

function englishDate(date: Date, withTime: boolean): string {
  const part = (options: Intl.DateTimeFormatOptions) => date.toLocaleString('en', options)
  const day = `${part({ month: 'short' })} ${date.getDate()}`
  const written = withOtherYear(day, date, 'en')
  if (written !== day) return written
  const time = withTime ? ` ${part({ hour: '2-digit', minute: '2-digit', hourCycle: 'h23' })}` : ''
  return `${part({ weekday: 'short' })} ${day}${time}`
}
