/*
 * Describes the entries of the home page's rows: genres, picks for today, new arrivals and movies
 * for a mood. Most fields tolerate absence, and lists of photos fall back to empty ones. Only a
 * few parts are required, and an entry without them can't be read. Types are brought to one
 * spelling while reading, in a different direction for daily picks than for new arrivals.
 */
import { asList, dateTime, int, isJson, list, real, shown, text } from './fields.ts'
import { LastActivityItemType } from './LastActivityItem.ts'
import { anyText, ready } from './looseFields.ts'
import { MediaType } from './MediaType.ts'
import { Movie } from './Movie.ts'
import { Photo } from './Photo.ts'
import { type RecordOf, record } from './record.ts'

/** A title of a genre row. */
export const GenreMedia = record('GenreMedia', {
  id: int,
  title: shown(text),
  level: text,
  duration: int,
  imdb_rate: real,
  release_date: anyText,
  total_vocabs: int,
  country: text,
  company: text,
  photos: list(Photo).or([]),
  transcode_url: text,
  trailer_transcode_url: anyText,
  watchers_count: int,
  created_at: dateTime,
  updated_at: dateTime,
})
export type GenreMedia = RecordOf<typeof GenreMedia>

/**
 * Serves `GenresItem`, where an icon can arrive as {} in place of a list; it is then treated as
 * missing, and the empty list steps in.
 */
const isEmptyObject = (found: unknown) => isJson(found) && !Object.keys(found).length

/**
 * Items are required, yet an empty list is not enough: it counts only if it has an entry.
 * Otherwise a single `item` is wrapped into a list, and without that too the row fails to read.
 */
export const GenresItem = record(
  'GenresItem',
  { id: int, title: shown(text), icon: list(Photo).or([]), items: list(GenreMedia).required(), more_url: text },
  {
    /** A row of one title carries it as "item". */
    read: ({ icon, items, item }) => ({
      icon: isEmptyObject(icon) ? undefined : icon,
      items: asList(items)?.length ? items : isJson(item) ? [item] : undefined,
    }),
    prints: 'GenresItem(id, title, icon, items, moreUrl:more_url)',
  },
)
export type GenresItem = RecordOf<typeof GenresItem>

/**
 * Both 'stream' and 'stream_channel' end up as 'stream_channel' here.
 */
const pickType = LastActivityItemType.readBy(found =>
  found === 'stream' ? 'stream_channel' : LastActivityItemType.fromText(found),
)

export const WatchTodayItemModel = record('WatchTodayItemModel', {
  id: int,
  title: shown(text),
  level: text,
  release_date: anyText,
  photos: list(Photo).or([]),
  trailer_url: text,
  trailer_subtitles: list(ready<unknown>()).or([]),
  watchers_count: int,
  seasons_count: int,
  created_at: dateTime,
  updated_at: dateTime,
  type: pickType,
})
export type WatchTodayItemModel = RecordOf<typeof WatchTodayItemModel>

/**
 * Goes the other way from `pickType`: the suffix is removed, so 'stream_channel' is looked up as
 * 'stream'. `String` lets a value that isn't a text pass through the lookup without breaking
 * `replace`.
 */
const arrivalType = MediaType.readBy(found => MediaType.fromText(String(found).replace('_channel', '')))

/**
 * Two arrivals are equal if id and title agree; new counts or a later update make no difference.
 */
export const TopNewMedia = record(
  'TopNewMedia',
  {
    id: int,
    title: shown(text),
    level: text,
    photos: list(Photo).or([]),
    watchers_count: int,
    subscribers_count: int,
    release_date: anyText,
    updated_at: dateTime,
    type: arrivalType,
    series_id: int,
    season_id: int,
    channel_id: int,
    playlist_id: int,
  },
  { compared: ['id', 'title'] },
)
export type TopNewMedia = RecordOf<typeof TopNewMedia>

/** A movie for a mood. */
export const MoodItem = record('MoodItem', { genre: text.required(), movie: Movie.required() })
export type MoodItem = RecordOf<typeof MoodItem>
