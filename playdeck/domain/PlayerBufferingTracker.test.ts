/*
 * Drives the tracker with a clock that the tests move by hand, and compares the reports that come
 * out. Before each test a fresh tracker sees playback at 0 ms, and the clock then stands at 10 000
 * ms. The helper for stalls moves that shared clock on, so the stalls of one test follow each
 * other and their order matters.
 */
import { beforeEach, expect, it } from 'vitest'
import { PlayerBufferingTracker, type StallReport } from './PlayerBufferingTracker.ts'

const labels = { quality: '720p', mediaName: 'The night train', mediaUrl: '/night.m3u8', recoveryState: 'none' }
const moment = {
  position: 37.5,
  duration: 100,
  bufferedAhead: 0.25,
  isPlaying: true,
  isBuffering: false,
  isStarving: false,
  suppressed: false,
}

const waiting = { isBuffering: true, isStarving: true }

let tracker: PlayerBufferingTracker
let now: number
beforeEach(() => {
  tracker = new PlayerBufferingTracker()
  now = 0
  // This pass starts the 3000 ms of grace. Without it playback would count as just begun at the
  // first stall, which would then be ignored.
  tracker.update({ ...moment, now }, labels)
  now = 10_000
})

/** Playback waits so long at this moment, then goes on. */
function stall(length: number, changes: Partial<typeof moment> = {}): StallReport | undefined {
  tracker.update({ ...moment, ...changes, ...waiting, now }, labels)
  now += length / 2
  // The viewer pauses, which brings no data.
  const paused = { ...waiting, isPlaying: false, isBuffering: false }
  expect(tracker.update({ ...moment, ...changes, ...paused, now }, labels)).toBeUndefined()
  now += length / 2
  return tracker.update({ ...moment, ...changes, now }, labels)
}

it('reports a long stall, and counts the short ones before it', () => {
  expect(stall(1200)).toBeUndefined()
  expect(stall(2000)).toEqual({
    reason: 'resumed',
    stall_duration_ms: '2000',
    position_seconds: '37',
    position_bucket: '30-40s',
    position_percent_bucket: '30-40%',
    resume_position_seconds: '37',
    buffered_ahead_ms: '250',
    media_duration_seconds: '100',
    quality: '720p',
    media_name: 'The night train',
    media_url: '/night.m3u8',
    stall_count_in_session: '2',
    total_stall_ms_in_session: '3200',
    network_available: 'true',
    recovery_state: 'TsErrorRecoveryState.none',
  })
  expect(stall(2000, { duration: 0 })?.position_percent_bucket).toBe('unknown')
  // 100 percent would open a bucket of 100-110, so the upper end is cut to 100.
  expect(stall(2000, { position: 100 })?.position_percent_bucket).toBe('100-100%')
})

it('expects waiting after a start, after a seek and while a source changes', () => {
  expect(stall(5000, { suppressed: true })).toBeUndefined()
  // The wait begins 1000 ms after the seek, within the grace; its 1900 ms would otherwise be long
  // enough for a report.
  tracker.markSeek(now - 1000)
  expect(stall(1900)).toBeUndefined()
  tracker.reset()
  expect(stall(1900)).toBeUndefined()
})

it('reports at most 20 stalls of a media, and the one that the viewer does not wait out', () => {
  const reports = Array.from({ length: 22 }, () => stall(2000)).filter(Boolean)
  expect(reports).toHaveLength(20)
  tracker.reset({ resetSessionTotals: true })
  // After the reset the grace starts anew here, and the 4000 ms that follow outlast it.
  tracker.update({ ...moment, now }, labels)
  now += 4000
  tracker.update({ ...moment, ...waiting, now }, labels)
  const report = tracker.finishOnDispose({ ...moment, now: now + 2000 }, labels)
  expect(report).toMatchObject({ reason: 'disposed_during_stall', stall_count_in_session: '1' })
})
