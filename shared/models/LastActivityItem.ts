/*
 * Turns an answer about the last thing watched or learned into one flat record, whose type decides
 * which of its many optional ids matter. One function builds the media to play from it, another
 * the path of its page. Both need an id and give undefined without one, and both branch on the
 * type.
 */
import { color } from './color.ts'
import { dateTime, enumeration, flag, int, isJson, list, type MemberOf, shown, text } from './fields.ts'
import type { LeitnerType } from './Leitner.ts'
import type { Media } from './Media.ts'
import { Movie } from './Movie.ts'
import { Photo } from './Photo.ts'
import { type RecordOf, record } from './record.ts'
import { channelVideoPath, leitnerRouteSegment, movieRoutePath, seriesEpisodeRoutePath } from './routePaths.ts'
import { Episode } from './Series.ts'
import { StreamVideo } from './StreamVideo.ts'
import { Subtitle } from './Subtitle.ts'
import { Vocab } from './Vocab.ts'

export const LastActivityItemType = enumeration('LastActivityItemType', [
  'series',
  'movie',
  'stream_channel',
  'leitner',
  'admin_leitner',
  'user_leitner',
])
export type LastActivityItemType = MemberOf<typeof LastActivityItemType>

/**
 * The keys are unknown, so a raw value can be looked up before anybody checks that it is a text.
 */
const otherNames = new Map<unknown, LastActivityItemType>([
  ['episode', 'series'],
  ['stream', 'stream_channel'],
  ['admin', 'admin_leitner'],
  ['user', 'user_leitner'],
])

/**
 * The other names go first: 'episode' becomes 'series' here, while 'movie' is not in the map and
 * goes on to the enumeration.
 */
const activityType = LastActivityItemType.readBy(found => otherNames.get(found) ?? LastActivityItemType.fromText(found))

/** What the user watched or learned last: a movie, an episode, a video of a channel or a word box. */
export const LastActivityItem = record(
  'LastActivityItem',
  {
    id: int,
    channel_id: int,
    series_id: int,
    playlist_id: int,
    season_id: int,
    number: int,
    season_number: int,
    series_title: shown(text),
    creator_id: int,
    title: shown(text),
    level: text,
    name: text,
    duration: int,
    total_vocabs: int,
    watchers_count: int,
    categories_count: int,
    order: int,
    photos: list(Photo).or([]),
    /** The picture of a word box. */
    image: list(Photo).or([]),
    transcode_url: text,
    type: activityType,
    last_time: int.nullAs(0),
    last_activity_at: dateTime,
    online: int,
    color,
    is_default: flag,
    lessons_count: int,
    created_at: dateTime,
    updated_at: dateTime,
    knowledge_box: Vocab,
    need_change_ip: flag,
    subtitles: list(Subtitle).or([]),
  },
  {
    // Some answers carry the title inside a series object. It is lifted out only where
    // series_title itself is missing or empty: { series: { title: 'Night trains' } } gives the
    // series_title 'Night trains'.
    read: ({ series_title, series }) =>
      series_title || !isJson(series) || typeof series.title !== 'string' ? undefined : { series_title: series.title },
    compared: ['id', 'title', 'type', 'subtitles'],
    prints: 'LastActivityItem(id, title, type)',
  },
)
export type LastActivityItem = RecordOf<typeof LastActivityItem>

/** What the player plays. Word boxes play nothing. */
export function lastActivityMedia(item: LastActivityItem): Media | undefined {
  const { id, type, level, duration, photos, transcode_url, watchers_count, last_time, subtitles } = item
  // Compared with undefined, so that an id of 0 still counts as an id.
  if (id === undefined) return undefined
  // What all three kinds of media share. The item's knowledge_box goes in under the name
  // knowledge_status.
  const common = {
    id,
    level,
    duration,
    photos,
    transcode_url,
    watchers_count,
    last_time,
    subtitles,
    need_change_ip: item.need_change_ip,
    knowledge_status: item.knowledge_box,
  }
  const { title, channel_id, playlist_id, series_id, season_id, series_title, number, season_number } = item
  if (type === 'movie') return Movie.create({ ...common, title })
  if (type === 'stream_channel') return StreamVideo.create({ ...common, title, channel_id, playlist_id })
  if (type !== 'series') return undefined
  // An episode takes the title of its series as its own; the item's title is not passed on.
  return Episode.create({
    ...common,
    title: series_title,
    series_title,
    series_id,
    season_id,
    number,
    season_number,
  })
}

/** Where the item's own page is, below the current one. */
export function lastActivityRoutePath(item: LastActivityItem, userId: number): string | undefined {
  const { id, type } = item
  if (id === undefined) return undefined
  if (type === 'movie') return movieRoutePath(id)
  if (type === 'series') return seriesEpisodeRoutePath(item.series_id, item.season_id, id)
  if (type === 'stream_channel') return channelVideoPath(item.channel_id, item.playlist_id, id)
  // Matters for word boxes only, as the media types have returned by now. A creator_id equal to
  // userId gives 'user'; another one, or none, gives 'admin'.
  const owner: LeitnerType = item.creator_id === userId ? 'user' : 'admin'
  return type === 'leitner' ? leitnerRouteSegment(id, owner) : undefined
}
