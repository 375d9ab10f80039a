/*
 * Describes an entry of the watch history as one flat record for films, episodes and streams
 * alike. Its ids, counts and times use the loose number reader, so '8' is read as 8 and a value
 * that is no number is dropped without losing the entry. `order` falls back on `number`, which
 * also stays a field of its own.
 */
import { dateTime, flag, list, shown, text } from './fields.ts'
import { Genre } from './Genre.ts'
import { anyText, aspectRatio, looseInt, numberFrom, parseNumber } from './looseFields.ts'
import { MediaType } from './MediaType.ts'
import { Photo } from './Photo.ts'
import { RottenTomatoRate } from './RottenTomatoRate.ts'
import { type RecordOf, record } from './record.ts'
import { Subtitle } from './Subtitle.ts'

/**
 * Lower-cased first, so 'MOVIE' is read as 'movie'. `String` keeps a value that is no text from
 * throwing here.
 */
const mediaType = MediaType.readBy(found => MediaType.fromText(String(found).toLowerCase()))

/** What the user watched lately. */
export const RecentlyPlayed = record(
  'RecentlyPlayed',
  {
    id: looseInt,
    channel_id: looseInt,
    playlist_id: looseInt,
    series_id: looseInt,
    series_season_id: looseInt,
    title: shown(text),
    order: looseInt.from('order', 'number'),
    number: looseInt,
    season_number: looseInt,
    duration: looseInt,
    watchers_count: looseInt,
    photos: list(Photo).or([]),
    transcode_url: text,
    updated_at: dateTime,
    created_at: dateTime,
    type: mediaType,
    last_time: looseInt,
    ratio: aspectRatio,
    imdb_rate: numberFrom(parseNumber),
    rotten_tomato_rate: RottenTomatoRate,
    release_date: anyText,
    level: text,
    need_change_ip: flag,
    is_watched: flag.nullAs(false),
    subtitles: list(Subtitle),
    description: shown(text),
    genres: list(Genre),
    country: text,
    company: text,
    trailer_transcode_url: text,
    genre: Genre,
  },
  {
    prints:
      'RecentlyPlayed(id, channel_id, playlist_id, title, order, number, season_number, duration, watchers_count, photos, transcode_url, type, last_time, subtitles)',
  },
)
export type RecentlyPlayed = RecordOf<typeof RecentlyPlayed>
