import type { DownloaderTaskInfo } from 'shared/models/DownloaderTaskInfo.ts'
import type { PlaylistItemType } from 'shared/models/MediaType.ts'
import type { Subtitle } from 'shared/models/Subtitle.ts'
import { keptFiles } from 'shared/platform/keptFiles.ts'

/** Where the files of a film are kept. */

const folders: { readonly [type in PlaylistItemType]: string } = {
  movie: 'movies',
  episode: 'series',
  series: 'series',
  stream: 'channels',
  channel: 'channels',
}

export const savedPathOf = (type: PlaylistItemType, mediaId: number): string => `/${folders[type]}/${mediaId}/videos/`

type Task = Pick<DownloaderTaskInfo, 'savedPath' | 'selectedQuality'>

const below = (path: string) => keptFiles.root + path.replace(/^\//, '')

/** Of one quality. */
export const filmFolderOf = ({ savedPath, selectedQuality }: Task): string => `${below(savedPath)}${selectedQuality}/`

/** All qualities share the captions. */
export const captionsFolderOf = ({ savedPath }: Pick<Task, 'savedPath'>): string =>
  below(savedPath).replace(/videos\/$/, 'subtitles/')

/** What the player opens. It is there once the film is complete. */
export const masterOf = (task: Task): string => `${filmFolderOf(task)}master.m3u8`

/** Each track with its place on the device. Of two in the same language the later counts. */
export const captionsOf = (task: Pick<DownloaderTaskInfo, 'savedPath' | 'subtitles'>) =>
  (task.subtitles ?? [])
    .filter(({ url }) => url)
    .filter(({ language }, index, all) => all.findLastIndex(each => each.language === language) === index)
    .map((subtitle: Subtitle) => ({
      ...subtitle,
      place: `${captionsFolderOf(task)}${subtitle.language}.${/\.vtt(\?|$)/i.test(subtitle.url) ? 'vtt' : 'srt'}`,
    }))
