/*
 * Checks on the browser's real storage that DownloadQueue deletes files only when it could read
 * the whole list of downloads. Each test starts with one stored film, a file of that film and a
 * file that belongs to no download. The list is then made unreadable or damaged, and both files
 * have to survive `dropFiles`.
 */
import { HlsQuality } from 'shared/models/DownloaderTaskInfo.ts'
import { Movie } from 'shared/models/Movie.ts'
import { textStore, withSafeBox } from 'shared/platform/deviceStores.ts'
import { keptFiles } from 'shared/platform/keptFiles.ts'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { DownloadQueue } from './DownloadQueue.ts'
import { newDownload } from './newDownload.ts'

const quality = HlsQuality.create({ quality: '720p' })
const film = newDownload(Movie.create({ id: 5, title: 'Film' }), [quality], quality)
const piece = '/downloads/movies/5/videos/720p/segments/0.ts'
/**
 * No task has the id 6, so a clean-up with a readable list removes this file and keeps `piece`.
 */
const orphan = '/downloads/movies/6/videos/720p/segments/0.ts'
const kept = async () => [...(await keptFiles.sizes(keptFiles.root)).keys()]

/** As the next start finds it. */
const open = () => new DownloadQueue({ onChange: () => undefined })
const store = (tasks: string) => withSafeBox(textStore('Preferences'), kept => kept.put('tasksString', tasks))

let queue: DownloadQueue
beforeEach(async () => {
  // Other tests have used the same browser.
  await store('[]')
  await keptFiles.remove(keptFiles.root)
  queue = open()
  await queue.change({ type: 'add', task: film })
  for (const path of [piece, orphan]) await keptFiles.keep(path, 'film')
})
afterEach(async () => {
  vi.restoreAllMocks()
  queue.leave()
  await keptFiles.remove(keptFiles.root)
})

const breakReading = () =>
  vi.spyOn(IDBObjectStore.prototype, 'get').mockImplementation(() => {
    throw new DOMException('the disk is worn', 'UnknownError')
  })

it('deletes no film when the device can not be read, and changes nothing', async () => {
  // A fresh queue has read nothing yet: its empty `tasks` would make both files look unneeded if
  // the failed read did not stop the deletion.
  const next = open()
  const broken = breakReading()
  await next.dropFiles()
  await expect(next.change({ type: 'clear' })).rejects.toThrow('worn')
  await next.dropFiles()
  broken.mockRestore()
  expect(await kept()).toEqual([piece, orphan])
  expect(await next.read()).toMatchObject([{ name: 'Film' }])
  await next.dropFiles()
  expect(await kept()).toEqual([piece])
  next.leave()
})

// The first two give no array at all; the third gives one text but no task, and 1 against 0 also
// marks the list as incomplete.
it.each(['no list', '{}', '["no film"]'])('deletes no film because of a damaged list: %s', async damaged => {
  await store(damaged)
  await queue.dropFiles()
  expect(await kept()).toEqual([piece, orphan])
  await queue.change({ type: 'add', task: film })
  expect(await queue.read()).toMatchObject([{ name: 'Film' }])
})
