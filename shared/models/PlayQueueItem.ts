import { flag, int, isAbsent, isJson, type Json, list, ReadError, text } from './fields.ts'
import { aspectRatio, looseInt } from './looseFields.ts'
import { MediaType, PlaylistItemType, playlistItemTypeOf } from './MediaType.ts'
import { Photo } from './Photo.ts'
import { type RecordOf, record } from './record.ts'
import { Subtitle } from './Subtitle.ts'
import { URLMedia } from './URLMedia.ts'
import { Vocab } from './Vocab.ts'

const itemType = PlaylistItemType.readBy(found => playlistItemTypeOf(MediaType.fromText(found)))

/** What the player plays before or after the current media. */
export const PlayQueueItem = record(
  'PlayQueueItem',
  {
    type: itemType,
    id: int,
    title: text,
    episode_code: text,
    season_number: looseInt,
    episode_number: looseInt,
    watchers_count: int,
    url: text,
    transcode_url: text,
    photos: list(Photo).or([]),
    vocabs: Vocab,
    subtitles: list(Subtitle).writtenAs(false).or([]),
    is_favorite: flag,
    need_change_ip: flag,
    favorites_count: int,
    duration: looseInt.writtenAs(false),
    last_time: looseInt,
    ratio: aspectRatio,
  },
  { read: fromItsEpisode },
)
export type PlayQueueItem = RecordOf<typeof PlayQueueItem>

const objectOf = (found: unknown): Json => {
  if (!isAbsent(found) && !isJson(found)) throw new ReadError('an object', found)
  return found ?? {}
}

/** What the item doesn't say itself, its episode or the meta object may say. */
function fromItsEpisode(item: Json): Json {
  const episode = objectOf(item.episode)
  const meta = objectOf(item.meta)
  const season = isJson(episode.season) ? episode.season : undefined
  const first = (...keys: string[]) =>
    [item, episode].flatMap(holder => keys.map(key => holder[key])).find(found => !isAbsent(found))
  return {
    episode_code: first('episode_code', 'episodeCode'),
    season_number: first('season_number', 'seasonNumber') ?? season?.number ?? meta.season_number,
    episode_number: first('episode_number', 'episodeNumber', 'number') ?? meta.episode_number,
    duration: first('duration', 'duration_seconds'),
    last_time: first('last_time', 'lastTime'),
  }
}

/** An item without an address can't be played. */
export function toUrlMedia(item: PlayQueueItem): URLMedia | undefined {
  if (item.url === undefined) return undefined
  return URLMedia.create({
    url: item.transcode_url ?? '',
    actions: true,
    name: item.title,
    id: item.id,
    photo: item.photos[0],
    vocab: item.vocabs,
    subtitles: item.subtitles,
    duration: item.duration,
    favoriteCount: item.favorites_count,
    favorite: item.is_favorite,
    needChangeIp: item.need_change_ip,
    watchCount: item.watchers_count,
    playlistItemType: item.type,
    ratio: item.ratio,
    seasonNumber: item.season_number,
    episodeNumber: item.episode_number,
  })
}
