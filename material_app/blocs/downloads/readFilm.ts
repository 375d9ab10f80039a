import { Media } from 'shared/models/Media.ts'
import { mediaInfo } from 'shared/models/mediaInfo.ts'
import { readAnew } from '../titles/MediaMarks.ts'

/** The title with addresses that are good now. A kept film knows none. Nothing without a connection. */
export async function readFilm(media: Media): Promise<Media | undefined> {
  const bare = Media.fromRouteKey(mediaInfo(media).mediaKey)
  return bare && readAnew(bare).catch(() => undefined)
}
