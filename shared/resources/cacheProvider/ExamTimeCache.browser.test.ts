/*
 * Checks how much exam time is left for today, given what was stored and the daily goal, both in
 * seconds.
 */
import { CachedExamTime } from 'shared/models/CachedExamTime.ts'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { recordStore, withSafeBox } from '../../platform/deviceStores.ts'
import { ExamTimeCache } from './ExamTimeCache.ts'

// No midnight comes between storing and reading.
beforeEach(() => void vi.useFakeTimers({ toFake: ['Date'] }))
afterEach(() => void vi.useRealTimers())

// Columns: seconds left, goal, expected. With 350 left, a goal of 180 caps it to 180; 0 and -40
// both count as used up and give the whole goal again.
it.each([
  ['nothing is known of today', undefined, 600, 600],
  ['some of it is used', 350, 600, 350],
  ['it is used up', 0, 600, 600],
  ['the goal was lowered', 350, 180, 180],
  ['a lowered goal has ended the last exam', -40, 180, 180],
])('an exam lasts as long as is left of the day: %s', async (_, left, goal, expected) => {
  await ExamTimeCache.clear()
  if (left !== undefined) await ExamTimeCache.store(left)
  expect(await ExamTimeCache.effectiveExamTime(goal)).toBe(expected)
})

it('every day begins anew', async () => {
  const yesterday = CachedExamTime.create({ remainingTimeSeconds: 20, cacheDate: '2024-03-07' })
  // Written past `ExamTimeCache.store`, which can only stamp the current day.
  await withSafeBox(recordStore('examTimeCacheV2', CachedExamTime), store => store.put('cachedExamTimeV2', yesterday))
  expect(await ExamTimeCache.effectiveExamTime(300)).toBe(300)
})
