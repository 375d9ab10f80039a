import type { Leitner } from 'shared/models/Leitner.ts'
import type { Media } from 'shared/models/Media.ts'
import { type MediaInfo, mediaInfo } from 'shared/models/mediaInfo.ts'
import type { Photo } from 'shared/models/Photo.ts'
import { ShareItem } from 'shared/models/Share.ts'

/** Something that is passed on to others, and how it looks there. */
export interface SharableItem {
  readonly item: ShareItem
  readonly subtitle?: string
  readonly photos?: readonly Photo[]
  /** A word box of the user's own, which looks different without a photo. */
  readonly isUserBox?: boolean
  /** Below the app's own address, for when the backend has no link. */
  readonly link?: string
}

export function sharableMedia(media: Media): SharableItem {
  const { type, mediaTitle, seriesTitle, photos, mediaShareLink, ...ids }: MediaInfo = mediaInfo(media)
  const isVideo = type === 'stream' && ids.playlistId !== undefined
  // A series or a channel names one of its titles too, which is not what is shared.
  const part: Partial<typeof ids> = type === 'series' || type === 'channel' ? {} : ids
  return {
    item: ShareItem.create({
      type: type === 'channel' ? 'stream' : isVideo ? 'video' : type,
      title: seriesTitle || mediaTitle,
      movie_id: type === 'movie' ? ids.mediaId : undefined,
      series_id: ids.seriesId,
      season_id: part.seasonId,
      episode_id: part.episodeId,
      channel_id: ids.channelId,
      playlist_id: part.playlistId,
      video_id: part.videoId,
    }),
    // The player calls an episode by its series.
    subtitle: seriesTitle && mediaTitle !== seriesTitle ? mediaTitle : undefined,
    photos,
    link: mediaShareLink,
  }
}

export const sharableLeitner = ({ id, name = '', type, image }: Leitner): SharableItem => ({
  item: ShareItem.create({ type: 'leitner', title: name, leitner_id: id }),
  photos: image,
  isUserBox: type === 'user',
  // Those of users are only for whom the backend lets in.
  link: type === 'admin' ? `leitnerRoot/tavikLeitners/${id}` : undefined,
})
