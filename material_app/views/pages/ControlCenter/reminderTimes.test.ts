/*
 * Checks how reminder times are read, written back and matched to a moment of the day.
 */
import { expect, it } from 'vitest'
import { formatReminderTime, momentOf, parseReminderTime, timeAt } from './reminderTimes.ts'

// 25:99 comes to 1599 minutes, beyond the 1440 of a day. "soon" gives NaN, which is not below 1440
// either, so both are refused.
it.each([
  ['7:05', '07:05'],
  ['23:55:00', '23:55'],
  ['', undefined],
  ['25:99', undefined],
  ['soon', undefined],
])('reads the time %j', (text, written) => {
  const time = parseReminderTime(text)
  expect(time === undefined ? undefined : formatReminderTime(time)).toBe(written)
})

// 0:30 is 1290 minutes from 22:00 on the same day but only 150 across midnight, which makes in_bed
// the nearest.
it.each([
  [timeAt(7, 0), 'just_woke_up'],
  [timeAt(12, 0), 'around_lunch'],
  [timeAt(0, 30), 'in_bed'],
])('finds the moment of the day for %i minutes after midnight', (time, moment) => expect(momentOf(time)).toBe(moment))
