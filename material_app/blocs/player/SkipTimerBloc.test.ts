/*
 * Drives SkipTimerBloc with fake time and a fake player whose parts are plain blocs. Setting
 * fields on a part notifies the timer, which then works out anew whether the end is near and
 * whether it may count. The film does not move by itself: `pass` lets seconds go by for the
 * countdown, while the position changes only where a test sets it. A title change shows as a call
 * of `playNext`, one tick after the countdown has reached 0.
 */
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { PlayQueueItem } from 'shared/models/PlayQueueItem.ts'
import { CallFailure } from 'shared/resources/CallFailure.ts'
import { beforeEach, expect, it, vi } from 'vitest'
import { SkipTimerBloc } from './SkipTimerBloc.ts'
import type { VideoPlayerHelpers } from './VideoPlayerHelpers.ts'

class Part extends Bloc {
  /**
   * Advancing by 0 ms lets pending promises settle, so the answer of `queue.next` is already in
   * place when the caller goes on.
   */
  set(fields: object): Promise<unknown> {
    Object.assign(this, fields)
    this.notifyChanged()
    return vi.advanceTimersByTimeAsync(0)
  }
}

const next = PlayQueueItem.create({ id: 2, url: 'video' })
const playNext = vi.fn()
let controller: Part
let feedback: Part
let player: Part
let timer: SkipTimerBloc
beforeEach(async () => {
  vi.useFakeTimers()
  // A tick does nothing while `navigator.onLine` is false, so the countdown needs this to run at
  // all.
  vi.stubGlobal('navigator', { onLine: true })
  playNext.mockReset()
  controller = Object.assign(new Part(), { clock: new Part(), seekTo: vi.fn(), play: vi.fn() })
  feedback = new Part()
  const argument = { id: 1, enableNext: true }
  const queue = { next: async () => next }
  player = Object.assign(new Part(), { controller, actions: new Part(), feedback, queue, argument, playNext })
  timer = new SkipTimerBloc(player as unknown as VideoPlayerHelpers)
  // At 80 of 100 the film is 5 seconds short of the stretch in which the countdown starts.
  await controller.set({ duration: 100, position: 80, speed: 1, isPlaying: true })
})

const pass = (seconds: number) => vi.advanceTimersByTimeAsync(seconds * 1000)

it('counts down in the last 15 seconds while the film plays, and after its end', async () => {
  await pass(5)
  expect(timer.shownNext).toBeUndefined()
  // 85 is the first position that counts as near the end: 100 - 15.
  await controller.set({ position: 85 })
  expect([timer.shownNext, timer.seconds]).toEqual([next, 15])
  await pass(5)
  // The viewer has the slider under the finger.
  await controller.set({ isDraggingProgress: true, position: 90 })
  await pass(60)
  await controller.set({ isDraggingProgress: false, isPlaying: false })
  await pass(60)
  // Five ticks have brought 15 down to 10. Neither the minute of dragging nor the minute of pause
  // took anything off.
  expect(timer.seconds).toBe(10)
  await controller.set({ isAtEnd: true, position: 100 })
  await pass(10)
  // Ten more ticks reach 0, which hides the next title. The eleventh calls `playNext` and stops
  // the ticking, so the seconds left over call nothing again.
  expect([timer.shownNext, playNext.mock.calls.length]).toEqual([undefined, 0])
  await pass(3)
  expect(playNext).toHaveBeenCalledOnce()
})

it('never cuts the end off, at whatever speed and however often a line is heard again', async () => {
  await controller.set({ position: 85, speed: 0.5 })
  // The 15 seconds of film that are left take 30 at half speed, so the countdown is raised from 15
  // to 30.
  expect([timer.minutes, timer.seconds]).toEqual([0, 30])
  await pass(20)
  await controller.set({ position: 95 })
  expect(timer.seconds).toBe(10)
  // Ten seconds of film at speed 0.2 take 50. That is more than the 10 still counted, so it is
  // raised again, and two ticks later it shows 48.
  await controller.set({ position: 90, speed: 0.2 })
  await pass(2)
  expect([timer.minutes, timer.seconds]).toEqual([0, 48])
  await controller.set({ isAtEnd: true, position: 100 })
  await pass(48)
  expect(playNext).not.toHaveBeenCalled()
  await pass(1)
  expect(playNext).toHaveBeenCalledOnce()
})

it('does without a countdown where the player was opened without one', async () => {
  Object.assign(player, { argument: { id: 1, enableNext: true, enableTimer: false } })
  await controller.set({ position: 90, isAtEnd: true })
  await pass(60)
  expect(playNext).not.toHaveBeenCalled()
})

// Some of these hold the countdown where it is, such as a sheet or buffering. Others, such as
// repeating or going back, end it and drop the next title.
it.each([
  ['the page is hidden', () => player.set({ isSuspended: true })],
  ['the viewer is asked how it was', () => feedback.set({ isAsking: true })],
  ['a sheet is open', () => (player as unknown as { actions: Part }).actions.set({ isReading: true })],
  ['the title is to be repeated', () => controller.set({ loopSetting: true })],
  ['the film waits for data', () => controller.set({ isBuffering: true })],
  ['the viewer goes back', () => controller.set({ position: 20 })],
  ['the viewer wants it again', async () => timer.playAgain()],
])('does not go on while %s', async (_, change) => {
  await controller.set({ position: 90 })
  await pass(5)
  await change()
  // One more notification, with a field that the timer does not read, must not start it again.
  // `playAgain` needs it as well: the seek is a mock, so the position stays at 90 and the wish to
  // repeat takes effect when the timer is next notified.
  await controller.set({ bufferedEnd: 100 })
  await pass(60)
  expect(playNext).not.toHaveBeenCalled()
})

it('finds what follows also where the line is bad just then, and goes on once it is well again', async () => {
  const trouble = { kind: 'failed', failure: new CallFailure('connection', '') }
  const queue = { trouble, next: vi.fn(async () => (queue.trouble ? undefined : next)) }
  Object.assign(player, { queue })
  await controller.set({ position: 90 })
  await pass(20)
  // Asked at 0, 5 and 15 seconds, as the wait doubles from 5 to 10. The next try would come at 35.
  expect(queue.next).toHaveBeenCalledTimes(3)
  Object.assign(queue, { trouble: undefined })
  // Asks at once and cancels the retry that was pending, which is why the count ends at 4.
  timer.lookAgain()
  await pass(5)
  expect([timer.shownNext, timer.seconds]).toEqual([next, 10])
  vi.stubGlobal('navigator', { onLine: false })
  await pass(60)
  expect([timer.shownNext, timer.seconds]).toEqual([next, 10])
  vi.stubGlobal('navigator', { onLine: true })
  await pass(11)
  expect(playNext).toHaveBeenCalledOnce()
  expect(queue.next).toHaveBeenCalledTimes(4)
})

it('leads nowhere from a title that is withheld, nor from one that is seen again, until another one has played', async () => {
  await controller.set({ position: 90, needChangeIp: true })
  expect(timer.shownNext).toBeUndefined()
  await controller.set({ needChangeIp: false })
  expect(timer.shownNext).toBe(next)
  timer.playAgain()
  await controller.set({ position: 0 })
  await controller.set({ position: 90 })
  expect(timer.shownNext).toBeUndefined()
  // Another id makes the timer forget which title was to be repeated, so title 1 may lead on again
  // afterwards.
  await player.set({ argument: { id: 2, enableNext: true } })
  await player.set({ argument: { id: 1, enableNext: true } })
  expect(timer.shownNext).toBe(next)
})
