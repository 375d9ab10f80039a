/*
 * Checks when the place of a playing title is told to the backend, and when it is held back so
 * that a later place from another device survives. The tests move `player.position` by hand
 * between `begin` and `end`, and call `report`, `watchedAMinute`, `catchUp` or `playOn` as the
 * player would. What went out is read from the calls of `sendWatchProgress`, what the device
 * remembers from the marks, and `getMovie` gives the place that the backend knows. Clock and
 * timers are fake, so sleep and waiting are steps of the test.
 */
import type { PlaydeckController } from 'playdeck/domain/PlaydeckController.ts'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { Movie } from 'shared/models/Movie.ts'
import { Episode } from 'shared/models/Series.ts'
import { CallFailure } from 'shared/resources/CallFailure.ts'
import type { DataManager } from 'shared/resources/DataManager.ts'
import { beforeEach, expect, it, vi } from 'vitest'
import { locator } from '../../start/locator.ts'
import { installTestBlocs } from '../../testing/installTestBlocs.ts'
import type { VideoPlayerEventLogger } from './VideoPlayerEventLogger.ts'
import { WatchReports } from './WatchReports.ts'

const cancel = vi.fn()
/**
 * A report is a promise that can also be cancelled. The one `cancel` is shared, so its calls count
 * over the reports of a test.
 */
const answered = (answer: Promise<unknown>) => Object.assign(answer, { cancel })
const sendWatchProgress = vi.fn()
const getMovie = vi.fn()
vi.stubGlobal('navigator', { onLine: true })
Bloc.mainDataManager = { sendWatchProgress, getMovie } as unknown as DataManager
const reportException = vi.spyOn(Bloc, 'reportException').mockImplementation(() => undefined)

const film = Movie.create({ id: 101 })
const player = { position: 0, duration: 0, watchInterval: () => 60 }
const log = vi.fn()
let watch: WatchReports
beforeEach(() => {
  vi.clearAllMocks()
  vi.useFakeTimers()
  // Puts the accepting answer back, since clearing the mocks keeps an implementation that an
  // earlier test has set.
  sendWatchProgress.mockImplementation(() => answered(Promise.resolve({ status: true })))
  installTestBlocs({ connection: { mediaWatchInterval: 30 }, user: { token: 'viewer' } })
  locator().staleSections.clear()
  Object.assign(player, { position: 0, duration: 0 })
  watch = new WatchReports(player as PlaydeckController, { log } as unknown as VideoPlayerEventLogger)
})

it('tells where the viewer stands: while the film plays, when the page hides, and before the next title', async () => {
  await watch.report()
  expect(watch.lastWatchedTime).toBeUndefined()
  player.position = 95.2
  watch.begin(film)
  // Still at 95.2, where the film began: nothing was watched, so nothing is told.
  await watch.report()
  expect(sendWatchProgress).not.toHaveBeenCalled()

  player.position = 125.9
  await watch.watchedAMinute()
  player.position = 140
  vi.advanceTimersByTime(29_000)
  await watch.watchedAMinute()
  await watch.report()
  // Three calls at 140 make one report, as a place that was taken isn't told twice.
  await watch.report()
  player.position = 150
  watch.end()
  player.position = 0
  // The new title starts with nothing told, so its 3 s go out although the film before was at 150.
  watch.begin(Episode.create({ id: 7, series_id: 4 }))
  player.position = 3
  watch.end()
  expect(sendWatchProgress.mock.calls).toEqual([
    ['movie', 101, 125],
    ['movie', 101, 140],
    ['movie', 101, 150],
    ['episode', 7, 3],
  ])
  expect(log).toHaveBeenCalledWith('MediaProgress', { current_time: '125' })
})

it('makes home read anew what an accepted report changes, and only then', async () => {
  const refusals = [
    Promise.resolve({ status: false }),
    Promise.reject(new CallFailure('status', 'too many', { status: 429, text: '' })),
    Promise.reject(new CallFailure('status', 'broken', { status: 500, text: '' })),
  ]
  watch.begin(film)
  for (const refusal of refusals) {
    // Gives 1, 2 and 3, a new place for each refusal, so the mark below shows that the last
    // refused one was noted, too.
    player.position++
    sendWatchProgress.mockReturnValue(answered(refusal))
    await watch.report()
  }
  expect(locator().staleSections.all).toEqual([])
  // It goes on from there all the same.
  expect(locator().marks.of(film).last_time).toBe(3)
  // One of the three refusals is reported as an exception; the others are ordinary trouble.
  expect(reportException).toHaveBeenCalledOnce()
  sendWatchProgress.mockResolvedValue({ status: true })
  player.position++
  await watch.report()
  expect(locator().staleSections.all).toEqual(['last_activity'])
})

it.each([
  ['got no answer', () => Promise.reject(new CallFailure('connection', 'no network'))],
  ['came too often', () => Promise.reject(new CallFailure('status', 'too many', { status: 429, text: '' }))],
  ['was not taken', () => Promise.resolve({ status: false })],
])('tells a place again whose report %s', async (_, trouble) => {
  watch.begin(film)
  player.position = 95
  // The table holds functions, as a rejected promise made there would stand unhandled until its
  // test runs.
  sendWatchProgress.mockImplementationOnce(() => answered(trouble()))
  await watch.report()
  await watch.report()
  // The second report was taken, so the third has nothing left to tell.
  await watch.report()
  expect(sendWatchProgress.mock.calls).toEqual([
    ['movie', 101, 95],
    ['movie', 101, 95],
  ])
})

it('takes back a report that is still being tried when a newer one goes out', async () => {
  watch.begin(film)
  player.position = 95
  sendWatchProgress.mockReturnValueOnce(answered(new Promise(() => undefined)))
  void watch.report()
  player.position = 300
  await watch.report()
  expect(cancel).toHaveBeenCalledOnce()
  player.position = 310
  await watch.report()
  // The report of 300 was answered before 310 went out, so there was nothing to take back and the
  // count stays at one.
  expect(cancel).toHaveBeenCalledOnce()
})

it('takes back a report that a phone has slept over', async () => {
  watch.begin(film)
  player.position = 95
  sendWatchProgress.mockReturnValueOnce(answered(new Promise(() => undefined)))
  void watch.report()
  vi.advanceTimersByTime(3_600_000)
  getMovie.mockResolvedValue({ data: Movie.create({ id: 101, last_time: 3000 }) })
  await watch.catchUp()
  expect(cancel).toHaveBeenCalledOnce()
  // The backend is at 3000 by now, so the 95 that was taken back isn't sent again.
  expect(sendWatchProgress).toHaveBeenCalledOnce()
})

it.each([undefined, 'next'])('leaves no place to the next user, whose token is %s', token => {
  watch.begin(film)
  player.position = 95
  // The film began as that of `viewer`. With another token, or none, its place is neither sent nor
  // put into the marks.
  Object.assign(locator().user, { token })
  watch.end()
  expect(sendWatchProgress).not.toHaveBeenCalled()
  expect(locator().marks.of(film).last_time).toBeUndefined()
})

// The numbers fit a limit of 30 s, or of half the title where that is less: a clip of 20 s counts
// from 10 s on. Below it the earlier place, 1800 or 12, is kept.
it.each([
  ['a film', 5400, 1800, 29, 30],
  ['a clip', 20, 12, 9, 10],
])('keeps the place of %s that was only looked into from its beginning', async (_, duration, before, look, watched) => {
  locator().marks.notePlace(film, before)
  player.duration = duration
  watch.begin(film)
  player.position = look
  watch.end()
  expect(sendWatchProgress).not.toHaveBeenCalled()
  player.position = 0
  // Begins at 0 once more, so that the second look is measured from the beginning as well.
  watch.begin(film)
  player.position = watched
  watch.end()
  expect(sendWatchProgress).toHaveBeenCalledExactlyOnceWith('movie', 101, watched)
})

it('tells of a film that began without a word of the backend once the viewer is further than on any device', async () => {
  getMovie.mockRejectedValueOnce(new CallFailure('connection', 'no network'))
  getMovie.mockResolvedValue({ data: Movie.create({ id: 101, last_time: 300 }) })
  watch.begin(film, false)
  // At 120 the question fails, so it is asked again at 150 and answered with 300. 150 is held
  // back, 310 has passed 300 and is told. After that the viewer may also go back, so 200 is told.
  for (const position of [120, 150, 310, 200]) {
    player.position = position
    await watch.watchedAMinute()
    vi.advanceTimersByTime(30_000)
  }
  expect(getMovie).toHaveBeenCalledTimes(2)
  expect(sendWatchProgress.mock.calls).toEqual([
    ['movie', 101, 310],
    ['movie', 101, 200],
  ])
})

const lost = () => answered(Promise.reject(new CallFailure('connection', 'no network')))

/** The viewer was told of at 2000 s, came to 2100 s without a network, and went back to 1500 s. */
async function watchWithoutNetwork() {
  watch.begin(film)
  player.position = 2000
  await watch.report()
  // Set after the report of 2000, so that one is taken and the report of 2100 is lost.
  sendWatchProgress.mockImplementationOnce(lost)
  player.position = 2100
  await watch.report()
  player.position = 1500
  // Leaves the two reports from here out of what the tests count.
  sendWatchProgress.mockClear()
}

// A lower place may go out as long as the backend has one that came from here: 2000 was taken, and
// 2100 may have arrived without its answer. 3000 can't be from here, so 1500 is held back. Where
// the question fails, 1500 is told.
it.each([
  ['another device has come further', 3000, []],
  ['the backend still has the place from before', 2000, [['movie', 101, 1500]]],
  ['only the answer was lost', 2100, [['movie', 101, 1500]]],
  ['the backend can’t say how far the viewer is', undefined, [['movie', 101, 1500]]],
])('tells a place once the network is back, and overwrites no later one: %s', async (_, last_time, told) => {
  await watchWithoutNetwork()
  const answer = last_time ? Promise.resolve({ data: Movie.create({ id: 101, last_time }) }) : lost()
  getMovie.mockReturnValue(answer)
  await watch.catchUp()
  expect(sendWatchProgress.mock.calls).toEqual(told)
})

it('shows a film as watched once its viewer leaves its end, and asks for nothing before', async () => {
  getMovie.mockResolvedValue({ data: Movie.create({ id: 101, is_watched: true }) })
  Object.assign(player, { position: 40, duration: 100 })
  watch.begin(film)
  player.position = 50
  watch.end()
  // Runs whatever waits on a timer, so that a question asked with a delay would be seen here, too.
  await vi.runAllTimersAsync()
  expect(getMovie).not.toHaveBeenCalled()

  watch.begin(film)
  // 99 of 100 s counts as the end, 50 didn't. Leaving there has the film read anew, and its answer
  // marks it as watched.
  player.position = 99
  watch.end()
  await vi.runAllTimersAsync()
  expect(locator().marks.of(film).is_watched).toBe(true)
})

it('tells the place of a film that is left while the backend is asked for a later one', async () => {
  await watchWithoutNetwork()
  getMovie.mockReturnValue(new Promise(() => undefined))
  void watch.catchUp()
  // The question never settles, so `end` can't wait for it: the place would be lost with the film.
  watch.end()
  expect(sendWatchProgress).toHaveBeenCalledExactlyOnceWith('movie', 101, 1500)
})

it('takes nothing back where a film that stood open is touched after its viewer has gone on elsewhere', async () => {
  player.position = 2000
  watch.begin(film)
  getMovie.mockResolvedValue({ data: Movie.create({ id: 101, last_time: 3000 }) })
  await watch.catchUp()
  player.position = 2005
  // Five seconds past 2000 don't reach the 3000 that `catchUp` has heard of, so they are not told.
  watch.end()
  expect(sendWatchProgress).not.toHaveBeenCalled()
})

it.each([
  ['comes back to its viewer', (reports: WatchReports) => reports.catchUp()],
  ['plays on by itself', (reports: WatchReports) => reports.watchedAMinute()],
  ['plays again', (reports: WatchReports) => reports.playOn()],
])('takes nothing back that was watched elsewhere while the device slept: a film that %s', async (_, wake) => {
  player.position = 1800
  watch.begin(film)
  player.position = 1860
  await watch.watchedAMinute()
  expect(getMovie).not.toHaveBeenCalled()
  // Only the clock runs on in its sleep.
  vi.setSystemTime(Date.now() + 8 * 3_600_000)
  getMovie.mockResolvedValue({ data: Movie.create({ id: 101, last_time: 3000 }) })
  player.position = 1865
  // The answer has to be in before `end`, which doesn't wait for a question under way. Each way to
  // wake asks first after such a gap, hears of 3000 and holds back 1865; 1860 went out before the
  // sleep.
  await wake(watch)
  watch.end()
  expect(sendWatchProgress).toHaveBeenCalledExactlyOnceWith('movie', 101, 1860)
})
