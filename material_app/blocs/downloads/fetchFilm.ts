import { decodeSubtitleBytes } from 'playdeck/data/captions/decodeSubtitleBytes.ts'
import { parseSubtitle } from 'playdeck/domain/captions/parseSubtitle.ts'
import type { DownloaderTaskInfo } from 'shared/models/DownloaderTaskInfo.ts'
import { keptFiles } from 'shared/platform/keptFiles.ts'
import { batchSizesFor, isSlowLine, isWeakDevice, nextBatchSize } from './batches.ts'
import { load, loadPlaylist, MissingFile } from './load.ts'
import { captionsFolderOf, captionsOf, filmFolderOf, masterOf } from './places.ts'
import { type CutFilm, cutOf, type FilmFile, fingerprintOf, keptMaster, type Variant } from './playlists.ts'
import { readVariants } from './readVariants.ts'
import { turns } from './turns.ts'

export type FilmProgress = Pick<
  DownloaderTaskInfo,
  'received' | 'downloadedVolume' | 'totalVolume' | 'downloadIndex' | 'progress'
>

interface Options {
  readonly signal: AbortSignal
  onProgress(progress: FilmProgress): void
  /** Something is missing that the film can do without. Throws where another try may bring it. */
  onLoss(error: Error): void
}

/**
 * Brings a film to the device, or what is missing of it: the kept files are the truth. Fails with the first trouble,
 * when nothing more is written.
 */
export async function fetchFilm(task: DownloaderTaskInfo, options: Options): Promise<void> {
  const { selectedQuality, transcodeUrl = '' } = task
  const { signal } = options
  const folder = filmFolderOf(task)
  const chosen = task.qualities?.find(({ quality }) => quality === selectedQuality)
  const variants = await readVariants(transcodeUrl, { signal }, chosen)
  const variant = variants.find(({ quality }) => quality === selectedQuality)
  if (!variant) throw new MissingFile(`Selected quality not found: ${selectedQuality}`)
  const { files, playlists } = await readCut(variant, signal)

  const cutPlace = `${folder}cut`
  const cut = fingerprintOf(files)
  const before = await keptFiles.read(cutPlace)
  if ((await before?.text()) !== cut) {
    await keptFiles.remove(folder, () => signal.aborted)
    await keep(cutPlace, cut, signal)
  }
  for (const [name, playlist] of playlists) await keep(`${folder}segments/${name}`, playlist, signal)
  await fetchFiles(task, files, options)
  await fetchCaptions(task, options)
  // With it the film is complete.
  await keep(masterOf(task), keptMaster(variant), signal)
}

/** Another tab may have gone on with the film since this one was stopped. */
async function keep(path: string, file: Blob | string, signal: AbortSignal): Promise<void> {
  signal.throwIfAborted()
  await keptFiles.keep(path, file)
}

async function readCut({ address, sound, quality }: Variant, signal: AbortSignal) {
  const read = async (place: string, prefix: string): Promise<CutFilm> =>
    cutOf(...(await loadPlaylist(place, { signal })), prefix)
  const [picture, separate] = await Promise.all([
    read(address, `output_${quality.replace('p', '')}`),
    sound ? read(sound, 'sound_') : undefined,
  ])
  return {
    files: [...picture.files, ...(separate?.files ?? [])],
    playlists: [['video.m3u8', picture.playlist], ...(separate ? [['sound.m3u8', separate.playlist]] : [])] as const,
  }
}

/** Browsers have six connections to many a server: one is left for a film that is watched from there meanwhile. */
const inTurn = turns(5)

async function fetchFiles(
  task: DownloaderTaskInfo,
  files: readonly FilmFile[],
  { signal, onProgress }: Options,
): Promise<void> {
  const folder = `${filmFolderOf(task)}segments/`
  const sizes = await keptFiles.sizes(folder)
  const missing = files.filter(({ name }) => !sizes.has(folder + name))
  let received = files.reduce((sum, { name }) => sum + (sizes.get(folder + name) ?? 0), 0)
  const estimate = task.qualities?.find(({ quality }) => quality === task.selectedQuality)?.estimatedBytes ?? 0
  let left = missing.length
  /** The bytes of files that are not whole yet: on a slow line they take minutes. */
  const arriving = new Map<string, number>()
  const tell = () => {
    const totalVolume = Math.max(Math.trunc(estimate), received)
    const coming = [...arriving.values()].reduce((sum, bytes) => sum + bytes, 0)
    const downloadedVolume = Math.min(received + coming, totalVolume)
    const progress = totalVolume ? (downloadedVolume / totalVolume) * 100 : 0
    onProgress({ received, downloadedVolume, totalVolume, progress, downloadIndex: files.length - left })
  }
  tell()

  let { first: size, most } = batchSizesFor(task.selectedQuality, isWeakDevice(), isSlowLine())
  for (let at = 0; at < missing.length; ) {
    const batch = missing.slice(at, at + size)
    const start = performance.now()
    const loaded = await together(batch, signal, async ({ address, range, name }, signal) => {
      const onPart = (bytes: number) => {
        arriving.set(name, bytes)
        tell()
      }
      const { file, wasRetried } = await inTurn(() => load(address, { signal, range, isFilm: true, onPart }))
      await keep(folder + name, file, signal)
      arriving.delete(name)
      received += file.size
      left--
      return wasRetried
    }).finally(() => {
      // What is not whole now will be asked for again.
      arriving.clear()
      tell()
    })
    at += batch.length
    const wasRetried = loaded.some(Boolean)
    size = nextBatchSize(size, most, { count: batch.length, time: performance.now() - start, wasRetried })
  }
}

async function fetchCaptions(task: DownloaderTaskInfo, { signal, onLoss }: Options): Promise<void> {
  const sizes = await keptFiles.sizes(captionsFolderOf(task))
  const missing = captionsOf(task).filter(({ place }) => !sizes.has(place))
  for (let at = 0; at < missing.length; at += 3) {
    await together(missing.slice(at, at + 3), signal, async ({ url, place, language }, signal) => {
      const check = async (file: Blob) =>
        parseSubtitle(decodeSubtitleBytes(new Uint8Array(await file.arrayBuffer()), language))
      const loaded = await load(url, { signal, patience: [30_000, 120_000], check }).catch(error => {
        signal.throwIfAborted()
        onLoss(error)
      })
      if (loaded) await keep(place, loaded.file, signal)
    })
  }
}

/** The first trouble stops the others. Only when all have ended it goes on from here. */
async function together<T, R>(
  items: readonly T[],
  signal: AbortSignal,
  work: (item: T, signal: AbortSignal) => Promise<R>,
): Promise<readonly R[]> {
  signal.throwIfAborted()
  const stopping = new AbortController()
  const either = AbortSignal.any([signal, stopping.signal])
  const works = items.map(item =>
    work(item, either).catch(error => {
      // Later calls change nothing: the reason stays that of the first one.
      stopping.abort(error)
      throw error
    }),
  )
  await Promise.allSettled(works)
  either.throwIfAborted()
  return Promise.all(works)
}
