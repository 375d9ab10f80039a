/*
 * Puts DownloadsBloc to work on the browser's own Cache and IndexedDB, while spies answer for the
 * network, the statistics and the error reports. Several blocs in one page act as several tabs:
 * each has its own queue and downloader, and they meet in what the device has stored. A usual test
 * adds a task, waits for the status that the queue shows, then looks at the kept files, the
 * remembered places or the messages. As add settles before the film has arrived, these waits go
 * through vi.waitFor.
 */
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { HlsQuality } from 'shared/models/DownloaderTaskInfo.ts'
import { Movie } from 'shared/models/Movie.ts'
import { mediaDownloadKey } from 'shared/models/mediaInfo.ts'
import { User } from 'shared/models/User.ts'
import { VideoPlayerArgument } from 'shared/models/VideoPlayerArgument.ts'
import { keptFiles } from 'shared/platform/keptFiles.ts'
import { inWorkerStore } from 'shared/platform/workerStores.ts'
import { OfflineVideoProgressCache } from 'shared/resources/cacheProvider/OfflineVideoProgressCache.ts'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { productAnalytics } from '../../repositories/productAnalytics.ts'
import { locator } from '../../start/locator.ts'
import { installTestBlocs } from '../../testing/installTestBlocs.ts'
import { DownloadQueue } from './DownloadQueue.ts'
import { DownloadsBloc } from './DownloadsBloc.ts'
import { newDownload } from './newDownload.ts'

const media = Movie.create({ id: 5, title: 'Film' })
const quality = HlsQuality.create({ quality: '720p' })
const task = newDownload(media, [quality], quality)
/**
 * Has to agree with the id 5 and the 720p of the task above, or the kept file would not belong to
 * it.
 */
const master = '/downloads/movies/5/videos/720p/master.m3u8'

/**
 * A cast for the type checker only: undefined passes through and fails where it is used.
 */
const given = <T>(value: T | undefined): T => value as T

/**
 * Emptied with splice(0) after each test, so that a bloc is not left again after the next one.
 */
const tabs: DownloadsBloc[] = []
function openTab(): DownloadsBloc {
  const tab = new DownloadsBloc()
  tabs.push(tab)
  return tab
}

beforeEach(() => installTestBlocs({ user: { user: User.create({ id: '7' }) } }))
afterEach(() => {
  vi.restoreAllMocks()
  // Else they would fetch the films of the next test.
  for (const tab of tabs.splice(0)) tab.leave()
})

it('keeps a film whose files or list can not be read now', async () => {
  vi.spyOn(Bloc, 'reportException').mockImplementation(() => undefined)
  const tellUser = vi.spyOn(Bloc, 'tellUser').mockImplementation(() => undefined)
  const queue = new DownloadQueue({ onChange: () => undefined })
  // The queue is filled without a downloader, so the film counts as downloaded though nothing was
  // fetched. The bloc opened below reads this list from the device.
  await queue.change({ type: 'add', task })
  await queue.change({ type: 'done', task })
  queue.leave()
  await keptFiles.keep(master, '#EXTM3U')
  const downloads = openTab()
  const argument = VideoPlayerArgument.create({ media, type: 'movie' })

  // Only the next match fails. sourceOf finds the task, offlineSource rejects, and the catch
  // returns undefined before the line that would remove the task.
  vi.spyOn(Cache.prototype, 'match').mockRejectedValueOnce(new Error('the disk is worn'))
  expect(await downloads.sourceOf(argument)).toBeUndefined()
  // Now the list itself can't be read: the queue's change fails, the bloc tells the user, and
  // clear returns before it deletes places or files.
  const broken = vi.spyOn(IDBObjectStore.prototype, 'get').mockImplementation(() => {
    throw new DOMException('the disk is worn', 'UnknownError')
  })
  await downloads.clear()
  expect(tellUser).toHaveBeenCalledOnce()
  broken.mockRestore()
  expect(await keptFiles.has(master)).toBe(true)
  expect(downloads.tasks).toMatchObject([{ name: 'Film', status: 'downloaded' }])
})

it('tells the statistics once of the films that the service worker fetched', async () => {
  const capture = vi.fn()
  vi.spyOn(productAnalytics, 'isOn').mockReturnValue(true)
  vi.spyOn(productAnalytics, 'use').mockImplementation(use => use({ capture } as never))
  // The value comes first and the key second, as in IndexedDB: session "night" ended as
  // "Completed". tellEndsWithoutPage logs a start and then this end for it.
  await inWorkerStore('endedDownloads', ended => ended.put('Completed', 'night'))
  await openTab().start()
  // start does not wait for the statistics, so its promise alone does not prove that they were
  // told.
  await vi.waitFor(() => expect(capture).toHaveBeenCalled())
  // Had the first tab left the entry in the store, this one would tell it again and four events
  // would be captured instead of two.
  await openTab().start()
  const told = capture.mock.calls.map(([name, { download_session_id }]) => `${name} ${download_session_id}`)
  expect(told).toEqual(['DownloadSessionStarted night', 'DownloadSessionCompleted night'])
})

/**
 * Answers by file name: the film's playlist leads to the one for 720p, and that to a single piece
 * of six seconds.
 */
const pieces: Readonly<Record<string, string>> = {
  'film.m3u8': '#EXTM3U\n#EXT-X-STREAM-INF:BANDWIDTH=9,RESOLUTION=1280x720\n720.m3u8',
  '720.m3u8': '#EXTM3U\n#EXTINF:6,\n0.ts\n#EXT-X-ENDLIST',
  '0.ts': 'a piece',
}

it('brings a film whose captions the server refuses, also with a new address', async () => {
  const subtitles = ['en', 'fa'].map(language => ({ language, url: `https://films.test/${language}.vtt` }))
  const film = Movie.fromJson({ id: 7, title: 'Film', path: 'https://films.test/film.m3u8', subtitles })
  const getMovie = vi.fn(async () => ({ status: true, data: film }))
  // renew reads the title again and gets the same caption addresses, which are refused once more.
  // The film has to become ready all the same, after one such renewal.
  Bloc.mainDataManager = { getMovie } as never
  const report = vi.spyOn(Bloc, 'reportException').mockImplementation(() => undefined)
  vi.spyOn(globalThis, 'fetch').mockImplementation(async address => {
    const piece = pieces[String(address).replace('https://films.test/', '')]
    // A 403 is an answer, so fetch does not reject with the TypeError of a lost connection, which
    // onTrouble would leave unreported.
    return piece ? new Response(piece) : new Response('', { status: 403 })
  })
  const downloads = openTab()
  // Has to stand before add, which reads the place from the marks and notes it on the device for
  // the last check.
  locator().marks.notePlace(film, 300)
  await downloads.add(newDownload(film, [quality], quality))
  await vi.waitFor(() => expect(downloads.taskOf('movie', 7)?.status).toBe('downloaded'))
  expect(getMovie).toHaveBeenCalledOnce()
  expect(report).toHaveBeenCalledTimes(2)
  // It goes on without a network where its viewer has come over one.
  expect(await OfflineVideoProgressCache.get(mediaDownloadKey(film))).toBe(300)
})

it('forgets with all downloads how far they were watched, but not other films', async () => {
  const films = [Movie.create({ id: 13 }), Movie.create({ id: 14 })]
  const downloads = openTab()
  await downloads.add(newDownload(given(films[0]), [quality], quality))
  for (const film of films) await OfflineVideoProgressCache.save(mediaDownloadKey(film), 90)
  // clear collects the keys of its tasks before the queue is emptied. Only film 13 is among them,
  // so 14 keeps its 90 and 13 falls back to 0.
  await downloads.clear()
  const places = films.map(film => OfflineVideoProgressCache.get(mediaDownloadKey(film)))
  expect(await Promise.all(places)).toEqual([0, 90])
})

it('leaves a film to another tab at once, and no longer touches it', async () => {
  const film = Movie.create({ id: 8, transcode_url: 'https://films.test/film.m3u8' })
  // The promise below runs its callback at once, so wake is the real resolve before anyone can
  // call it.
  let wake = (_: Response) => {}
  const frozen = new Promise<Response>(resolve => {
    wake = resolve
  })
  let asked = 0
  vi.spyOn(globalThis, 'fetch').mockImplementation(async address => {
    const name = String(address).replace('https://films.test/', '')
    // The name is compared first, so asked counts requests for the piece alone. The first of them
    // hangs and ignores its abort signal; the second, from the other tab, is answered.
    return name === '0.ts' && asked++ === 0 ? frozen : new Response(pieces[name])
  })
  const [first, second] = [openTab(), openTab()]
  await first.add(newDownload(film, [quality], quality))
  // The first tab must be stuck inside the piece before it leaves, or there would be no late
  // answer to test.
  await vi.waitFor(() => expect(asked).toBe(1))
  const isThere = () => vi.waitFor(() => expect(second.taskOf('movie', 8)?.status).toBe('downloaded'))
  first.leave()
  await isThere()

  await second.remove(given(second.taskOf('movie', 8)))
  // The answer reaches the first tab after the film was removed. Storing it now would leave a file
  // that belongs to no task.
  wake(new Response('late'))
  first.comeBack()
  // That nothing is written can't be waited for, so a late write gets a moment to show itself.
  await new Promise(resolve => setTimeout(resolve, 100))
  expect([...(await keptFiles.sizes('/downloads/movies/8/')).keys()]).toEqual([])
  expect(second.taskOf('movie', 8)).toBeUndefined()
})

it('shows how a large piece arrives, and keeps no count of what is lost of it', async () => {
  const film = Movie.create({ id: 9, transcode_url: 'https://films.test/film.m3u8' })
  vi.spyOn(globalThis, 'fetch').mockImplementation(async (address, { signal } = {}) => {
    const name = String(address).replace('https://films.test/', '')
    if (name !== '0.ts') return new Response(pieces[name])
    const { readable, writable } = new TransformStream<Uint8Array, Uint8Array>()
    const sender = writable.getWriter()
    // One byte every 50 milliseconds, and the stream is never closed: the piece stays unfinished
    // until it is aborted. Writes that fail after that are swallowed.
    const sending = setInterval(() => void sender.write(new Uint8Array(1)).catch(() => undefined), 50)
    // A replaced fetch does not heed the signal by itself, so the body has to be broken off here
    // as a real one would be.
    signal?.addEventListener('abort', () => {
      clearInterval(sending)
      void sender.abort(signal.reason)
    })
    return new Response(readable)
  })
  const downloads = openTab()
  const large = HlsQuality.create({ quality: '720p', estimatedBytes: 1000 })
  await downloads.add(newDownload(film, [large], large))
  const shown = () => given(downloads.taskOf('movie', 9))
  await vi.waitFor(() => expect(shown().downloadedVolume).toBeGreaterThan(0), 5000)
  // Progress is in percent: of the 1000 estimated bytes, 30 that have arrived make 3.
  expect(shown().progress).toBeCloseTo(shown().downloadedVolume / 10)
  await downloads.pause(shown())
  await vi.waitFor(() => expect(downloads.tasks.at(-1)).toMatchObject({ status: 'paused', downloadedVolume: 0 }))
  await downloads.clear()
})

it('leaves a connection for whoever watches a film of the same server', async () => {
  const film = Movie.create({ id: 10, transcode_url: 'https://films.test/film.m3u8' })
  let open = 0
  let most = 0
  vi.spyOn(globalThis, 'fetch').mockImplementation(async address => {
    const name = String(address).replace('https://films.test/', '')
    // Twenty pieces are more than may be on their way at once, so the limit is really reached.
    // This playlist returns before the counting.
    if (name === '720.m3u8') return new Response(`#EXTM3U${'\n#EXTINF:6,\n0.ts'.repeat(20)}`)
    // Each request stays open for 10 milliseconds, so that those sent together overlap and the
    // highest count shows.
    most = Math.max(most, ++open)
    await new Promise(resolve => setTimeout(resolve, 10))
    open--
    return new Response(pieces[name])
  })
  const downloads = openTab()
  await downloads.add(newDownload(film, [quality], quality))
  await vi.waitFor(() => expect(downloads.taskOf('movie', 10)?.status).toBe('downloaded'), 5000)
  // batchSizesFor usually begins with six files at 720p. Browsers open about six connections to a
  // server over HTTP/1.1, so five leave one for the player.
  expect(most).toBe(5)
})

it('says once that a film has no room, also when it has waited for its turn', async () => {
  const silent = (_: unknown, { signal }: RequestInit = {}) =>
    new Promise<never>((_, reject) => {
      // A signal that is already aborted fires no further event, so it is checked first.
      if (signal?.aborted) reject(signal.reason)
      signal?.addEventListener('abort', () => reject(signal.reason))
    })
  vi.spyOn(globalThis, 'fetch').mockImplementation(silent)
  vi.spyOn(keptFiles, 'freeSpace').mockResolvedValue(100)
  const large = HlsQuality.create({ quality: '720p', estimatedBytes: 200 })
  const first = newDownload(Movie.create({ id: 11, transcode_url: 'https://films.test/film.m3u8' }), [quality], quality)
  const next = newDownload(Movie.create({ id: 12 }), [large], large)
  const downloads = openTab()
  const messages = vi.fn()
  downloads.onMessage = messages
  // The work has begun before told is entered. Clearing is still in time, because the bloc awaits
  // its queue before it passes on an effect.
  const told = async (work: Promise<void>) => {
    messages.mockClear()
    await work
    return messages.mock.calls.map(([message, task]) => `${message} ${task.mediaId}`)
  }
  expect(await told(downloads.add(first))).toEqual(['added 11'])
  expect(await told(downloads.add(next))).toEqual(['queued 12'])
  // The pause gives film 12 its turn, and only now is its size compared: 200 bytes into 100 free
  // ones.
  expect(await told(downloads.pause(first))).toEqual(['noSpace 12'])
  expect(await told(downloads.remove(first))).toEqual(['noSpace 12'])
  // start may only resume the queue, and change keeps noSpace to itself for that event.
  expect(await told(downloads.start())).toEqual([])
  // Both change and add see this effect. add leaves it out, else the user would read it twice.
  expect(await told(downloads.add(next))).toEqual(['noSpace 12'])
  await downloads.clear()
})

it('lets the next film wait when the one on its way fails, also after a reload', async () => {
  vi.spyOn(Bloc, 'reportException').mockImplementation(() => undefined)
  vi.spyOn(globalThis, 'fetch').mockImplementation(async () => new Response('', { status: 404 }))
  Bloc.mainDataManager = { getMovie: async () => ({ status: false }) } as never
  const queue = new DownloadQueue({ onChange: () => undefined })
  // Film 21 takes the turn and 22 waits, as if the page had been closed during the download.
  for (const id of [21, 22]) {
    const film = Movie.create({ id, transcode_url: 'https://films.test/film.m3u8' })
    await queue.change({ type: 'add', task: newDownload(film, [quality], quality) })
  }
  queue.leave()
  const downloads = openTab()
  // start notes that a film is running before clearUp lets it fail. Asked afterwards, it would
  // find none running and resume with film 22.
  await downloads.start()
  // Only the last two count, whatever stands before them in the list.
  expect(downloads.tasks.slice(-2)).toMatchObject([{ status: 'failed' }, { status: 'inQueue' }])
  await downloads.clear()
})
