/*
 * Moves a faked clock through two nights and counts after each step how often learning data was
 * declared outdated, and whether the whole home page was.
 */
import { expect, it, vi } from 'vitest'
import { today } from '../blocs/app/Today.ts'
import { installTestBlocs } from '../testing/installTestBlocs.ts'
import { followNewDay } from './followNewDay.ts'
import { locator } from './locator.ts'

it('reads anew what is outdated: after two hours away, and all on another day, with a network, also over midnight', async () => {
  // Months count from 0: this is 20 March, ten in the evening.
  vi.useFakeTimers({ toFake: ['Date', 'setInterval'], now: new Date(2040, 2, 20, 22) })
  const hidden = vi.spyOn(document, 'hidden', 'get')
  const onLine = vi.spyOn(navigator, 'onLine', 'get')
  // Can run before the blocs are there: it asks for `locator()` only once something is outdated.
  followNewDay()
  installTestBlocs()
  const { learningChanges, staleSections } = locator()
  const before = learningChanges.taken
  const finds = (...expected: [day: string, changes: number, isHomeStale: boolean]) =>
    vi.waitFor(() =>
      expect([today.day, learningChanges.taken - before, staleSections.all.includes('everything')]).toEqual(expected),
    )
  const comeBackAt = (time: Date) => {
    vi.setSystemTime(time)
    for (const isHidden of [true, false]) {
      hidden.mockReturnValue(isHidden)
      document.dispatchEvent(new Event('visibilitychange'))
    }
  }
  comeBackAt(new Date(2040, 2, 20, 23, 59))
  await finds('2040-03-20', 1, false)
  comeBackAt(new Date(2040, 2, 20, 23, 59, 50))
  onLine.mockReturnValue(false)
  // The day moves on without a network, but the count waits for the connection.
  comeBackAt(new Date(2040, 2, 21, 7))
  await finds('2040-03-21', 1, false)
  onLine.mockReturnValue(true)
  dispatchEvent(new Event('online'))
  await finds('2040-03-21', 2, true)
  vi.setSystemTime(new Date(2040, 2, 21, 23, 59, 30))
  // The tick comes just after midnight. An hour earlier it is still the 21st, so the same new day
  // counts again after one o'clock.
  vi.advanceTimersByTime(60_000)
  await finds('2040-03-22', 3, true)
  // The server's clock may be an hour behind.
  vi.advanceTimersByTime(59 * 60_000)
  await finds('2040-03-22', 3, true)
  vi.advanceTimersByTime(60_000)
  await finds('2040-03-22', 4, true)
  expect(today.returns).toBe(4)
  vi.useRealTimers()
  vi.restoreAllMocks()
})
