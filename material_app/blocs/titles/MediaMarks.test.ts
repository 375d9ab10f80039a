/*
 * Drives `MediaMarks` against a data manager that records each call by name and arguments and
 * leaves it open until the test answers it. That makes the order of calls visible, along with what
 * the marks show between a tap and its answer. `sent` is the shared state: a test taps, lets
 * pending promises run by advancing the fake clock by nothing, answers `sent[0]`, and then looks
 * at what followed. The test with two tabs is the exception, with real timers and calls that
 * answer themselves.
 */
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { moment } from 'shared/blocs/bloc/moment.ts'
import { LastActivityItem } from 'shared/models/LastActivityItem.ts'
import { Movie } from 'shared/models/Movie.ts'
import { Episode, Series } from 'shared/models/Series.ts'
import { StreamChannel } from 'shared/models/StreamChannel.ts'
import { StreamVideo } from 'shared/models/StreamVideo.ts'
import { CallFailure } from 'shared/resources/CallFailure.ts'
import type { DataManager } from 'shared/resources/DataManager.ts'
import { beforeEach, expect, it, vi } from 'vitest'
import { installTestBlocs } from '../../testing/installTestBlocs.ts'
import { type Mark, MediaMarks } from './MediaMarks.ts'

/**
 * Shared by the tests and not changed by them. `of` gives back this same object while no mark
 * differs, so `toBe(film)` means that nothing is left of a tap.
 */
const film = Movie.create({ id: 12, title: 'The Night Train', is_bookmarked: false })
/**
 * The spy lives as long as the module, so its calls are cleared before each test. Otherwise the
 * counts of messages would add up from test to test.
 */
const tellUser = vi.spyOn(Bloc, 'tellUser').mockImplementation(() => undefined)
vi.spyOn(Bloc, 'reportException').mockImplementation(() => undefined)

/** Every call that was sent, by its name and arguments, with the way to answer it. */
let sent: { name: string; answer(answer: object | Error): Promise<void> }[]
const namesSent = () => sent.map(({ name }) => name)

beforeEach(() => {
  sent = []
  tellUser.mockClear()
  // Takes the name first and the arguments later, as the proxy below knows only the name when a
  // method is read. `toggleBookmark('movie', 12)` is recorded as `toggleBookmark movie 12`.
  const call =
    (name: string) =>
    (...args: unknown[]) =>
      new Promise((resolve, reject) => {
        const answer = async (answer: object | Error) => {
          if (answer instanceof Error) reject(answer)
          else resolve(answer)
          // Lets the marks react before the caller goes on: a call that follows from this answer
          // is then already in `sent`.
          await vi.advanceTimersByTimeAsync(0)
        }
        sent.push({ name: [name, ...args].join(' '), answer })
      })
  installTestBlocs()
  // Needed before each test, since one of them goes back to real timers.
  vi.useFakeTimers()
  Bloc.mainDataManager = new Proxy({}, { get: (_, name: string) => call(name) }) as DataManager
})

/**
 * After a timeout nobody knows whether the backend has flipped the mark, so it has to be read
 * again.
 */
const lost = new CallFailure('timeout', 'timeout_error_text')
const offline = new CallFailure('connection', 'no way out')
const done = { status: true }

// Each call only flips, so three taps need three calls: false becomes true, false and true again.
it('sends three quick taps one after another, and shows each of them at once', async () => {
  const marks = new MediaMarks()
  const shown = []
  for (let tap = 0; tap < 3; tap++) {
    void marks.toggle(film, 'is_bookmarked')
    shown.push(marks.of(film).is_bookmarked)
  }
  expect(shown).toEqual([true, false, true])
  for (const count of [1, 2, 3]) {
    await vi.advanceTimersByTimeAsync(0)
    // With `count` at 2, one call is answered and the second is out, but the third must still
    // wait.
    expect(namesSent()).toEqual(Array(count).fill('toggleBookmark movie 12'))
    await sent[count - 1]?.answer(done)
  }
  expect(marks.of(film).is_bookmarked).toBe(true)
  expect(sent).toHaveLength(3)
})

it('goes back when the backend says no, and sends nothing that was to follow', async () => {
  const marks = new MediaMarks()
  for (let tap = 0; tap < 3; tap++) void marks.toggle(film, 'is_watched')
  await vi.advanceTimersByTimeAsync(0)
  // A refusal is an answer that arrives with a false status, not a rejected promise. The first tap
  // is undone and the two waiting ones are dropped, so one call is all that was sent.
  await sent[0]?.answer({ status: false, message: 'Not today' })
  expect(marks.of(film)).toBe(film)
  expect(namesSent()).toEqual(['toggleMovieWatched 12'])
  expect(tellUser).toHaveBeenCalledWith(expect.objectContaining({ message: 'Not today' }))
})

it('shows in other tabs what was changed in this one, where the next tap then takes it back', async () => {
  vi.useRealTimers()
  // Two instances stand for two tabs. The second has made no call when it shows the mark, so it
  // can only have heard of it from the first.
  const [here, there] = [new MediaMarks(), new MediaMarks()]
  Bloc.mainDataManager = { toggleBookmark: async () => done } as never
  await here.toggle(film, 'is_bookmarked')
  await vi.waitFor(() => expect(there.of(film).is_bookmarked).toBe(true))
  // `toggle` turns round what `of` shows. Had this tab still shown false, it would have aimed for
  // true while the call took the mark away.
  await there.toggle(film, 'is_bookmarked')
  await vi.waitFor(() => expect(here.of(film).is_bookmarked).toBe(false))
})

it('looks how it is after a lost answer', async () => {
  const marks = new MediaMarks()
  void marks.toggle(film, 'is_bookmarked')
  await vi.advanceTimersByTimeAsync(0)
  await sent[0]?.answer(lost)
  // The reading finds the mark set as the user wanted it, so no second flip may follow: it would
  // take the mark away.
  await sent[1]?.answer({ ...done, data: { ...film, is_bookmarked: true } })
  expect(namesSent()).toEqual(['toggleBookmark movie 12', 'getMovie 12'])
  expect(marks.of(film).is_bookmarked).toBe(true)
})

it('says once, after it has looked, that a mark was not set', async () => {
  const marks = new MediaMarks()
  void marks.toggle(film, 'is_bookmarked')
  await vi.advanceTimersByTimeAsync(0)
  await sent[0]?.answer(lost)
  expect(tellUser).not.toHaveBeenCalled()
  await sent[1]?.answer(offline)
  // The reading failed as well, but the user hears of the first failure, the one of the tap.
  expect(tellUser).toHaveBeenCalledExactlyOnceWith({ kind: 'failed', failure: lost })
  expect(marks.of(film)).toBe(film)

  // Nothing is sent as long as nobody knows how it is.
  void marks.toggle(film, 'is_bookmarked')
  await vi.advanceTimersByTimeAsync(0)
  // The third call is a reading, not a flip. As it fails too, the tap ends there with its own
  // failure.
  await sent[2]?.answer(offline)
  expect(namesSent()).toEqual(['toggleBookmark movie 12', 'getMovie 12', 'getMovie 12'])
  expect(tellUser).toHaveBeenLastCalledWith({ kind: 'failed', failure: offline })
})

it.each([0, 5])('says at once that there is no network, %s minutes after a mark was told', async minutes => {
  const marks = new MediaMarks()
  marks.noteAnswer([film], moment())
  await later(minutes)
  vi.stubGlobal('navigator', { onLine: false })
  void marks.toggle(film, 'is_bookmarked')
  await vi.advanceTimersByTimeAsync(0)
  // Answers whatever was sent, if anything was. The test only demands that no reading was tried
  // and that the user is told once.
  await sent[0]?.answer(new CallFailure('connection', 'no way out'))
  // Stands before the expectations, so that a failing one doesn't leave the later tests offline.
  vi.unstubAllGlobals()
  expect(tellUser).toHaveBeenCalledOnce()
  expect(namesSent()).not.toContain('getMovie 12')
  expect(marks.of(film).is_bookmarked).toBe(false)
})

/**
 * The test above can use it although it is defined here, because its callback runs only after the
 * whole module was evaluated.
 */
const later = (minutes: number) => vi.advanceTimersByTimeAsync(minutes * 60_000)

// The third value is what the backend says when it is read. Is it true already, the reading is
// enough. Is it false, the flip follows. For the first row it plays no part, as the mark is fresh
// and flipped without a reading.
it.each([
  ['is told now', 0, true, ['toggleBookmark movie 12']],
  ['was told long ago, and another device has set it since', 5, true, ['getMovie 12']],
  ['was told long ago and stands as it did', 5, false, ['getMovie 12', 'toggleBookmark movie 12']],
  ['was told before the clock was set back, and long ago', 5, true, ['getMovie 12'], 60],
])('a mark that %s shows as the user wants it', async (_, minutes, is_bookmarked, calls, setBack = 0) => {
  const marks = new MediaMarks()
  marks.noteAnswer([film], moment())
  // By the wall clock the mark would be 5 - 60 = -55 minutes old in the last row, and so seem
  // fresh. It must count as outdated all the same.
  vi.setSystemTime(Date.now() - setBack * 60_000)
  await later(minutes)
  void marks.toggle(film, 'is_bookmarked')
  await vi.advanceTimersByTimeAsync(0)
  await sent[0]?.answer({ ...done, data: { ...film, is_bookmarked } })
  await sent[1]?.answer(done)
  expect(marks.of(film).is_bookmarked).toBe(true)
  expect(namesSent()).toEqual(calls)
})

// Without a `series_id`, `readAnew` has nothing to ask for and gives undefined. The old mark must
// not block the tap then.
it('sets a mark of a title to which no way is known as before', async () => {
  const marks = new MediaMarks()
  const lonely = Episode.create({ id: 7, is_bookmarked: false })
  marks.noteAnswer([lonely], moment())
  await later(5)
  void marks.toggle(lonely, 'is_bookmarked')
  await vi.advanceTimersByTimeAsync(0)
  expect(namesSent()).toEqual(['toggleBookmark episode 7'])
})

it.each([
  [Series.create({ id: 3 }), 'toggleSeriesSubscription 3', { subscribe: undefined }, true],
  [StreamChannel.create({ id: 3 }), 'toggleChannelSubscription 3', { subscribe: true }, true],
  // Another device had subscribed already, so that this tap took it back.
  [StreamChannel.create({ id: 3 }), 'toggleChannelSubscription 3', { subscribe: false }, false],
])('waits with a subscription: %#', async (media, call, data, isSubscribed) => {
  const marks = new MediaMarks()
  void marks.toggle(media, 'is_subscribed')
  await vi.advanceTimersByTimeAsync(0)
  // While the call is open the media looks as before, and only `isToggling` tells that something
  // is under way.
  expect([marks.of(media), marks.isToggling(media), ...namesSent()]).toEqual([media, true, call])
  await sent[0]?.answer({ ...done, data })
  // Answers a second call, should one follow, with the same state as the first. An answer without
  // `subscribe` counts as what was meant.
  await sent[1]?.answer({ ...done, data: { ...media, is_subscribed: data.subscribe } })
  expect([marks.of(media).is_subscribed, marks.isToggling(media)]).toEqual([isSubscribed, false])
})

/**
 * Three different ids, so that swapped arguments would show in the recorded name.
 */
const episode = Episode.create({ id: 7, series_id: 3, season_id: 2 })
const video = StreamVideo.create({ id: 7, channel_id: 3, playlist_id: 2 })

// Rows with calls name the flip first and then the reading. A missing playlist is sent as 0, and a
// row without calls is a mark that can't be flipped.
it.each<[string, Parameters<MediaMarks['toggle']>[0], Mark, string[]]>([
  ['an episode', episode, 'is_watched', ['toggleEpisodeWatched 3 2 7', 'getSeries 3 asc 2 7']],
  ['an episode', episode, 'is_bookmarked', ['toggleBookmark episode 7', 'getSeries 3 asc 2 7']],
  ['a video', video, 'is_watched', ['toggleStreamVideoWatched 3 2 7', 'getStreamVideo 3 2 7']],
  [
    'a video without a playlist',
    StreamVideo.create({ id: 7, channel_id: 3 }),
    'is_watched',
    ['toggleStreamVideoWatched 3 0 7', 'getStreamVideo 3 0 7'],
  ],
  ['a series', Series.create({ id: 3 }), 'is_watched', []],
])('asks for %s as the backend knows it: %#', async (_, media, mark, calls) => {
  const marks = new MediaMarks()
  expect(marks.canToggle(media, mark)).toBe(calls.length > 0)
  void marks.toggle(media, mark)
  await vi.advanceTimersByTimeAsync(0)
  // A lost answer brings on the reading, so one tap shows both calls.
  await sent[0]?.answer(lost)
  expect(namesSent()).toEqual(calls)
})

it('knows a media again in whatever shape it comes', async () => {
  const marks = new MediaMarks()
  // Says it is a series but carries the id of an episode, 7, next to its `series_id`. It has to be
  // found as that episode, whose place comes nested in the series below: 50 replaces 5.
  const card = { type: 'series', id: 7, series_id: 3, duration: 100, last_time: 5 } as const
  marks.noteAnswer([Series.create({ id: 3, featured_episode: { ...episode, last_time: 50 } })], moment())
  expect(marks.of(card)).toEqual({ ...card, last_time: 50 })
  // The video has the number 7 too, but its key begins with another kind, so the place of the
  // episode doesn't reach it.
  expect(marks.of(video)).toBe(video)
})

it('never takes what is of another kind for the film with its number', () => {
  const marks = new MediaMarks()
  marks.notePlace(film, 40)
  // Shares the number 12 with the film. A key made of the number alone would let this item touch
  // the 40 seconds noted above.
  const box = LastActivityItem.fromJson({ id: 12, type: 'user', last_time: null })
  marks.noteAnswer([box], moment())
  expect([marks.of(film).last_time, marks.of(box)]).toEqual([40, box])
})
