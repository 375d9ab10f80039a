import { expect, it, vi } from 'vitest'
import { installTestBlocs } from '../testing/installTestBlocs.ts'
import { followNewDay } from './followNewDay.ts'
import { locator } from './locator.ts'

it('reads anew what yesterday has left, but only on another day', () => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2026, 2, 20, 22) })
  const hidden = vi.spyOn(document, 'hidden', 'get')
  followNewDay()
  installTestBlocs()
  const { learningChanges, staleSections } = locator()
  const before = learningChanges.taken
  const comeBackAt = (time: Date) => {
    vi.setSystemTime(time)
    for (const isHidden of [true, false]) {
      hidden.mockReturnValue(isHidden)
      document.dispatchEvent(new Event('visibilitychange'))
    }
    return [learningChanges.taken - before, staleSections.all]
  }
  expect(comeBackAt(new Date(2026, 2, 20, 23, 59))).toEqual([0, []])
  expect(comeBackAt(new Date(2026, 2, 21, 7))).toEqual([1, ['leitner_last_activity', 'last_activity', 'everything']])
  vi.useRealTimers()
})
