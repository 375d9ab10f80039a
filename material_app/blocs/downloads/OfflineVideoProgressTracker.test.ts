import { fileMediaFromDownloadTask } from 'shared/models/FileMedia.ts'
import { Movie } from 'shared/models/Movie.ts'
import { mediaDownloadKey } from 'shared/models/mediaInfo.ts'
import { OfflineVideoProgressCache } from 'shared/resources/cacheProvider/OfflineVideoProgressCache.ts'
import { beforeEach, expect, it } from 'vitest'
import { OfflineVideoProgressTracker } from './OfflineVideoProgressTracker.ts'

const film = Movie.create({ id: 5, last_time: 300 })
const file = fileMediaFromDownloadTask({ mediaId: 5, type: 'movie', savedPath: '/movies/5/videos/' })
const places = async () => [
  await OfflineVideoProgressTracker.placeIn(film),
  await OfflineVideoProgressTracker.placeIn(file),
]

beforeEach(OfflineVideoProgressCache.clearAll)

it('goes on in a kept film where it was left, until the backend knows better', async () => {
  expect(await places()).toEqual([300, 0])
  // Nobody hears of places in films that are not on the device.
  await OfflineVideoProgressTracker.markReported(film, 40)
  await OfflineVideoProgressCache.save(mediaDownloadKey(film), 40)
  expect(await places()).toEqual([40, 40])

  await OfflineVideoProgressTracker.markReported(film, 40)
  expect(await places()).toEqual([300, 40])
  await OfflineVideoProgressCache.save(mediaDownloadKey(file), 55)
  expect(await places()).toEqual([55, 55])
})

it('leaves nothing of a deleted film', async () => {
  await OfflineVideoProgressCache.save(mediaDownloadKey(file), 40)
  await OfflineVideoProgressTracker.markReported(film, 40)
  await OfflineVideoProgressCache.delete(mediaDownloadKey(file))
  expect(await OfflineVideoProgressCache.entries()).toEqual(new Map())
})
