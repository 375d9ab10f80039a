import { mediaOf, type ShownMedia } from 'material_app/models/ShownMedia.ts'
import type { Media } from 'shared/models/Media.ts'
import { mediaInfo } from 'shared/models/mediaInfo.ts'

/** Among other media an episode goes by its series, a channel by its newest video. */
export function titleOf(media: Media): string {
  if (media.kind === 'subscribedChannel') return media.video?.title || (media.title ?? '')
  const { mediaTitle, seriesTitle } = mediaInfo(media)
  return (media.kind === 'episode' && seriesTitle.trim()) || mediaTitle
}

export const photosOf = (media: Media) =>
  media.kind === 'episode' && media.series_photos?.length ? media.series_photos : mediaInfo(media).photos

/** In seconds. Some answers give films and episodes in minutes: none is shorter than one. */
export function lengthOf(media: Media): number {
  const { type, duration = 0 } = mediaInfo(media.kind === 'series' ? (media.featured_episode ?? media) : media)
  return duration < 60 && type !== 'stream' ? duration * 60 : duration
}

/** From 0 to 1. */
export function watchedShare(media: Media): number {
  const { lastTime = 0 } = mediaInfo(media)
  const length = lengthOf(media)
  return length > 0 ? Math.min(1, Math.max(0, lastTime / length)) : 0
}

/** What events call a media. */
export function eventNameOf(
  media: ShownMedia,
  withoutType = 'unknown',
): { readonly item_id: string; readonly item_type: string } {
  const { mediaId, type } = mediaInfo(mediaOf(media))
  const ownType = 'type' in media ? media.type : type === 'episode' ? 'series' : type
  return { item_id: String(mediaId), item_type: ownType ?? withoutType }
}
