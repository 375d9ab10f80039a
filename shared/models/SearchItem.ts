/*
 * Reads search results of any kind into one record and works out where each can be opened. The raw
 * `type` stays a text; `searchItemMediaType` turns it into a media type, but only if `paths` has
 * an entry for it. `searchItemRoutePath` and `searchItemKey` both build on that, so a new kind of
 * result becomes openable by an entry in `paths` alone.
 */
import { flag, int, list, shown } from './fields.ts'
import { Genre } from './Genre.ts'
import { anyText, aspectRatio, numberFrom } from './looseFields.ts'
import { MediaType } from './MediaType.ts'
import { Photo } from './Photo.ts'
import { RottenTomatoRate } from './RottenTomatoRate.ts'
import { type RecordOf, record } from './record.ts'
import { channelRoutePath, movieRoutePath, seriesEpisodeRoutePath } from './routePaths.ts'
import { sliderItemKey } from './SimpleSliderItem.ts'

/** Numbers in texts don't count here. */
const count = numberFrom(found => (typeof found === 'number' ? Math.trunc(found) : undefined))
/**
 * Like `count` but with its fraction kept, so 7.5 stays 7.5.
 */
const rate = numberFrom(found => (typeof found === 'number' ? found : undefined))

/** A result of the search, of any kind. */
export const SearchItem = record('SearchItem', {
  id: int.required(),
  original_title: shown(anyText).or(''),
  watchers_count: count,
  seasons_count: count,
  episodes_count: count,
  videos_count: count,
  photos: list(Photo).or([]),
  type: anyText.or(''),
  series_id: count,
  series_season_id: count,
  channel_id: count,
  playlist_id: count,
  description: shown(anyText),
  is_live: flag,
  updated_at: anyText,
  release_date: anyText,
  duration: count,
  imdb_rate: rate,
  ratio: aspectRatio,
  country: anyText,
  rotten_tomato_rate: RottenTomatoRate,
  transcode_url: anyText,
  last_time: count,
  need_change_ip: flag,
  created_at: anyText,
  genres: list(Genre),
  company: anyText,
  trailer_transcode_url: anyText,
  playlists_count: count,
  subscribers_count: count,
  series_title: shown(anyText),
  episode_code: anyText,
  channel_title: shown(anyText),
  playlist_title: shown(anyText),
  title: shown(anyText),
  level: anyText,
})
export type SearchItem = RecordOf<typeof SearchItem>

/**
 * Result 9 in channel 4 opens 'channels/4?playlistId=9'. Without a channel there is no channel
 * path, and the list's own page 'playlists/playlist/9' takes over.
 */
const playlistPath = ({ id, channel_id, playlist_id }: SearchItem) =>
  channelRoutePath(channel_id, playlist_id ?? id) ?? `playlists/playlist/${id}`

/** A result that names no channel is a channel itself. */
const youtubePath = ({ id, channel_id, playlist_id }: SearchItem) =>
  channel_id === undefined ? channelRoutePath(id) : channelRoutePath(channel_id, playlist_id, id)

/** The types that can be opened, and where. */
const paths: { readonly [Type in MediaType]?: (item: SearchItem) => string | undefined } = {
  movie: ({ id }) => movieRoutePath(id),
  series: ({ id }) => seriesEpisodeRoutePath(id),
  // The result's own id is the season here, and without a `series_id` there is no path.
  season: ({ id, series_id }) => seriesEpisodeRoutePath(series_id, id),
  // A missing season is simply left out, as in 'series/2?episodeId=9'.
  episode: ({ id, series_id, series_season_id }) => seriesEpisodeRoutePath(series_id, series_season_id, id),
  // Without a playlist the path stops at the channel: 'channels/4' and no `videoId`.
  stream: ({ id, channel_id, playlist_id }) => channelRoutePath(channel_id, playlist_id, id),
  channel: ({ id, channel_id }) => channelRoutePath(channel_id ?? id),
  playlist: playlistPath,
  user_playlist: playlistPath,
  youtube: youtubePath,
}

/**
 * Gives undefined both for a type nobody knows and for a known one that can't be opened, such as
 * 'podcast'. Case doesn't matter: 'Movie' is read as 'movie'.
 */
export function searchItemMediaType({ type }: SearchItem): MediaType | undefined {
  const mediaType = MediaType.fromText(type.toLowerCase())
  return mediaType && paths[mediaType] && mediaType
}

/** Below the tab that shows the result. */
export function searchItemRoutePath(item: SearchItem): string | undefined {
  // Asking for the checked type first means that `paths` is never searched with the raw text.
  const type = searchItemMediaType(item)
  // An openable type may still have no path when the ids it needs are absent.
  return type && paths[type]?.(item)
}

/** The key of the result among the recent searches. */
export const searchItemKey = (item: SearchItem): string =>
  sliderItemKey({ id: item.id, type: searchItemMediaType(item), shareLink: searchItemRoutePath(item) })
