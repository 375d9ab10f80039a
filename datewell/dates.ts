import { CalendarDate, GregorianCalendar, PersianCalendar, parseDate, toCalendar } from '@internationalized/date'

/** The first and the last day that can be chosen. */
export type Range = readonly [first: CalendarDate, last: CalendarDate]

const calendars = { fa: new PersianCalendar(), en: new GregorianCalendar() }

/** What a picker shows and takes, as it is written in the calendar of its language. */
export const fromText = (date: string, isPersian: boolean): CalendarDate =>
  toCalendar(parseDate(date), isPersian ? calendars.fa : calendars.en)

/** Dates outside are those of no time zone: year, month and day, as in 2024-03-19. */
export const toText = (date: CalendarDate): string => toCalendar(date, calendars.en).toString()

export const within = (date: CalendarDate, [first, last]: Range): CalendarDate =>
  date.compare(first) < 0 ? first : date.compare(last) > 0 ? last : date

export const yearsIn = ([first, last]: Range): readonly number[] =>
  Array.from({ length: last.year - first.year + 1 }, (_, index) => first.year + index)

const monthCount = 12

/** Whether a month of the year that shows has a day to choose. */
export function hasDays(month: number, shown: CalendarDate, [first, last]: Range): boolean {
  if (month < 1 || month > monthCount) return false
  const start = shown.set({ month, day: 1 })
  return start.compare(last) <= 0 && start.set({ day: 31 }).compare(first) >= 0
}

/** Western digits in both languages. */
export const localeOf = (isPersian: boolean): string =>
  isPersian ? 'fa-IR-u-ca-persian-nu-latn' : 'en-US-u-ca-gregory-nu-latn'

const format = (date: CalendarDate, isPersian: boolean, options: Intl.DateTimeFormatOptions): string =>
  new Intl.DateTimeFormat(localeOf(isPersian), { ...options, timeZone: 'UTC' }).format(date.toDate('UTC'))

/** For those who hear it. */
export const spoken = (date: CalendarDate, isPersian: boolean): string =>
  isPersian
    ? `${format(date, isPersian, { weekday: 'long' })} ${date.day} ${format(date, isPersian, { month: 'long' })} ${date.year}`
    : format(date, isPersian, { dateStyle: 'full' })

export const monthNames = (isPersian: boolean): readonly string[] =>
  Array.from({ length: monthCount }, (_, month) =>
    format(
      new CalendarDate(isPersian ? calendars.fa : calendars.en, isPersian ? 1403 : 2024, month + 1, 10),
      isPersian,
      {
        month: 'long',
      },
    ),
  )
