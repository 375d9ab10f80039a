/*
 * Runs a Downloader on a queue of one film, with the fetching, the picture and the clock replaced,
 * and looks at which end it reports. Minutes of waiting pass at once, as the fake timers also move
 * `Date.now()`.
 */
import { DownloaderTaskInfo } from 'shared/models/DownloaderTaskInfo.ts'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { Downloader } from './Downloader.ts'
import type { DownloadQueue } from './DownloadQueue.ts'
import { fetchFilm } from './fetchFilm.ts'
import { RefusedAddress } from './load.ts'

vi.mock('./fetchFilm.ts', () => ({ fetchFilm: vi.fn() }))
vi.mock('./keepPicture.ts', () => ({ keepPicture: async () => [] }))

beforeEach(() => {
  vi.useFakeTimers()
  vi.stubGlobal('navigator', { onLine: true })
  vi.stubGlobal('fetch', async () => new Response())
  vi.mocked(fetchFilm).mockReset()
})
afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

/** How the one film of the queue ends. */
async function download(change = vi.fn()): Promise<unknown> {
  let tasks = [DownloaderTaskInfo.create({ mediaId: 1, status: 'downloading' })]
  change.mockImplementation(async ({ type, task }) => {
    // Without this the film would stay 'downloading' and `work` would fetch it again without end.
    if (type === 'done' || type === 'fail') tasks = []
    // An empty list of effects would mean that the film was deleted meanwhile, and neither end
    // would be told.
    return [{ name: type, task }]
  })
  const queue = { read: async () => tasks, change, announce: vi.fn() } as unknown as DownloadQueue
  const tell = vi.fn()
  const around = { queue, onDone: () => tell('done'), onFail: () => tell('failed') }
  // Without `renew` a refused film would stop the Downloader instead of being reported as failed.
  const working = new Downloader({ ...around, renew: async task => task }).work()
  await vi.runAllTimersAsync()
  await working
  return tell.mock.lastCall?.[0]
}

it('goes on after the storage of the device has failed', async () => {
  // The rejection holds for one call; after a pause of ten seconds the film is still in the queue
  // and is brought again.
  const change = vi.fn().mockRejectedValueOnce(new Error('The disk is broken'))
  expect(await download(change)).toBe('done')
})

it.each([
  ['outlives a filter that refuses it for a minute', 60_000, 'done'],
  ['fails where it is refused for longer', 600_000, 'failed'],
])('a film %s', async (_, time, end) => {
  const filterEnds = Date.now() + time
  vi.mocked(fetchFilm).mockImplementation(async () => {
    if (Date.now() < filterEnds) throw new RefusedAddress('403')
  })
  expect(await download()).toBe(end)
})
