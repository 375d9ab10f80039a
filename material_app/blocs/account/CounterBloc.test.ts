/*
 * Drives one countdown through fake time: the clock is set back and forward, a second counter
 * starts from the same code, and a longer code restarts the first.
 */
import { afterEach, expect, it, vi } from 'vitest'
import { codeGoodFor } from '../../models/SentCode.ts'
import { CounterBloc } from './CounterBloc.ts'

afterEach(() => vi.useRealTimers())

it('follows the clock, but goes on from where it was when that is set back', () => {
  vi.useFakeTimers()
  const code = codeGoodFor(120)
  const counter = new CounterBloc(code)
  const timeAfter = (seconds: number) => {
    vi.advanceTimersByTime(seconds * 1000)
    return `${counter.minutes}:${counter.seconds}`
  }
  expect(timeAfter(2)).toBe('1:58')
  // An hour back leaves 3717 seconds at the next tick; it cuts the surplus of 3599, so 118 stays
  // on show.
  vi.setSystemTime(Date.now() - 3_600_000)
  expect(timeAfter(1)).toBe('1:58')
  const afterReload = new CounterBloc(code)
  expect(afterReload.remainingSeconds).toBe(120)
  afterReload.dispose()
  expect(timeAfter(10)).toBe('1:48')
  vi.setSystemTime(Date.now() + 30_000)
  expect(timeAfter(1)).toBe('1:17')
  counter.start(codeGoodFor(180))
  expect(timeAfter(1)).toBe('2:59')
  counter.dispose()
})
