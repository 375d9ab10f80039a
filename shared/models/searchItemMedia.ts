/*
 * Turns a flat search result into the media record of its kind. mediaOfSearchItem picks a
 * converter by the result's type; the converter starts from the fields that all kinds share and
 * renames, nests or parses others where the target record differs. Finished records are remembered
 * per result object, so repeated calls share one. The title to display is chosen separately by
 * language, since the media takes over a single title while a result may have two.
 */
import type { Language } from '../utils/texts.ts'
import type { Media } from './Media.ts'
import type { MediaType } from './MediaType.ts'
import { Movie } from './Movie.ts'
import { type SearchItem, searchItemMediaType } from './SearchItem.ts'
import { Episode, Season, Series } from './Series.ts'
import { StreamChannel, StreamPlayList } from './StreamChannel.ts'
import { StreamVideo } from './StreamVideo.ts'
import { parseSeasonEpisodeCode } from './seriesTexts.ts'

type Convert = (item: SearchItem) => Media

/** What the records of all kinds call by the same name. */
function shared({
  id,
  title,
  original_title,
  level,
  description,
  photos,
  watchers_count,
  updated_at,
  created_at,
}: SearchItem) {
  // `||` rather than `??`, so that an empty original title also gives way to the other one.
  return { id, title: original_title || title, level, description, photos, watchers_count, updated_at, created_at }
}

const played = (item: SearchItem) => {
  const { duration, transcode_url, last_time, need_change_ip, ratio, genres } = item
  return { ...shared(item), duration, transcode_url, last_time, need_change_ip, ratio, genres }
}

const rated = ({ imdb_rate, rotten_tomato_rate, release_date }: SearchItem) => ({
  imdb_rate,
  rotten_tomato_rate,
  release_date,
})

const playlist: Convert = item => {
  const { channel_id, channel_title, is_live, videos_count } = item
  // Takes both parts: an id of 0 passes, but a missing or empty title leaves the playlist without
  // a channel record, though its channel_id is still passed on.
  const channel = channel_id !== undefined && channel_title ? { id: channel_id, title: channel_title } : undefined
  return StreamPlayList.create({
    ...shared(item),
    channel_id,
    is_live,
    videos_count,
    channel: channel && StreamChannel.create(channel),
  })
}

const channel: Convert = item => {
  const { channel_title: owner, videos_count, playlists_count, subscribers_count } = item
  return StreamChannel.create({ ...shared(item), owner, videos_count, playlists_count, subscribers_count })
}

/**
 * Types without an entry here fall back to the channel converter in mediaOfSearchItem.
 */
const converters: { readonly [Type in MediaType]?: Convert } = {
  movie: item => {
    const { country, company, trailer_transcode_url } = item
    return Movie.create({ ...played(item), ...rated(item), country, company, trailer_transcode_url })
  },
  series: item => {
    const { seasons_count, episodes_count, genres } = item
    return Series.create({ ...shared(item), ...rated(item), seasons_count, episodes_count, genres })
  },
  season: item => {
    const { series_id, series_title, release_date, episodes_count } = item
    const series = Series.create({ id: series_id, title: series_title })
    return Season.create({ ...shared(item), series_id, series, release_date, episodes_count })
  },
  episode: item => {
    const { series_id, series_season_id: season_id, series_title, episode_code } = item
    // "S02E10" gives season 2 and number 10; a code of another form, such as "pilot", leaves both
    // undefined instead of failing.
    const { season: season_number, episode: number } = parseSeasonEpisodeCode(episode_code) ?? {}
    const place = { series_id, season_id, series_title, episode_code, season_number, number }
    return Episode.create({ ...played(item), ...rated(item), ...place })
  },
  stream: item => {
    const { channel_id, channel_title: channel_name, playlist_id, playlist_title, release_date, imdb_rate } = item
    const place = { channel_id, channel_name, playlist_id, playlist_title }
    // A video has its own names for two of these: the release date goes in as publish_date, the
    // IMDb rate as rating.
    return StreamVideo.create({ ...played(item), ...place, publish_date: release_date, rating: imdb_rate })
  },
  playlist,
  user_playlist: playlist,
}

/** Persian readers know it by its Persian title, all others by its own. Many results have only one of them. */
export const searchItemTitle = ({ title, original_title }: SearchItem, language: Language): string =>
  (language === 'fa' && title) || original_title || title || ''

/**
 * Keyed by the object itself, not by its id: the same result read anew gets a new media record.
 * The weak keys let an entry go together with its result.
 */
const known = new WeakMap<SearchItem, Media>()

/** What a result of the search stands for. Asked twice, it gives the same object. */
export function mediaOfSearchItem(item: SearchItem): Media {
  const media = known.get(item) ?? (converters[searchItemMediaType(item) ?? 'none'] ?? channel)(item)
  known.set(item, media)
  return media
}
