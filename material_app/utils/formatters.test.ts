/*
 * Checks how phone numbers, durations, counts and dates are written for English and Persian
 * readers. The texts of a language must be loaded before anything that translates is called, so
 * such tests await loadTexts first. The relative times also need a clock that stands still.
 */
import { toDate } from 'shared/models/fields.ts'
import { formatDurationText } from 'shared/models/timeTexts.ts'
import { persianToLatinDigits } from 'shared/utils/mobileNumber.ts'
import { asRead } from 'shared/utils/texts.ts'
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { formatDateLabel, formatPhoneForDisplay, formatRelativeTime, shortCount } from './formatters.ts'
import { counted, countedInPlace, type Language, loadTexts, translate } from './texts.ts'

it('reads the digits of Persian and Arabic keyboards', () => {
  expect(persianToLatinDigits('۰۹۱۲ ٣٤٥ 67')).toBe('0912 345 67')
})

it.each(['۰۹۱۲۳۴۵۶۷۸۹', '+989123456789', '9123456789'])('groups the mobile number %s', typed => {
  // All three forms come down to 9123456789, which is cut into 912, 345 and 6789 and gets its
  // leading 0 back.
  expect(formatPhoneForDisplay(typed)).toBe('0912 345 6789')
})

// Less than a full minute gives an empty text. 3660 seconds are one hour and one minute, and each
// number is tied to its unit by a space that doesn't break.
it.each<[number | undefined, Language, string]>([
  [undefined, 'en', ''],
  [59, 'en', ''],
  [3600, 'en', '1\u00A0h'],
  [5400, 'en', '1\u00A0h 30\u00A0min'],
  [3660, 'fa', '۱\u00A0ساعت ۱\u00A0دقیقه'],
])('writes %s seconds in %s as "%s"', async (seconds, language, expected) => {
  await loadTexts(language)
  expect(formatDurationText(seconds, translate, language)).toBe(expected)
})

it.each<[number | undefined, string, string]>([
  [1, '1 season', '1 season'],
  [0, '0 seasons', '0 seasons'],
  [undefined, '', '-- seasons'],
])('counts %s seasons: "%s", or in place "%s"', async (count, expected, inPlace) => {
  await loadTexts('en')
  expect(counted(translate, 'x_seasons', count) ?? '').toBe(expected)
  // In place, an unknown count still takes up room as "--", whereas counted gives nothing to show.
  expect(asRead(countedInPlace(translate, 'x_seasons', count))).toBe(inPlace)
})

it('writes a day of either calendar', () => {
  // Months count from 0, so this is 5 January.
  const day = new Date(2024, 0, 5)
  expect(formatDateLabel(day, 'en')).toBe('2024 Jan 5')
  expect(formatDateLabel(day, 'fa')).toBe('۱۵ دی ۱۴۰۲')
  const none = toDate('0000-00-00')
  expect([formatDateLabel(none, 'en'), formatDateLabel(none, 'fa')]).toEqual(['', ''])
})

it('shortens large counts', () => {
  // The rest is cut off, not rounded: 999,999 stays 999K and doesn't become 1000K. Below a
  // thousand the number itself comes back, not a text.
  expect([0, 999, 1999, 999_999, 2_000_000].map(shortCount)).toEqual([0, 999, '1K', '999K', '2M'])
})

describe('how long ago', () => {
  // Noon decides the cases below: 25 hours back is 11:00 yesterday, while 37 hours back is 23:00
  // two days ago, though both are one full day and some hours.
  const now = new Date(2024, 6, 20, 12, 0)
  beforeEach(() => void vi.useFakeTimers({ now }))
  afterEach(() => void vi.useRealTimers())

  const minute = 60_000
  const hour = 60 * minute
  it.each<[string, number, Language, string]>([
    ['half a minute', minute / 2, 'en', 'Just now'],
    ['59 minutes', 59 * minute, 'en', '59 minutes ago'],
    ['an hour', hour, 'en', '1 hour ago'],
    ['23 hours', 23 * hour, 'fa', '۲۳ ساعت پیش'],
    ['25 hours', 25 * hour, 'en', 'Yesterday'],
    ['37 hours, on the day before yesterday', 37 * hour, 'en', 'Thu Jul 18 23:00'],
    ['48 hours', 48 * hour, 'en', 'Thu Jul 18 12:00'],
    ['48 hours, in Persian', 48 * hour, 'fa', 'پنجشنبه ۲۸ تیر'],
    ['a year', 366 * 24 * hour, 'en', 'Jul 20, 2023'],
    ['a year, in Persian', 366 * 24 * hour, 'fa', '۲۹ تیر ۱۴۰۲'],
    ['a clock that runs behind', -3 * hour, 'en', 'Just now'],
  ])('%s', async (_, ago, language, expected) => {
    await loadTexts(language)
    // The year takes 366 days because 29 February 2024 lies in between. Three hours ahead gives
    // hours = -3 and minutes = -180; neither is above 0, so it reads "Just now".
    expect(formatRelativeTime(new Date(now.getTime() - ago), language)).toBe(expected)
  })
})
