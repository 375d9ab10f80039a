/*
 * Checks where a film goes on when the place known to the backend and the one saved on the device
 * differ, and when the tracker saves a place at all. The static methods work on the real
 * OfflineVideoProgressCache, which is emptied before each test. Trackers get a plain object as
 * controller, whose position the test moves by hand.
 */
import type { PlaydeckController } from 'playdeck/domain/PlaydeckController.ts'
import { fileMediaFromDownloadTask } from 'shared/models/FileMedia.ts'
import { Movie } from 'shared/models/Movie.ts'
import { mediaDownloadKey } from 'shared/models/mediaInfo.ts'
import { User } from 'shared/models/User.ts'
import { OfflineVideoProgressCache } from 'shared/resources/cacheProvider/OfflineVideoProgressCache.ts'
import { beforeEach, expect, it, vi } from 'vitest'
import { installTestBlocs } from '../../testing/installTestBlocs.ts'
import { OfflineVideoProgressTracker } from './OfflineVideoProgressTracker.ts'

const film = Movie.create({ id: 5, last_time: 300 })
/**
 * The same film as its download describes it, without a last_time: placeIn can then answer from
 * the device alone. Both share one key.
 */
const file = fileMediaFromDownloadTask({ mediaId: 5, type: 'movie', savedPath: '/movies/5/videos/' })
const key = mediaDownloadKey(file)
/**
 * The order matters: asking for the film notes the backend's place on the device, where the file
 * then finds it.
 */
const places = async () => [
  await OfflineVideoProgressTracker.placeIn(film),
  await OfflineVideoProgressTracker.placeIn(file),
]

const signIn = (id: string) => installTestBlocs({ user: { user: User.create({ id }) } })
beforeEach(async () => {
  signIn('7')
  await OfflineVideoProgressCache.clearAll()
})

it('goes on in a kept film where it was left, until the backend knows better', async () => {
  // Nobody hears of places in films that are not on the device.
  await OfflineVideoProgressTracker.markReported(film, 40)
  await OfflineVideoProgressCache.save(key, 40)
  expect(await places()).toEqual([300, 300])
  // The backend still says 300, the place noted before, so the later 355 from the device wins.
  await OfflineVideoProgressCache.save(key, 355)
  expect(await places()).toEqual([355, 355])
  // The backend has it, though no answer has come.
  const placeWith = (last_time: number) => OfflineVideoProgressTracker.placeIn({ ...film, last_time })
  // 355 equals the saved place and counts as arrived. 2000 is news from the backend and replaces
  // it.
  expect([await placeWith(355), await placeWith(2000)]).toEqual([355, 2000])
  // Nor has it heard of this one, until another device goes on.
  await OfflineVideoProgressCache.save(key, 120)
  // An unchanged 2000 means that 120 is still untold. 900 differs from what was noted, so it wins
  // although it is further back than 2000.
  expect([await placeWith(2000), await placeWith(900)]).toEqual([120, 900])
})

it.each([undefined, 300])(
  'follows a film over the network while it is on its way to the device, from %s',
  async last_time => {
    // Has to come before the report: the test above begins with a report without it, which counts
    // for nothing.
    await OfflineVideoProgressTracker.placeIn({ ...film, last_time })
    await OfflineVideoProgressTracker.markReported(film, 900)
    expect(await OfflineVideoProgressCache.get(key)).toBe(900)
    expect(await OfflineVideoProgressCache.unreportedOf('7')).toEqual([])
    await OfflineVideoProgressCache.save(key, 950)
    // This report is older than the 950 saved meanwhile and must not set the place back.
    await OfflineVideoProgressTracker.markReported(film, 940)
    expect(await OfflineVideoProgressCache.get(key)).toBe(950)
  },
)

it('leaves no place to the next user', async () => {
  await places()
  await OfflineVideoProgressCache.save(key, 40)
  expect((await OfflineVideoProgressCache.placesOf('7')).get(key)).toBe(40)
  expect((await OfflineVideoProgressCache.placesOf('8')).get(key)).toBeUndefined()
  signIn('8')
  // placeIn hands the key over to user 8 first, so the 40 of user 7 is gone and 0 is left.
  expect(await OfflineVideoProgressTracker.placeIn(file)).toBe(0)
})

// Columns: position at begin, place known before, where the viewer stops, place kept. A short look
// is ignored only if the film began at 0 despite an older place: 6 seconds of 5400 are too few, 40
// are enough, and so are 10 of a 20 second clip.
it.each([
  ['a look into a film that was watched further before', { position: 0, place: 1800, duration: 5400 }, 6, 1800],
  ['a film that is watched anew', { position: 0, place: 1800, duration: 5400 }, 40, 40],
  ['a clip that is watched anew', { position: 0, place: 15, duration: 20 }, 10, 10],
  ['the beginning of a new film', { position: 0, place: 0, duration: 5400 }, 6, 6],
  ['a step back to the beginning', { position: 1800, place: 1800, duration: 5400 }, 6, 6],
])('the place after %s', async (_, { position, place, duration }, left, kept) => {
  const controller = { position, duration, clock: { subscribe: vi.fn() } }
  const tracker = new OfflineVideoProgressTracker(controller as unknown as PlaydeckController)
  if (place) await OfflineVideoProgressCache.save(key, place)
  // begin compares position and place once, so the position may move only afterwards.
  tracker.begin(file, place)
  controller.position = left
  tracker.save()
  await vi.waitFor(async () => expect(await OfflineVideoProgressCache.get(key)).toBe(kept))
})

it('keeps the place every five seconds, also after the clock was set back', () => {
  vi.useFakeTimers()
  const save = vi.spyOn(OfflineVideoProgressCache, 'save')
  const subscribe = vi.fn()
  const controller = { position: 100, isPlaying: true, clock: { subscribe } }
  new OfflineVideoProgressTracker(controller as unknown as PlaydeckController).begin(file, 100)
  // Sets back the date but not performance.now, by which the tracker measures its pace.
  vi.setSystemTime(Date.now() - 3_600_000)
  for (let second = 0; second < 12; second++) {
    vi.advanceTimersByTime(1000)
    // Calls the listener that the constructor gave to the clock, once a second. Saves fall at 5
    // and 10 seconds; at 12 only two have passed since the last.
    subscribe.mock.calls[0]?.[0]()
  }
  expect(save).toHaveBeenCalledTimes(2)
  vi.useRealTimers()
})

it('leaves nothing of a deleted film', async () => {
  await places()
  await OfflineVideoProgressCache.save(key, 40)
  // Noted, saved and reported: the film has been through each way of leaving a trace before it is
  // deleted.
  await OfflineVideoProgressTracker.markReported(film, 40)
  await OfflineVideoProgressCache.delete(key)
  expect(await OfflineVideoProgressCache.placesOf('7')).toEqual(new Map())
})
