/*
 * Takes a film through opening, showing, pausing and leaving, and checks where it goes on and what
 * the backend is told. A place comes in from the marks, the cache on the device or the answer of
 * `getMovie`, and shows in `controller.position`; it goes out through `sendWatchProgress` and, for
 * a reload, `keepExtra`. The order matters: `open` finds the place and expects the title,
 * `showPicture` begins it, and what follows reports from there. The tests share one controller and
 * one set of mocks, so these are put back before each test.
 */
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { moment } from 'shared/blocs/bloc/moment.ts'
import { Movie } from 'shared/models/Movie.ts'
import { VideoPlayerArgument } from 'shared/models/VideoPlayerArgument.ts'
import { CallFailure } from 'shared/resources/CallFailure.ts'
import { OfflineVideoProgressCache } from 'shared/resources/cacheProvider/OfflineVideoProgressCache.ts'
import type { DataManager } from 'shared/resources/DataManager.ts'
import { beforeEach, expect, it, vi } from 'vitest'
import { installPageStack } from '../../router/navigation.ts'
import type { PageStack } from '../../router/PageStack.ts'
import { locator } from '../../start/locator.ts'
import { installTestBlocs } from '../../testing/installTestBlocs.ts'
import { ViewerPlace } from './ViewerPlace.ts'

const film = Movie.create({ id: 101, last_time: 300 })
const getMovie = vi.fn()
const sendWatchProgress = vi.fn((..._: unknown[]) => Promise.resolve({ status: true }))
Bloc.mainDataManager = { getMovie, sendWatchProgress } as unknown as DataManager
vi.stubGlobal('navigator', { onLine: true })
const keepExtra = vi.fn()
// Must stand before a `ViewerPlace` is made, whose `address` is read from the top page at once.
// The `x` is the part that `keepForReload` replaces with the key of the film.
installPageStack({ top: { address: '/home/videoPlayer/x' }, keepExtra } as unknown as PageStack)
Bloc.pageOnScreen = () => 'player'

const controller = {
  position: 300,
  isChangingSource: true,
  isPlaying: false,
  // In seconds: `pause` waits 30 × 1000 ms before it tells the place.
  watchInterval: () => 30,
  clock: { subscribe: vi.fn() },
  seekTo: (position: number) => {
    controller.position = position
  },
}
beforeEach(async () => {
  await OfflineVideoProgressCache.clearAll()
  // Forgets the calls but not the implementations: an answer given to `getMovie` lasts into the
  // next test.
  vi.clearAllMocks()
  vi.useFakeTimers()
  Object.assign(controller, { position: 300, isChangingSource: true })
  installTestBlocs({ connection: {}, user: { token: 'viewer' } })
})

const opened = { isKept: false, isFirst: true, goesOn: true }

/**
 * Does what the player does up to the first picture. The controller has to stand at the found
 * place before `expect`, as a later answer moves it only if it is still there.
 */
async function open(argument: Partial<VideoPlayerArgument> = {}) {
  const { media = film } = argument
  const player = { controller, argument: { type: 'movie', ...argument, media }, events: { log: vi.fn() } }
  const place = new ViewerPlace(player as never)
  const earlier = await place.findEarlier(media, opened)
  controller.position = earlier.seconds
  place.expect(earlier)
  return place
}

const come = { status: true, data: { ...film, last_time: 2400 } }

/** Another device has come to 40 minutes since this one has heard of the film. */
function watchElsewhere(answer = Promise.resolve(come)) {
  // The mark is made first and then ages by five minutes, which is enough for the place to count
  // as outdated and be asked for.
  locator().marks.noteAnswer([film], moment())
  vi.advanceTimersByTime(5 * 60_000)
  getMovie.mockReturnValue(answer)
}

/**
 * From here on a late answer no longer moves the film: `followLatest` seeks only while the source
 * is changing.
 */
const showPicture = (place: ViewerPlace) => {
  controller.isChangingSource = false
  place.begin()
}

it('goes on where the viewer has stopped on another device', async () => {
  watchElsewhere()
  const place = await open()
  await vi.waitFor(() => expect(controller.position).toBe(2400))
  showPicture(place)
  controller.position = 2390
  // 2390 lies before the 2400 of the other device, yet it is told: the film had been moved to 2400
  // before it began, so the viewer went back knowingly.
  place.end()
  expect(sendWatchProgress).toHaveBeenCalledExactlyOnceWith('movie', 101, 2390)
})

it.each([
  ['on another device since', 2400, 2400],
  ['on this phone, though the backend has not heard of it', 300, 330],
])('goes on where the viewer has stopped %s, once the phone has dropped the page', async (_, last_time, position) => {
  const place = await open()
  showPicture(place)
  controller.position = 330
  place.save()
  const argument = VideoPlayerArgument.fromJson(keepExtra.mock.lastCall?.[1])
  await vi.advanceTimersByTimeAsync(5 * 60_000)
  // New blocs lose the marks, as a dropped page does. What is left of 330 is in the kept argument
  // and on the device.
  installTestBlocs({ connection: {}, user: { token: 'viewer' } })
  getMovie.mockResolvedValue({ status: true, data: { ...film, last_time } })
  Object.assign(controller, { isChangingSource: true })
  await open(argument)
  await vi.advanceTimersByTimeAsync(0)
  expect(controller.position).toBe(position)
})

it.each([
  ['where it was left without a network', 300, 330],
  ['where another device has come since', 2400, 2400],
])('goes on %s, once its page was read again', async (_, last_time, position) => {
  sendWatchProgress.mockRejectedValueOnce(new CallFailure('connection', 'no network'))
  const place = await open()
  showPicture(place)
  controller.position = 330
  place.end()
  await vi.advanceTimersByTimeAsync(0)
  // The lost report left 330 in the marks. An answer of 300 is what the backend had before and
  // doesn't replace it, while 2400 does.
  locator().marks.noteAnswer([{ ...film, last_time }], moment())
  showPicture(await open())
  expect(controller.position).toBe(position)
})

it('asks where the viewer has stopped, though the clock was set back since the page was kept', async () => {
  getMovie.mockResolvedValue(come)
  // A place kept an hour ahead of the clock is noted as of `longAgo`, so it is outdated and asked
  // for. With its own time it would look fresh.
  await open({ placeKeptAt: Date.now() + 3_600_000 })
  await vi.advanceTimersByTimeAsync(0)
  expect(controller.position).toBe(2400)
})

it('stays where it is once the film shows, and takes nothing back that was watched elsewhere', async () => {
  let answer = (_: typeof come) => {}
  watchElsewhere(
    new Promise(resolve => {
      // The executor runs at once, so `answer` can already settle the promise when the film is
      // opened.
      answer = resolve
    }),
  )
  const place = await open()
  showPicture(place)
  controller.position = 330
  place.save()
  answer(come)
  await vi.advanceTimersByTimeAsync(0)
  expect(controller.position).toBe(330)
  place.save()
  // Neither 330 before the answer nor 330 after it is told, as 2400 is further on. 2500 has passed
  // it.
  expect(sendWatchProgress).not.toHaveBeenCalled()
  controller.position = 2500
  place.save()
  expect(sendWatchProgress).toHaveBeenCalledExactlyOnceWith('movie', 101, 2500)
})

it.each([
  ['was told just now', () => locator().marks.noteAnswer([film], moment())],
  [
    'was reported from here',
    () => {
      watchElsewhere()
      // Makes the outdated place fresh again, so the waiting answer of 2400 isn't fetched.
      locator().marks.notePlace(film, 300)
    },
  ],
  ['is that of a page which was loaded anew', () => undefined],
])('asks nobody for a place that %s', async (_, tell) => {
  tell()
  const place = await open({ placeKeptAt: Date.now() })
  showPicture(place)
  controller.position = 330
  place.end()
  expect(getMovie).not.toHaveBeenCalled()
  expect(sendWatchProgress).toHaveBeenCalledExactlyOnceWith('movie', 101, 330)
})

it('tells its place as before where the backend can’t say another one', async () => {
  watchElsewhere(Promise.reject(new Error('broken')))
  const place = await open()
  // Lets the failed question settle before the film begins. The place then stays at 300 and counts
  // as told, so 330 goes out without a second question.
  await vi.advanceTimersByTimeAsync(0)
  expect(getMovie).toHaveBeenCalledOnce()
  showPicture(place)
  controller.position = 330
  place.end()
  expect(sendWatchProgress).toHaveBeenCalledExactlyOnceWith('movie', 101, 330)
})

it('goes on where a film was left while the backend was out of reach, also after the app was closed', async () => {
  getMovie.mockResolvedValue({ status: true, data: film })
  const place = await open()
  showPicture(place)
  controller.position = 2400
  sendWatchProgress.mockRejectedValueOnce(new CallFailure('connection', 'lost'))
  place.end()
  await vi.advanceTimersByTimeAsync(0)
  // The marks are gone with the old blocs, so 2400 can't come from them: `findEarlier` reads it
  // from the device.
  installTestBlocs({ connection: {}, user: { token: 'viewer' } })
  await open()
  expect(controller.position).toBe(2400)
})

it('tells where a film was paused, and nothing more when it is left long after', async () => {
  getMovie.mockResolvedValue({ status: true, data: film })
  const place = await open()
  showPicture(place)
  controller.position = 330
  place.pause()
  await vi.advanceTimersByTimeAsync(30_000)
  expect(sendWatchProgress).toHaveBeenCalledExactlyOnceWith('movie', 101, 330)
  await vi.advanceTimersByTimeAsync(3_600_000)
  place.end()
  // The hour brings no new place: 330 was told by the timer of `pause`, and `end` doesn't repeat
  // it.
  expect(sendWatchProgress).toHaveBeenCalledOnce()
})
