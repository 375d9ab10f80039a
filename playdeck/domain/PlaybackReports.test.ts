/*
 * Drives `PlaybackReports.follow` with one made-up moment per second and records the seconds at
 * which `onWatchTick` is told.
 */
import { expect, it, vi } from 'vitest'
import { PlaybackReports } from './PlaybackReports.ts'
import type { PlaydeckController } from './PlaydeckController.ts'
import type { PlaybackMoment } from './PlayerBufferingTracker.ts'

it('tells that a film goes on as often as the app wants now, and not while it stands', () => {
  // Must come before the reports are built, which take their first `tickedAt` from this clock.
  vi.spyOn(performance, 'now').mockReturnValue(0)
  const player = {
    isPlaying: true,
    watchInterval: () => 60,
    callbacks: { onWatchTick: () => ticks.push(second) },
    clock: {},
    recovery: {},
  }
  const reports = new PlaybackReports(player as unknown as PlaydeckController)
  const ticks: number[] = []
  let second = 0
  const passUntil = (end: number) => {
    for (; second < end; second++) reports.follow({ now: second * 1000 + 1 } as PlaybackMoment)
  }
  passUntil(5)
  player.watchInterval = () => 10
  passUntil(30)
  player.isPlaying = false
  passUntil(60)
  // A tick takes the interval plus one second: 11001 - 0 ms, then 22001 - 11001. The next, at 33,
  // falls into the pause.
  expect(ticks).toEqual([11, 22])
})
