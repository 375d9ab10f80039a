/*
 * Reads one calendar day with its status and date. A day without a status counts as 'none', while
 * a missing date has no fallback and stays undefined.
 */
import { dateTime, enumeration, type MemberOf } from './fields.ts'
import { type RecordOf, record } from './record.ts'

export const DailyCheckInStatus = enumeration('DailyCheckInStatus', [
  'completed',
  'ignored',
  'missed',
  'in_progress',
  'none',
  'upcoming',
  'semi_completed',
])
export type DailyCheckInStatus = MemberOf<typeof DailyCheckInStatus>

/** One day of the check-in calendar. */
export const DailyCheckInItem = record('DailyCheckInItem', { status: DailyCheckInStatus.or('none'), date: dateTime })
export type DailyCheckInItem = RecordOf<typeof DailyCheckInItem>
