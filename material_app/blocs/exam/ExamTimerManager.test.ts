/*
 * Runs the countdown on fake timers that are set up anew for each test, so time passes only where
 * a test advances it.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { ExamTimerManager } from './ExamTimerManager.ts'

const ended = vi.fn()
let timer: ExamTimerManager
beforeEach(() => {
  vi.useFakeTimers()
  ended.mockClear()
  timer = new ExamTimerManager(ended)
})
afterEach(() => vi.useRealTimers())

// Without a total `start` does nothing, and a second `start` adds no second ticker: 60 seconds
// leave 1 of 61.
it('counts down to the end, once, and rests when asked to', () => {
  timer.start()
  timer.reset(61)
  timer.start()
  timer.start()
  vi.advanceTimersByTime(60_000)
  expect([timer.remaining, ended.mock.calls.length]).toEqual([1, 0])
  timer.pause()
  vi.advanceTimersByTime(5000)
  expect(timer.remaining).toBe(1)
  timer.start()
  vi.advanceTimersByTime(5000)
  expect([timer.remaining, timer.elapsed, timer.usedShare, ended.mock.calls.length]).toEqual([0, 61, 1, 1])
})

// With 100 of 300 seconds used, a goal of 180 leaves 80. A goal of 60 leaves 0, and the next tick
// reports the end.
it.each([
  ['raised', 600, 500, false],
  ['lowered', 180, 80, false],
  ['lowered below the time that is used', 60, 0, true],
])('goes on from the time used when the daily goal is %s', (_, goal, remaining, isOver) => {
  timer.reset(300)
  timer.start()
  vi.advanceTimersByTime(100_000)
  timer.setTotal(goal)
  expect(timer.remaining).toBe(remaining)
  vi.advanceTimersByTime(1000)
  expect(ended).toHaveBeenCalledTimes(isOver ? 1 : 0)
})
