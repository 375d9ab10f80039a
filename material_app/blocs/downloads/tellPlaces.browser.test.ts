/*
 * Checks how places that were reached offline get to the backend, with the real device cache and
 * only the backend calls replaced. Each test stores places under user 7, runs `tellPlaces`, and
 * looks at what was sent and what the device keeps. The film, its key and the two mocks are
 * shared, so the mocks and the cache are emptied before each test. The user is signed in first,
 * because places are handed over to an account and asked for by its id.
 */
import type { PlaydeckController } from 'playdeck/domain/PlaydeckController.ts'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { HlsQuality } from 'shared/models/DownloaderTaskInfo.ts'
import { fileMediaFromDownloadTask } from 'shared/models/FileMedia.ts'
import { Movie } from 'shared/models/Movie.ts'
import { mediaDownloadKey } from 'shared/models/mediaInfo.ts'
import { User } from 'shared/models/User.ts'
import { OfflineVideoProgressCache } from 'shared/resources/cacheProvider/OfflineVideoProgressCache.ts'
import type { DataManager } from 'shared/resources/DataManager.ts'
import { beforeEach, expect, it, vi } from 'vitest'
import { locator } from '../../start/locator.ts'
import { installTestBlocs } from '../../testing/installTestBlocs.ts'
import { newDownload } from './newDownload.ts'
import { OfflineVideoProgressTracker } from './OfflineVideoProgressTracker.ts'
import { tellPlaces } from './tellPlaces.ts'

const task = newDownload(Movie.create({ id: 5 }), [], HlsQuality.create({ quality: '720p' }))
const film = fileMediaFromDownloadTask(task)
const key = mediaDownloadKey(film)
const getMovie = vi.fn()
const sendWatchProgress = vi.fn()
Bloc.mainDataManager = { getMovie, sendWatchProgress } as unknown as DataManager

const signIn = (id: string) => installTestBlocs({ user: { token: id, user: User.create({ id }) } })
/**
 * Without `last_time` the backend knows of no place in this film, which is not the same as 0.
 */
const answer = (last_time?: number) => ({ status: true, data: Movie.create({ id: 5, last_time }) })

beforeEach(async () => {
  vi.clearAllMocks()
  sendWatchProgress.mockResolvedValue({ status: true })
  signIn('7')
  await OfflineVideoProgressCache.clearAll()
  await OfflineVideoProgressCache.handOver(key, '7')
})

// Each row gives the stored place and the one reported before, then what the backend says, what is
// sent and what is kept. In the third row 40 is sent although the backend says 300: 300 is what
// this device reported itself, so the viewer has gone back. In the second row 87 differs from the
// reported 70, so another device was further than 75, and its place wins.
it.each([
  ['further than on any other device', [100, 76], 76, [100], 100],
  ['less far than on another device meanwhile', [75, 70], 87, [], 87],
  ['anew from the beginning', [40, 300], 300, [40], 40],
  ['for the first time', [100], undefined, [100], 100],
  ['for the first time, and further on another device', [40], 300, [], 300],
] as const)('a film that was watched without a network %s', async (_, [place, reported], told, sent, kept) => {
  if (reported) await OfflineVideoProgressCache.note(key, reported)
  await OfflineVideoProgressCache.save(key, place)
  getMovie.mockResolvedValue(answer(told))
  await tellPlaces()
  // The second round has to find nothing left to tell, or the expected calls would appear twice.
  await tellPlaces()
  expect(sendWatchProgress.mock.calls).toEqual(sent.map(seconds => ['movie', 5, seconds]))
  expect(locator().marks.of(Movie.create({ id: 5 })).last_time).toBe(kept)
  expect(await OfflineVideoProgressCache.get(key)).toBe(kept)
  expect(locator().staleSections.all).toEqual(sent.map(() => 'last_activity'))
})

it('forgets what was told of films that are no longer watched, unless they are on the device', async () => {
  const now = Date.now()
  const clock = vi.spyOn(Date, 'now')
  // The cache takes its times from `Date.now`, so the mocked clock decides how long ago a film was
  // watched.
  const watch = async (key: string, at: number, reported: number) => {
    clock.mockReturnValue(at)
    await OfflineVideoProgressCache.save(key, 90)
    await OfflineVideoProgressCache.markReported(key, reported)
  }
  const lastWeek = now - 7 * 86_400_000
  for (const each of ['movies-5', 'movies-6', 'movies-7', 'movies-8'])
    await OfflineVideoProgressCache.handOver(each, '7')
  await watch('movies-5', lastWeek, 90)
  await watch('movies-6', lastWeek, 90)
  // Reported at 80 but stopped at 90: this place is still untold and has to outlive its age.
  await watch('movies-7', lastWeek, 80)
  await watch('movies-8', now, 90)
  clock.mockRestore()
  // Only `movies-5` may go: it is told, a week old and not in the set. The set saves 6, the untold
  // place saves 7, and its recent time saves 8.
  await OfflineVideoProgressCache.forgetTold(new Set(['movies-6']))
  expect([...(await OfflineVideoProgressCache.placesOf('7')).keys()].filter(each => /\d$/.test(each))).toEqual([
    'movies-6',
    'movies-7',
    'movies-8',
  ])
})

it('keeps a place until the backend can say how far its viewer has come elsewhere', async () => {
  await OfflineVideoProgressCache.save(key, 100)
  // Without an answer there is nothing to compare the place with, so it is neither sent nor
  // dropped.
  getMovie.mockRejectedValueOnce(new Error('no answer'))
  await tellPlaces()
  expect(sendWatchProgress).not.toHaveBeenCalled()
  signIn('8')
  await tellPlaces()
  // Still the one call from before: user 8 has no places, so nothing is asked in that name.
  expect(getMovie).toHaveBeenCalledOnce()
  signIn('7')
  getMovie.mockResolvedValue(answer(0))
  await tellPlaces()
  expect(sendWatchProgress).toHaveBeenCalledExactlyOnceWith('movie', 5, 100)
})

it('tells last what was watched last', async () => {
  // The ids are not in ascending order, so an order by id would fail here.
  const films = [6, 7, 5].map(id => newDownload(Movie.create({ id }), [], HlsQuality.create({ quality: '720p' })))
  getMovie.mockImplementation(async id => ({ status: true, data: Movie.create({ id }) }))
  for (const each of films) {
    const key = mediaDownloadKey(fileMediaFromDownloadTask(each))
    await OfflineVideoProgressCache.handOver(key, '7')
    await OfflineVideoProgressCache.save(key, 100)
    // Keeps two films from being saved in the same millisecond, which would leave their order
    // open.
    await new Promise(resolve => setTimeout(resolve, 2))
  }
  await tellPlaces()
  expect(sendWatchProgress.mock.calls.map(([, id]) => id)).toEqual([6, 7, 5])
})

it('leaves a film that is open to the player', async () => {
  const controller = { position: 100, clock: { subscribe: vi.fn() } }
  const tracker = new OfflineVideoProgressTracker(controller as unknown as PlaydeckController)
  getMovie.mockResolvedValue(answer(87))
  tracker.begin(film, 100)
  tracker.save()
  // `save` gives no promise to wait for, so the cache is asked until the place is there.
  await vi.waitFor(async () => expect(await OfflineVideoProgressCache.get(key)).toBe(100))
  const told = tellPlaces()
  // Gives `tellPlaces` time to ask the backend too early, if it did not wait for the player to
  // leave the film.
  await new Promise(resolve => setTimeout(resolve, 50))
  expect(getMovie).not.toHaveBeenCalled()
  // Moves on after the last save: 110 can only be sent if the place is read once the tracker has
  // ended.
  controller.position = 110
  tracker.end()
  await told
  expect(sendWatchProgress).toHaveBeenCalledExactlyOnceWith('movie', 5, 110)
})
