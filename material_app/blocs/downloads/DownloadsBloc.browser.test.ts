import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { HlsQuality } from 'shared/models/DownloaderTaskInfo.ts'
import { Movie } from 'shared/models/Movie.ts'
import { VideoPlayerArgument } from 'shared/models/VideoPlayerArgument.ts'
import { keptFiles } from 'shared/platform/keptFiles.ts'
import { inWorkerStore } from 'shared/platform/workerStores.ts'
import { afterEach, expect, it, vi } from 'vitest'
import { productAnalytics } from '../../repositories/productAnalytics.ts'
import { DownloadQueue } from './DownloadQueue.ts'
import { DownloadsBloc } from './DownloadsBloc.ts'
import { newDownload } from './newDownload.ts'

const media = Movie.create({ id: 5, title: 'Film' })
const quality = HlsQuality.create({ quality: '720p' })
const task = newDownload(media, [quality], quality)
const master = '/downloads/movies/5/videos/720p/master.m3u8'

afterEach(() => vi.restoreAllMocks())

it('keeps a film whose files or list can not be read now', async () => {
  vi.spyOn(Bloc, 'reportException').mockImplementation(() => undefined)
  const tellUser = vi.spyOn(Bloc, 'tellUser').mockImplementation(() => undefined)
  const queue = new DownloadQueue({ onChange: () => undefined })
  await queue.change({ type: 'add', task })
  await queue.change({ type: 'done', task })
  queue.leave()
  await keptFiles.keep(master, '#EXTM3U')
  const downloads = new DownloadsBloc()
  const argument = VideoPlayerArgument.create({ media, type: 'movie' })

  vi.spyOn(Cache.prototype, 'match').mockRejectedValueOnce(new Error('the disk is worn'))
  expect(await downloads.sourceOf(argument)).toBeUndefined()
  const broken = vi.spyOn(IDBObjectStore.prototype, 'get').mockImplementation(() => {
    throw new DOMException('the disk is worn', 'UnknownError')
  })
  await downloads.clear()
  expect(tellUser).toHaveBeenCalledOnce()
  broken.mockRestore()
  expect(await keptFiles.has(master)).toBe(true)
  expect(downloads.tasks).toMatchObject([{ name: 'Film', status: 'downloaded' }])
})

it('tells the statistics once how the films ended that the service worker fetched', async () => {
  const capture = vi.fn()
  vi.spyOn(productAnalytics, 'isOn').mockReturnValue(true)
  vi.spyOn(productAnalytics, 'use').mockImplementation(use => use({ capture } as never))
  await inWorkerStore('endedDownloads', ended => ended.put('Completed', 'night'))
  await new DownloadsBloc().start()
  await vi.waitFor(() => expect(capture).toHaveBeenCalled())
  await new DownloadsBloc().start()
  const about = expect.objectContaining({ download_session_id: 'night' })
  expect(capture).toHaveBeenCalledExactlyOnceWith('DownloadSessionCompleted', about)
})
