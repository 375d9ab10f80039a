import { expect, it, vi } from 'vitest'
import { Downloader } from './Downloader.ts'
import type { DownloadQueue } from './DownloadQueue.ts'

it('works again after the storage of the device has failed', async () => {
  const read = vi.fn(async () => []).mockRejectedValueOnce(new Error('The disk is broken'))
  const downloader = new Downloader({ queue: { read } as unknown as DownloadQueue, onDone: vi.fn(), onFail: vi.fn() })
  await expect(downloader.work()).rejects.toThrow('broken')
  await downloader.work()
  expect(read).toHaveBeenCalledTimes(2)
})
