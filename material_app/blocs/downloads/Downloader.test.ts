import { DownloaderTaskInfo } from 'shared/models/DownloaderTaskInfo.ts'
import { expect, it, vi } from 'vitest'
import { Downloader } from './Downloader.ts'
import type { DownloadQueue } from './DownloadQueue.ts'

vi.mock('./fetchFilm.ts', () => ({ fetchFilm: async () => undefined }))
vi.mock('./keepPicture.ts', () => ({ keepPicture: async () => [] }))

it('goes on after the storage of the device has failed', async () => {
  vi.useFakeTimers()
  vi.stubGlobal('navigator', { onLine: true })
  let tasks = [DownloaderTaskInfo.create({ mediaId: 1, status: 'downloading' })]
  const change = vi.fn(async () => {
    tasks = []
    return [{ name: 'completed' }]
  })
  change.mockRejectedValueOnce(new Error('The disk is broken'))
  const queue = { read: async () => tasks, change } as unknown as DownloadQueue
  const onDone = vi.fn()
  const working = new Downloader({ queue, onDone, onFail: vi.fn() }).work()
  await vi.runAllTimersAsync()
  await working
  expect(onDone).toHaveBeenCalledOnce()
})
