/*
 * Reads the entries of the play queue and turns one into the film, episode or stream that the
 * player takes. While reading, `fromItsEpisode` gathers values that may sit under several names,
 * in a nested episode or in `meta`. `mediaOfQueueItem` then fills what is still open from the
 * media playing now, so its result depends on both arguments.
 */
import { flag, int, isAbsent, isJson, type Json, list, ReadError, shown, text } from './fields.ts'
import { aspectRatio, looseInt } from './looseFields.ts'
import type { Media } from './Media.ts'
import { MediaType, PlaylistItemType, playlistItemTypeOf } from './MediaType.ts'
import { Movie } from './Movie.ts'
import { mediaInfo } from './mediaInfo.ts'
import { Photo } from './Photo.ts'
import { type RecordOf, record } from './record.ts'
import { Episode } from './Series.ts'
import { StreamVideo } from './StreamVideo.ts'
import { Subtitle } from './Subtitle.ts'
import { parseSeasonEpisodeCode } from './seriesTexts.ts'
import { Vocab } from './Vocab.ts'

/**
 * Read in two steps, as a media type and then as the playlist type for it, so 'episode' ends as
 * undefined just as the unknown 'music' does.
 */
const itemType = PlaylistItemType.readBy(found => playlistItemTypeOf(MediaType.fromText(found)))

/** What the player plays before or after the current media. */
export const PlayQueueItem = record(
  'PlayQueueItem',
  {
    type: itemType,
    id: int,
    title: shown(text),
    episode_code: text,
    season_id: looseInt.writtenAs(false),
    season_number: looseInt,
    episode_number: looseInt,
    watchers_count: int,
    url: text,
    transcode_url: text,
    photos: list(Photo).or([]),
    vocabs: Vocab,
    subtitles: list(Subtitle).writtenAs(false).or([]),
    is_favorite: flag,
    is_bookmarked: flag.nullAs(false),
    need_change_ip: flag,
    favorites_count: int,
    duration: looseInt.writtenAs(false),
    last_time: looseInt,
    ratio: aspectRatio,
  },
  { read: fromItsEpisode },
)
export type PlayQueueItem = RecordOf<typeof PlayQueueItem>

/**
 * Absent becomes an empty object, which lets the lookups below go without checks.
 */
const objectOf = (found: unknown): Json => {
  if (!isAbsent(found) && !isJson(found)) throw new ReadError('an object', found)
  return found ?? {}
}

/** What the item doesn't say itself, its episode or the meta object may say. */
function fromItsEpisode(item: Json): Json {
  const episode = objectOf(item.episode)
  const meta = objectOf(item.meta)
  // Unlike a malformed episode, a season that is no object is passed over without an error.
  const season = isJson(episode.season) ? episode.season : undefined
  // Tries all the names on the item before any on the episode: `episodeNumber` 3 on the item beats
  // `episode_number` 5 on the episode.
  const first = (...keys: string[]) =>
    [item, episode].flatMap(holder => keys.map(key => holder[key])).find(found => !isAbsent(found))
  // Only the season and episode numbers fall back on `meta`; the season's id and number come
  // before that from the nested season.
  return {
    episode_code: first('episode_code', 'episodeCode'),
    season_id: first('season_id', 'series_season_id') ?? season?.id,
    season_number: first('season_number', 'seasonNumber') ?? season?.number ?? meta.season_number,
    episode_number: first('episode_number', 'episodeNumber', 'number') ?? meta.episode_number,
    duration: first('duration', 'duration_seconds'),
    last_time: first('last_time', 'lastTime'),
  }
}

/** An entry without an address can't be played. */
export const isPlayable = ({ url }: PlayQueueItem): boolean => url !== undefined

/** The title itself. What the queue doesn't tell of its series or channel is as with the title from which it is reached. */
export function mediaOfQueueItem(item: PlayQueueItem, current: Media): Media {
  const around = mediaInfo(current)
  // The default holds for an undefined type only. The values taken out here need a new name or a
  // fallback first, and `told` carries the rest over unchanged.
  const { type = around.type, vocabs, season_id, season_number, episode_number, ...told } = item
  const place = parseSeasonEpisodeCode(item.episode_code)
  // The item's own number outranks its code, and `??` lets a season 0 stand.
  const season = season_number ?? place?.season
  const played = { ...told, knowledge_status: vocabs }
  if (type === 'stream' || type === 'channel') {
    return StreamVideo.create({ ...played, channel_id: around.channelId, playlist_id: around.playlistId })
  }
  // Whatever is no stream, channel, series or episode is played as a film, also when neither side
  // knows a type.
  if (type !== 'series' && type !== 'episode') return Movie.create(played)
  // The player calls an episode after its series.
  const title = around.seriesTitle || around.mediaTitle
  // The current season's id fits only if the numbers agree: with season 2 playing, an item of
  // season 3 gets no id rather than the wrong one.
  return Episode.create({
    ...played,
    title,
    season_number: season,
    number: episode_number ?? place?.episode,
    series_id: around.seriesId,
    season_id: season_id ?? (season === around.seasonNumber ? around.seasonId : undefined),
    series_title: title,
  })
}
