/*
 * Puts together what the player needs to play a kept film, starting from the paths that places.ts
 * derives from the task.
 */
import type { PlaydeckSubtitle } from 'playdeck/domain/captions/PlaydeckSubtitle.ts'
import type { VideoSource } from 'playdeck/domain/VideoSource.ts'
import type { DownloaderTaskInfo } from 'shared/models/DownloaderTaskInfo.ts'
import { displayLabel } from 'shared/models/Subtitle.ts'
import { keptFiles } from 'shared/platform/keptFiles.ts'
import { captionsFolderOf, captionsOf, masterOf } from './places.ts'

/** What the player plays of a film on the device. Nothing when the browser has thrown its files away. */
export async function offlineSource(task: DownloaderTaskInfo): Promise<VideoSource | undefined> {
  // The master playlist stands for the whole film, so this path is checked before any captions are
  // looked up.
  const video = masterOf(task)
  if (!(await keptFiles.has(video))) return undefined
  const [kept] = await Promise.all([keptFiles.sizes(captionsFolderOf(task)), keptFiles.becomeReadable()])
  const subtitle = captionsOf(task).map(({ url, place, ...track }): [string, PlaydeckSubtitle] => [
    track.language,
    { initializeType: 'network', url: kept.has(place) ? place : url, label: displayLabel(track) },
  ])
  // Without captions the player gets undefined, not an empty map. No entry overwrites another,
  // since `captionsOf` leaves one track for each language.
  return { title: task.name ?? '', video, subtitle: subtitle.length ? new Map(subtitle) : undefined }
}
