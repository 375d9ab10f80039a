/*
 * Drives PlaybackRecovery with a made-up player and checks which steps it takes and where the film
 * ends up. Trouble reaches it in two ways: meet() tells it of an error, while watch() shows it the
 * film once a second and leaves it to notice a standstill. The steps are read from what onStep was
 * told, the effects from the shared place and from counts of calls. The timers are fake, so an
 * hour passes at once and a delayed step comes only when a test moves the clock.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import type { PlaybackTrouble } from './nextStep.ts'
import { PlaybackRecovery, type RecoverablePlayer } from './PlaybackRecovery.ts'

beforeEach(() => {
  vi.useFakeTimers()
})
afterEach(() => {
  vi.useRealTimers()
})

/** A player that stands still at 40 seconds. */
function troubled(renewSource: RecoverablePlayer['renewSource'] = async () => false) {
  // The one state of the film: moveTo and skip write to it, situation() reports it, and the tests
  // both change and read it.
  const place = { position: 40, quality: 'Auto', played: 40, isStuck: true, received: 0 }
  const steps: string[] = []
  const player = {
    situation: () => ({
      ...place,
      canSkip: true,
      hasNetwork: true,
      canRenew: true,
      fixedQualities: ['360p', '720p'],
    }),
    // The only way here by which the quality changes, apart from a test that sets it.
    moveTo: (position: number, quality: string) => Object.assign(place, { position, quality }),
    skip: () => Object.assign(place, { position: 46 }),
    placeOfNext: vi.fn<RecoverablePlayer['placeOfNext']>(async () => undefined),
    resume: vi.fn(),
    renewSource,
    isSeen: vi.fn(() => true),
    onNetworkBack: vi.fn(),
    onStep: ({ do: step }: { do: string }) => steps.push(step),
    notifyChanged: vi.fn(),
  }
  const recovery = new PlaybackRecovery(player)
  let now = 0
  /** Lets so many seconds pass, with so much data arriving in each. */
  const pass = async (seconds: number, { isPlaying = true, bytes = 0, played = 0 } = {}) => {
    // The clock given to watch() and the fake timers move on together, a second each. In other
    // waits only the timers move.
    for (let i = 0; i < seconds; i++) {
      now += 1000
      place.played += played
      place.position += played
      received += bytes
      recovery.watch({ now, position: place.position, played: place.played, isPlaying, received })
      await vi.advanceTimersByTimeAsync(1000)
    }
  }
  // What watch() is told has arrived. It is separate from place.received, which situation()
  // reports.
  let received = 0
  return { recovery, place, player, steps, pass }
}

const missing = { kind: 'network', text: 'missing', status: 404 } as const

it('goes back to its place when nothing helps, and starts anew when the viewer tries again', async () => {
  const { recovery, place, player, steps } = troubled()
  // The same trouble comes twice in each round, before a timer can run, and must still lead to the
  // one list of steps below.
  while (!recovery.failure) {
    recovery.meet(missing)
    recovery.meet(missing)
    await vi.runAllTimersAsync()
  }
  expect(steps).toEqual(['renewSource', 'retry', 'retry', 'skip', 'switchQuality', 'tryNext', 'giveUp'])
  expect(recovery).toMatchObject({ failure: missing, state: 'failed' })
  // A skip leads to 46 and a switch leaves "Auto", so giving up has to put both back.
  expect(place).toMatchObject({ position: 40, quality: 'Auto' })

  player.resume.mockClear()
  recovery.retry()
  expect(player.resume).toHaveBeenCalledOnce()
  expect(recovery).toMatchObject({ failure: undefined, state: 'retrying' })
  // One second further than 40 is enough to count as recovered.
  recovery.watch({ now: 0, position: 41, played: 41, isPlaying: true, received: 0 })
  expect(recovery.state).toBe('recovered')
})

it('waits for a weak line as long as anything arrives, and never skips for want of data', async () => {
  const { recovery, steps, pass } = troubled()
  // Five minutes without a second of play bring no step, because 100 bytes arrive in each second.
  await pass(300, { bytes: 100 })
  await pass(19)
  // Nobody watches a paused player: the next look comes when it plays again.
  await pass(60, { isPlaying: false })
  // The 19 silent seconds before the pause are not added to these 20, or a step would have come by
  // now. The next second brings it.
  await pass(20)
  expect(steps).toEqual([])
  await pass(1)
  expect(steps).toEqual(['retry'])
  await pass(120)
  // There is no skip among the steps: without data, another place would not help.
  expect(steps).toEqual(['retry', 'retry', 'switchQuality', 'tryNext', 'giveUp'])
  expect(recovery.failure).toBeDefined()
})

it('skips film that does not play although it is there', async () => {
  const { place, steps, pass } = troubled()
  // The data are there, so the same standstill now leads to a skip after a single retry.
  place.isStuck = false
  await pass(45)
  expect(steps).toEqual(['retry', 'skip'])
})

it.each([
  ['returns to "Auto" when the network is well again', 'network', undefined, 'Auto'],
  ['keeps what the viewer has chosen meanwhile', 'network', '720p', '720p'],
  ['keeps the quality that the device can decode', 'decoding', undefined, '360p'],
] as const)('%s', async (_, kind, chosen, quality) => {
  const { recovery, place, pass } = troubled()
  // At most three rounds lead to the lower quality. The loop stops at the first change, so that no
  // further step follows it.
  for (let i = 0; i < 3; i++) {
    recovery.meet({ kind, text: '' })
    await vi.advanceTimersByTimeAsync(2000)
    if (place.quality !== 'Auto') break
  }
  await pass(9, { played: 1 })
  expect(place.quality).toBe('360p')
  // Slipped in after 9 seconds of good play, while the return to "Auto" is still to come; 2
  // seconds later it has been decided. Without a choice the quality stays as it is.
  place.quality = chosen ?? place.quality
  await pass(2, { played: 1 })
  expect(place.quality).toBe(quality)
})

it('has a way out of each kind of trouble, whatever came before', async () => {
  const { recovery, steps } = troubled()
  for (const kind of ['network', 'network', 'decoding', 'decoding'] as const) {
    recovery.meet({ kind, text: '' })
    await vi.advanceTimersByTimeAsync(2000)
  }
  // The two retries for the network do not use up the one for decoding, whose second trouble then
  // switches the quality.
  expect(steps).toEqual(['retry', 'retry', 'retry', 'switchQuality'])
})

/**
 * Repeats a trouble until the recovery fails, with 4 seconds in each round for steps that wait.
 * The calls of resume are cleared at the end, so a test counts only what comes after the failure.
 */
const giveUp = async ({ recovery, player }: ReturnType<typeof troubled>, trouble: PlaybackTrouble) => {
  while (!recovery.failure) {
    recovery.meet(trouble)
    await vi.advanceTimersByTimeAsync(4000)
  }
  player.resume.mockClear()
}

it.each<[string, PlaybackTrouble, boolean]>([
  ['a lost line', { kind: 'network', text: 'lost' }, true],
  ['what a filter forbids', { kind: 'network', text: 'forbidden', status: 403 }, true],
  ['what the server does not have', missing, false],
  ['what can’t be decoded', { kind: 'decoding', text: 'broken' }, false],
])('after %s, asks again by itself while somebody looks: %o', async (_, trouble, asks) => {
  const film = troubled(async () => true)
  const { recovery, player, place, steps } = film
  await giveUp(film, trouble)
  const taken = steps.length
  // For an hour nobody looks, and nothing may be asked of the line in that time.
  player.isSeen.mockReturnValue(false)
  await vi.advanceTimersByTimeAsync(3_600_000)
  expect(player.resume).not.toHaveBeenCalled()
  player.isSeen.mockReturnValue(true)
  recovery.lookAgain()
  // Moving the clock by 0 lets promises and timers that are due at once run, and nothing later.
  await vi.advanceTimersByTimeAsync(0)
  expect(player.resume).toHaveBeenCalledTimes(Number(asks))
  // What arrives slowly, and not all the time, is left to it.
  for (let i = 0; i < 5; i++) {
    // Data come in the first, third and fifth of these spans of 10 seconds. The silent ones
    // between them must not set off a second request.
    if (i % 2 === 0) place.received += 1000
    await vi.advanceTimersByTimeAsync(10_000)
  }
  expect(player.resume).toHaveBeenCalledTimes(Number(asks))
  // The viewer reads what is wrong all the time, and misses nothing of the film.
  recovery.meet(trouble)
  // Trouble during the silent asking changes nothing: the same failure is shown, no step is added
  // and the film stays at 40.
  expect([recovery.failure, steps.length, place.position]).toEqual([trouble, taken, 40])
  // Nobody asks for ever.
  await vi.advanceTimersByTimeAsync(24 * 3_600_000)
  expect(vi.getTimerCount()).toBe(0)

  // The place has its data again although nothing plays. That ends a failure of the line, but not
  // one that asking cannot mend.
  place.isStuck = false
  recovery.watch({ now: 0, position: 40, played: 40, isPlaying: false, received: 0 })
  expect(recovery.failure).toBe(asks ? undefined : trouble)
  expect(player.onNetworkBack).toHaveBeenCalledTimes(Number(asks))
})

it('asks no more for a film that has been left', async () => {
  const film = troubled()
  await giveUp(film, { kind: 'network', text: 'lost' })
  film.recovery.reset()
  // The calls were cleared when it gave up, so one seen now would come from a timer that outlived
  // the reset.
  await vi.runAllTimersAsync()
  expect(film.player.resume).not.toHaveBeenCalled()
})

it('renews an address that the line of a new VPN refuses, until it has another one', async () => {
  const renewSource = vi.fn(async () => false)
  const film = troubled(renewSource)
  await giveUp(film, { kind: 'network', text: 'lost' })
  const refuse = async () => {
    film.recovery.meet({ kind: 'network', text: 'forbidden', status: 403 })
    await vi.advanceTimersByTimeAsync(10_000)
  }
  await refuse()
  // The first renewal brought nothing, so the second refusal asks again. This time there is
  // another address, and the third refusal asks no more: two calls in all.
  renewSource.mockResolvedValue(true)
  await refuse()
  await refuse()
  expect(renewSource).toHaveBeenCalledTimes(2)
  expect(film.recovery.failure).toBeDefined()
  // Once more for a viewer who comes back, without a pause.
  film.player.resume.mockClear()
  film.recovery.lookAgain()
  await vi.advanceTimersByTimeAsync(0)
  film.recovery.meet({ kind: 'network', text: 'forbidden', status: 403 })
  await vi.advanceTimersByTimeAsync(0)
  expect(renewSource).toHaveBeenCalledTimes(3)
  film.recovery.lookAgain()
  await vi.advanceTimersByTimeAsync(0)
  expect(film.player.resume).toHaveBeenCalledTimes(2)
})

it('asks a dead line seldom while nobody plays what is loaded, and at once when that has been played', async () => {
  const { recovery, place, player, pass } = troubled()
  place.isStuck = false
  // The line is dead: each request fails before resume has even returned.
  player.resume.mockImplementation(() => recovery.meet({ kind: 'network', text: 'lost' }))
  recovery.meet({ kind: 'network', text: 'lost' })
  await pass(3600, { isPlaying: false })
  // Fewer than 20 in 3600 seconds means more than three minutes between two requests on average.
  expect(player.resume.mock.calls.length).toBeLessThan(20)
  // Takes away the failing answer as well as the count, so the next request is left standing.
  player.resume.mockReset()
  place.isStuck = true
  await pass(1)
  expect(player.resume).toHaveBeenCalledOnce()
})

it('does not wait when the viewer goes elsewhere', async () => {
  const { recovery, player } = troubled()
  recovery.meet({ kind: 'network', text: 'lost' })
  await vi.advanceTimersByTimeAsync(500)
  // The first retry is still waiting half a second after the trouble; the viewer's own retry below
  // cuts that wait short.
  expect(player.resume).not.toHaveBeenCalled()
  recovery.retry()
  await vi.advanceTimersByTimeAsync(0)
  expect(player.resume).toHaveBeenCalledOnce()
})

it('leaves another media alone when its step comes late', async () => {
  // Holds the renewal open, so that the test can end it after the reset.
  let renewed = (_: boolean) => {}
  const { recovery, player } = troubled(() => new Promise(resolve => (renewed = resolve)))
  recovery.meet(missing)
  await vi.runAllTimersAsync()
  recovery.reset()
  // In the first test a renewal that brings nothing is followed by a retry. Here that retry would
  // disturb the media that came next.
  renewed(false)
  await vi.runAllTimersAsync()
  expect(player.resume).not.toHaveBeenCalled()
  expect(recovery.state).toBe('none')
})

it('goes past what always breaks off once more of the film has come, and nowhere when the viewer has left', async () => {
  const { recovery, place, player, steps } = troubled()
  let bringNext = (_: number) => {}
  player.placeOfNext.mockImplementation(() => new Promise(resolve => (bringNext = resolve)))
  const breakOff = async () => {
    // The second use starts anew, because the last step is a skip by then.
    while (steps.at(-1) !== 'tryNext') {
      recovery.meet({ kind: 'network', text: 'broke off' })
      await vi.runAllTimersAsync()
    }
  }
  await breakOff()
  // While the next segment is on its way the film keeps its place.
  expect(place.position).toBe(40)
  bringNext(48)
  await vi.runAllTimersAsync()
  expect(steps.slice(-2)).toEqual(['tryNext', 'skip'])
  // 48 is the place that was brought, not the 46 of the player's own skip. The lower quality,
  // chosen before tryNext, is kept.
  expect(place).toMatchObject({ position: 48, quality: '360p' })

  recovery.retry()
  await breakOff()
  player.resume.mockClear()
  // The viewer goes elsewhere while the next segment is still being fetched. Its late arrival must
  // not pull the film from 7 to 54.
  place.position = 7
  recovery.retry()
  bringNext(54)
  await vi.runAllTimersAsync()
  expect(place.position).toBe(7)
  // The one call belongs to the viewer's retry; the late segment adds none.
  expect(player.resume).toHaveBeenCalledOnce()
})
