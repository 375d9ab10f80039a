/*
 * Checks how check-ins are laid out in weeks and months, and how the days of a week add up to one
 * status. The week grid is tried in two time zones, the months in two calendars. The sum of a week
 * is reached through monthsOf, since sumOf is not exported.
 */
import { DailyCheckInItem, type DailyCheckInStatus } from 'shared/models/DailyCheckInItem.ts'
import { afterEach, expect, it, vi } from 'vitest'
import { monthsOf, weeksOf } from './checkIns.ts'

const checkIn = (date: string, status: DailyCheckInStatus) => DailyCheckInItem.create({ date, status })

// Otherwise the time zone of one case would stay for the next.
afterEach(() => vi.unstubAllEnvs())

it.each(['Europe/Berlin', 'America/Toronto'])(
  'weeks begin with the weekday of the first day, and end with the last one, in %s',
  zone => {
    vi.stubEnv('TZ', zone)
    // A Wednesday, and the Wednesday two weeks later. In between, clocks change in Europe.
    const rows = weeksOf([
      checkIn('2026-03-18T23:30:00', 'completed'),
      checkIn('2026-03-29', 'missed'),
      checkIn('2026-04-01', 'upcoming'),
    ])
    // The outer list holds weekdays, the inner ones weeks. Cells past the last day stay undefined.
    const days = rows.map(row => row.map(cell => cell && `${cell.day.getDate()} ${cell.status}`))
    // From 18 March to 1 April are 15 days with both ends, and 15 / 7 rounded up gives three
    // columns. The time 23:30 is cut off, so the first day stays the 18th.
    expect(days).toEqual([
      ['18 completed', '25 none', '1 upcoming'],
      ['19 none', '26 none', undefined],
      ['20 none', '27 none', undefined],
      ['21 none', '28 none', undefined],
      ['22 none', '29 missed', undefined],
      ['23 none', '30 none', undefined],
      ['24 none', '31 none', undefined],
    ])
    expect(weeksOf([])).toEqual([])
  },
)

it('a year begins in January, and in the Persian calendar with the first day', () => {
  // 31 August 2025 is 9 Shahrivar, 23 September is 1 Mehr. August 2025 begins on a Friday.
  const items = [checkIn('2025-08-31', 'missed'), checkIn('2025-09-23', 'completed'), checkIn('2025-08-04', 'ignored')]
  const english = monthsOf(items, 'en')
  expect(english.map(({ name }) => name).join(' ')).toBe('Jan Feb Mar Apr May Jun Jul Aug Sep Oct Nov Dec')
  const told = (months: ReturnType<typeof monthsOf>, place: number) =>
    months[place]?.weeks.map(({ from, to, status }) => `${from}–${to} ${status}`)
  // Four weekdays come before 1 August, so the 4th counts as 8 and opens the second week. The 31st
  // counts as 35, which would be a fifth week, but the fourth takes it. A lone ignored day makes
  // its week missed.
  expect(told(english, 7)).toEqual(['1–3 none', '4–10 missed', '11–17 none', '18–31 missed'])
  expect(told(english, 8)).toEqual(['1–7 none', '8–14 none', '15–21 none', '22–30 completed'])
  // February 2026 begins on a Sunday.
  expect(told(english, 1)).toEqual(['1–1 none', '2–8 none', '9–15 none', '16–28 none'])
  // The first item lies in month 6, so place 11 holds month (6 + 11 - 1) % 12 + 1 = 5.
  const persian = monthsOf(items, 'fa')
  expect([persian[0]?.name, persian[1]?.name, persian[11]?.name]).toEqual(['شهریور', 'مهر', 'مرداد'])
  // Persian weeks count from the first of the month: day 9 falls in 8–14.
  expect(told(persian, 0)).toEqual(['1–7 none', '8–14 missed', '15–21 none', '22–31 none'])
  expect(told(persian, 1)).toEqual(['1–7 completed', '8–14 none', '15–21 none', '22–30 none'])
})

it.each<[readonly DailyCheckInStatus[], DailyCheckInStatus]>([
  [['completed', 'completed'], 'completed'],
  [['completed', 'upcoming'], 'semi_completed'],
  [['missed', 'ignored'], 'missed'],
  [['ignored'], 'missed'],
  [['completed', 'in_progress', 'upcoming'], 'in_progress'],
  [['upcoming', 'upcoming'], 'upcoming'],
])('days of %s make a week of %s', (statuses, sum) => {
  const items = statuses.map((status, day) => checkIn(`2026-06-0${day + 1}`, status))
  // June 2026 begins on a Monday, so days 1 to 3 all fall in the first week.
  expect(monthsOf(items, 'en')[5]?.weeks[0]?.status).toBe(sum)
})
