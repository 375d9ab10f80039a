import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { PlaybackRecovery, type RecoverablePlayer } from './PlaybackRecovery.ts'

beforeEach(() => {
  vi.useFakeTimers()
})
afterEach(() => {
  vi.useRealTimers()
})

/** A player that stands still at 40 seconds. */
function troubled(renewSource: RecoverablePlayer['renewSource'] = async () => false) {
  const place = { position: 40, quality: 'Auto', played: 40 }
  const steps: string[] = []
  const player = {
    situation: () => ({
      ...place,
      isStuck: true,
      canSkip: true,
      canRenew: true,
      fixedQualities: ['360p', '720p'],
    }),
    moveTo: (position: number, quality: string) => Object.assign(place, { position, quality }),
    skip: () => Object.assign(place, { position: 46 }),
    resume: vi.fn(),
    renewSource,
    onStep: ({ do: step }: { do: string }) => steps.push(step),
    notifyChanged: vi.fn(),
  }
  return { recovery: new PlaybackRecovery(player), place, player, steps }
}

const missing = { kind: 'network', text: 'missing', status: 404 } as const

it('goes back to its place when nothing helps, and starts anew when the viewer tries again', async () => {
  const { recovery, place, player, steps } = troubled()
  while (!recovery.failure) {
    recovery.meet(missing)
    recovery.meet(missing)
    await vi.runAllTimersAsync()
  }
  expect(steps).toEqual(['renewSource', 'retry', 'retry', 'skip', 'switchQuality', 'giveUp'])
  expect(recovery).toMatchObject({ failure: missing, state: 'failed' })
  expect(place).toMatchObject({ position: 40, quality: 'Auto' })

  player.resume.mockClear()
  recovery.retry()
  expect(player.resume).toHaveBeenCalledOnce()
  expect(recovery).toMatchObject({ failure: undefined, state: 'retrying' })
  recovery.watch({ now: 0, position: 41, played: 41, isPlaying: true })
  expect(recovery.state).toBe('recovered')
})

it('steps in after 20 seconds without progress, but not while the viewer has paused', async () => {
  const { recovery, steps } = troubled()
  const stand = (now: number, isPlaying: boolean) => recovery.watch({ now, position: 40, played: 40, isPlaying })
  stand(0, true)
  stand(100, true)
  stand(19_000, true)
  // Nobody watches a paused player: the next look comes when it plays again.
  stand(19_100, false)
  stand(60_000, true)
  stand(79_000, true)
  expect(steps).toEqual([])
  stand(80_000, true)
  expect(steps).toEqual(['retry'])
})

it('does not wait when the viewer goes elsewhere', async () => {
  const { recovery, player } = troubled()
  recovery.meet({ kind: 'network', text: 'lost' })
  await vi.advanceTimersByTimeAsync(500)
  expect(player.resume).not.toHaveBeenCalled()
  recovery.retry()
  await vi.advanceTimersByTimeAsync(0)
  expect(player.resume).toHaveBeenCalledOnce()
})

it('leaves another media alone when its step comes late', async () => {
  let renewed = (_: boolean) => {}
  const { recovery, player } = troubled(() => new Promise(resolve => (renewed = resolve)))
  recovery.meet(missing)
  await vi.runAllTimersAsync()
  recovery.reset()
  renewed(false)
  await vi.runAllTimersAsync()
  expect(player.resume).not.toHaveBeenCalled()
  expect(recovery.state).toBe('none')
})
