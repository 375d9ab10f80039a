/*
 * Joins ten record types into one `Media` union and gives it a single codec. Reading tells the
 * kind from the keys of the JSON and hands over to that record's codec, while writing, comparing
 * and printing go by the `kind` that a media already carries. The same exported object also turns
 * a route key into a media that holds only its ids.
 */
import { FileMedia } from './FileMedia.ts'
import { type Codec, Field, isJson, type Json, ReadError, readingAt } from './fields.ts'
import { parseJsonInt } from './looseFields.ts'
import { Movie } from './Movie.ts'
import { Episode, Season, Series } from './Series.ts'
import { StreamChannel, StreamPlayList } from './StreamChannel.ts'
import { StreamVideo } from './StreamVideo.ts'
import { SubscribedContentChannelItem } from './SubscribedContentChannelItem.ts'
import { URLMedia } from './URLMedia.ts'

/**
 * `codecOf` looks a media up here by its `kind`, so each key has to be the `kind` of its record.
 */
const records = {
  movie: Movie,
  series: Series,
  season: Season,
  episode: Episode,
  stream: StreamVideo,
  channel: StreamChannel,
  playlist: StreamPlayList,
  url: URLMedia,
  file: FileMedia,
  subscribedChannel: SubscribedContentChannelItem,
}

export type MediaKind = keyof typeof records
export type MediaOf<Kind extends MediaKind> = (typeof records)[Kind]['data']

/** Everything that can be watched. `mediaInfo` tells the same things of every kind. */
export type Media = MediaOf<MediaKind>

const codecOf = ({ kind }: Media) => records[kind].codec as Codec<Media>

/** Answers don't name the kind: the keys that came tell it, also those without a value. */
function kindOf(json: Json): MediaKind {
  const has = (...keys: string[]) => keys.some(key => key in json)
  // The order settles answers that match several tests: one with both `playlist_id` and
  // `series_id` is read as a stream.
  if (has('video', 'playlist', 'channel_id', 'playlist_id')) return 'stream'
  if (has('series_id', 'season_id')) return 'episode'
  // What matches nothing is a movie, even `{}`. Seasons, channels, playlists, files and the other
  // kinds never come out of this guess.
  return has('seasons_count', 'episodes_count', 'episode', 'season') ? 'series' : 'movie'
}

const field = new Field<Media>({
  nested: true,
  /** Lists of media leave out what is no object. */
  read: found => (isJson(found) ? (records[kindOf(found)].codec as Codec<Media>).read(found) : undefined),
  write: media => codecOf(media).write(media),
  // The kinds are compared first because the codec of `a` only knows its own kind. A codec without
  // `equals` makes two media unequal.
  equals: (a, b) => a.kind === b.kind && codecOf(a).equals?.(a, b) === true,
  print: media => codecOf(media).print?.(media) ?? media.kind,
})

export const Media = Object.assign(field, {
  name: 'Media',
  fromJson(value: unknown): Media {
    const media = readingAt('Media', () => field.codec.read(value))
    // A list may drop what is no object, but a single media has nothing to fall back on, so here
    // it is an error.
    if (!media) throw new ReadError('an object', value).within('Media')
    return media
  },
  toJson: (media: Media) => codecOf(media).write(media) as Json,
  fromRouteKey,
})

/** What a media key names: a media that holds no more than its ids. */
function fromRouteKey(key: string | undefined): Media | undefined {
  // The decoded key `episode:3:2:7` gives series 3, season 2 and id 7.
  const [kind, ...parts] = decoded(key ?? '').split(':')
  const ids = parts.map(parseJsonInt)
  const [first, second, id] = ids
  // One part that is no integer voids the whole key. The length checks below do the same for a
  // wrong number of parts, such as `movie:1:2`.
  if (ids.includes(undefined)) return undefined
  if (kind === 'movie' && ids.length === 1) return Movie.create({ id: first })
  if (kind === 'episode' && ids.length === 3) return Episode.create({ series_id: first, season_id: second, id })
  if (kind === 'stream' && ids.length === 3) return StreamVideo.create({ channel_id: first, playlist_id: second, id })
  return undefined
}

function decoded(key: string): string {
  try {
    // `atob` throws on text that is not base64. Caught here, a mangled key ends as undefined in
    // `fromRouteKey` instead of as an error.
    return atob(key)
  } catch {
    return ''
  }
}
