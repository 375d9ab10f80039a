import type { Genre } from 'shared/models/Genre.ts'
import type { LastActivityItemType } from 'shared/models/LastActivityItem.ts'
import type { Media } from 'shared/models/Media.ts'
import type { MediaType } from 'shared/models/MediaType.ts'
import { Movie } from 'shared/models/Movie.ts'
import { Episode, Series } from 'shared/models/Series.ts'
import type { SimpleSliderItem } from 'shared/models/SimpleSliderItem.ts'
import { StreamChannel } from 'shared/models/StreamChannel.ts'
import { StreamVideo } from 'shared/models/StreamVideo.ts'

type SharedFields = Pick<
  SimpleSliderItem,
  | 'id'
  | 'title'
  | 'photos'
  | 'level'
  | 'link'
  | 'description'
  | 'last_time'
  | 'duration'
  | 'imdb_rate'
  | 'rotten_tomato_rate'
  | 'awards'
  | 'is_watched'
  | 'release_date'
  | 'created_at'
  | 'updated_at'
  | 'series_id'
  | 'series_season_id'
  | 'series_title'
  | 'season_number'
  | 'number'
  | 'channel_id'
  | 'playlist_id'
  | 'playlist_title'
>

/** An entry of a mixed list, which names its kind in `type`, with as much about the media as came. */
export type ListedMedia = Partial<SharedFields> & {
  readonly kind?: undefined
  readonly type?: MediaType | LastActivityItemType
  readonly season_id?: number
  readonly genres?: readonly Genre[]
  readonly genre?: string | Genre
}

/** What cards, rows and links take. */
export type ShownMedia = Media | ListedMedia

const kinds = new Set<ListedMedia['type']>([
  'movie',
  'series',
  'episode',
  'stream',
  'stream_channel',
  'youtube',
  'channel',
])

/**
 * Whether it has a page and marks of its own. What is of another kind only looks like a film: the film with its number
 * is another one. Rows that hold nothing but films don't name the kind.
 */
export const isOfKnownKind = (shown: ShownMedia): boolean =>
  shown.kind !== undefined || !('type' in shown) || kinds.has(shown.type)

const known = new WeakMap<ListedMedia, Media>()

/** The media itself. Asked twice about an entry, it gives the same object. */
export function mediaOf(shown: ShownMedia): Media {
  if (shown.kind !== undefined) return shown
  const media = known.get(shown) ?? mediaOfEntry(shown)
  known.set(shown, media)
  return media
}

function mediaOfEntry(entry: ListedMedia): Media {
  const { type, title, photos, level, description, last_time, duration, is_watched, genre } = entry
  const { rotten_tomato_rate, release_date, created_at, updated_at, series_id, number } = entry
  const {
    id,
    imdb_rate,
    genres = typeof genre === 'string' ? [{ id: 0, title: genre, description: undefined }] : [],
  } = entry
  const told = { id, title, photos, level, description, genres, created_at, updated_at }
  const played = { ...told, last_time, duration, is_watched }
  const rated = { release_date, imdb_rate, rotten_tomato_rate }
  if (type === 'stream' || type === 'youtube' || type === 'stream_channel') {
    const { channel_id, playlist_id, playlist_title } = entry
    return StreamVideo.create({ ...played, publish_date: release_date, channel_id, playlist_id, playlist_title })
  }
  if (type === 'episode' || (type === 'series' && series_id !== undefined)) {
    const { season_id = entry.series_season_id, series_title, season_number } = entry
    return Episode.create({ ...played, ...rated, series_id, season_id, series_title, season_number, number })
  }
  if (type === 'channel') return StreamChannel.create({ id, title, photos, level, description, created_at })
  if (type !== 'series') return Movie.create({ ...played, ...rated })
  return Series.create({ ...told, ...rated, featured_episode: duration ? Episode.create({ duration }) : undefined })
}
