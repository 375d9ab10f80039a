/*
 * Turns the item of a notice into addresses in the tab given as `root`. playerAddress first makes
 * a media object with mediaOfItem and takes its key from mediaInfo, while commentsAddress works
 * from the bare ids. Both return undefined where the item names no target.
 */
import type { Media } from 'shared/models/Media.ts'
import { Movie } from 'shared/models/Movie.ts'
import { mediaInfo } from 'shared/models/mediaInfo.ts'
import { type NotificationItemModel, notificationItemTitle } from 'shared/models/Notification.ts'
import { channelVideoPath, movieRoutePath, seriesEpisodeRoutePath } from 'shared/models/routePaths.ts'
import { Episode } from 'shared/models/Series.ts'
import { StreamVideo } from 'shared/models/StreamVideo.ts'

/** The film, episode or video that a notice names. Anything else gets no id: it can't be played. */
export function mediaOfItem(item: NotificationItemModel, isEnglish: boolean): Media {
  const { id, type, series_id, season_id, channel_id, playlist_id, level, duration, photos } = item
  const facts = { title: notificationItemTitle(item, isEnglish), level, duration, photos }
  if (type === 'episode') return Episode.create({ ...facts, id, series_id, season_id })
  if (type === 'stream') return StreamVideo.create({ ...facts, id, channel_id, playlist_id })
  // An item of type 'series' with id 8 ends here as a film without id, so playerAddress gives it
  // no address.
  return Movie.create({ ...facts, id: type === 'movie' ? id : undefined })
}

/** Where it plays. */
export function playerAddress(root: string, item: NotificationItemModel): string | undefined {
  // The language touches the title alone, which isn't part of the key: film 8 gives the key of
  // 'movie:8'.
  const { mediaId, mediaKey } = mediaInfo(mediaOfItem(item, true))
  return mediaId ? `${root}/videoPlayer/${mediaKey}` : undefined
}

/** The comments on what a notice is about. Nothing without its ids: 0 is none. */
export function commentsAddress(root: string, item: NotificationItemModel | undefined): string | undefined {
  const known = (id: number | undefined) => id || undefined
  // Since `known` turns 0 into undefined, `??` passes over a channel_id of 0 and takes the item's
  // own id.
  const [id, series, channel] = [known(item?.id), known(item?.series_id), known(item?.channel_id) ?? known(item?.id)]
  const kind = item?.type?.toLowerCase().trim() ?? ''
  // An episode without its own id gets nothing, not even the page of its series. A series prefers
  // its own id to series_id.
  const paths: Readonly<Record<string, string | undefined>> = {
    episode: id ? seriesEpisodeRoutePath(series, known(item?.season_id), id) : undefined,
    series: seriesEpisodeRoutePath(id ?? series),
    movie: movieRoutePath(id),
    channel: channelVideoPath(channel, known(item?.playlist_id), undefined),
    stream: channelVideoPath(channel, known(item?.playlist_id), id),
  }
  const path = paths[kind]
  // 'series/5' has no query yet and gets '?', 'series/12?seasonId=3&episodeId=45' gets '&'.
  return path && `${root}/${path}${path.includes('?') ? '&' : '?'}openComments=true`
}
