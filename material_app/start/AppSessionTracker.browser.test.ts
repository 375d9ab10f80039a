/*
 * Runs AppSessionTracker on a fake clock and compares the AppEntered and AppExited events that
 * reach a mocked logEvent. Session storage and browser locks are the real ones, so a second
 * tracker in the same tab meets what the first has left there.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { PostHogAnalyticsEventRepository } from '../repositories/PostHogAnalyticsEventRepository.ts'
import { AppSessionTracker } from './AppSessionTracker.ts'

const minute = 60_000
const day = 24 * 60 * minute

let events: [name: string, seconds: string | undefined][]
beforeEach(() => {
  vi.useFakeTimers({ toFake: ['Date', 'setInterval', 'clearInterval'] })
  // A session that a test leaves running would otherwise be found by the next one.
  sessionStorage.clear()
  events = []
  vi.spyOn(PostHogAnalyticsEventRepository, 'logEvent').mockImplementation((...[name, about]) => {
    events.push([name, about && 'session_duration_seconds' in about ? about.session_duration_seconds : undefined])
  })
})
afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
})

it('measures the time in front, and ends a session once', () => {
  const tracker = new AppSessionTracker()
  tracker.startSession()
  tracker.startSession()
  vi.advanceTimersByTime(5 * minute)
  tracker.endSession()
  tracker.endSession()
  expect(events).toEqual([
    ['AppEntered', undefined],
    ['AppExited', '300'],
  ])
})

it('counts a crashed session up to its last sign of life, however late the next start', async () => {
  // What a tab that crashed two days ago has left behind.
  const startedAt = Date.now() - 2 * day
  sessionStorage.setItem('app_session_id', '1')
  sessionStorage.setItem('app_session_started_at_ms', String(startedAt))
  sessionStorage.setItem('app_session_paused_at_ms', String(startedAt + 3 * minute))
  await new AppSessionTracker().recover()
  // The first call has emptied the storage, so this one finds nothing to report.
  await new AppSessionTracker().recover()
  expect(events).toEqual([['AppExited', '180']])
})

it('leaves the session of a tab alone that still runs and was only copied', async () => {
  new AppSessionTracker().startSession()
  // The lock is granted a little later. Asked before that, recover would take the session for a
  // crashed one.
  await vi.waitFor(async () => expect((await navigator.locks.query()).held).not.toEqual([]))
  await new AppSessionTracker().recover()
  expect(events).toEqual([['AppEntered', undefined]])
})

it('does not count the hours in which the device slept', () => {
  const tracker = new AppSessionTracker()
  tracker.startSession()
  vi.advanceTimersByTime(2 * minute)
  // The last pulse was at 120 seconds. The next one, 30 seconds after the jump, finds a gap of
  // more than two minutes: it ends the session at 120 and starts another, which runs for the
  // remaining 30.
  vi.setSystemTime(Date.now() + day)
  vi.advanceTimersByTime(minute)
  tracker.endSession()
  expect(events).toEqual([
    ['AppEntered', undefined],
    ['AppExited', '120'],
    ['AppEntered', undefined],
    ['AppExited', '30'],
  ])
})
