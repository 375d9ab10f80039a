import { localDay } from '../utils/localDay.ts'
import { int, text } from './fields.ts'
import { type RecordOf, record } from './record.ts'

/** The exam time that is left of a day. */
export const CachedExamTime = record('CachedExamTime', { remainingTimeSeconds: int, cacheDate: text })
export type CachedExamTime = RecordOf<typeof CachedExamTime>

/** The day's time is reckoned anew on another day, and when the daily total became less than what is left. */
export const isOutdated = ({ cacheDate, remainingTimeSeconds = 0 }: CachedExamTime, total: number, now: Date) =>
  cacheDate !== localDay(now) || total < remainingTimeSeconds
