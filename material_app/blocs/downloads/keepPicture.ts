import type { DownloaderTaskInfo } from 'shared/models/DownloaderTaskInfo.ts'
import { Photo, photoUrlForRatio } from 'shared/models/Photo.ts'
import { keptFiles } from 'shared/platform/keptFiles.ts'
import { isWebPage } from './load.ts'
import { filmFolderOf } from './places.ts'

/** Brings the picture of a film too, so that the list of downloads shows it without a network. Not every server lets us. */
export async function keepPicture(
  task: DownloaderTaskInfo,
  signal: AbortSignal,
): Promise<DownloaderTaskInfo['photos']> {
  const url = photoUrlForRatio(task.photos, 'horizontal', 'mobile')
  const place = `${filmFolderOf(task)}picture`
  try {
    const answer = url
      ? await fetch(url, { signal: AbortSignal.any([signal, AbortSignal.timeout(10_000)]) })
      : undefined
    if (!answer?.ok || isWebPage(answer)) return task.photos
    await keptFiles.keep(place, await answer.blob())
    return [Photo.create({ url: location.origin + place, ratio: 'horizontal' })]
  } catch {
    return task.photos
  }
}
