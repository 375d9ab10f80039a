import type { Media } from 'shared/models/Media.ts'
import type { PlaylistItemType } from 'shared/models/MediaType.ts'
import { type MediaInfo, mediaInfo } from 'shared/models/mediaInfo.ts'

interface Name {
  readonly type: string
  readonly id: number
}

type Ids = Pick<MediaInfo, 'mediaId' | 'seriesId' | 'channelId'>

/** How the backend names a played title: for its own subtitles, and for the whole that has a word box. */
const names: { readonly [type in PlaylistItemType]: readonly [own: string, whole: string, wholeId: keyof Ids] } = {
  movie: ['movie', 'movie', 'mediaId'],
  episode: ['episode', 'series', 'seriesId'],
  series: ['episode', 'series', 'seriesId'],
  stream: ['stream', 'channel', 'channelId'],
  channel: ['stream', 'channel', 'channelId'],
}

/** The film, episode or video itself. */
export function playedTitle(media: Media): Name | undefined {
  const { type, mediaId } = mediaInfo(media)
  return type && mediaId > 0 ? { type: names[type][0], id: mediaId } : undefined
}

/** The film, series or channel, to which one word box belongs. Lists need not say which one it is. */
export function playedWhole(media: Media): Name | undefined {
  const info = mediaInfo(media)
  const [, type, idField] = names[info.type ?? 'movie']
  const id = info[idField]
  return id === undefined ? undefined : { type, id }
}

/** Where an added word was heard. */
export function addedTitle(media: Media): Name {
  const { type = 'movie', mediaId } = mediaInfo(media)
  return (type === 'channel' && playedWhole(media)) || { type: names[type][0], id: mediaId }
}
