/*
 * Describes a movie as one table of fields, from which both the codec and the type are made. The
 * answer with similar movies reuses that record, so a change to a field reaches its lists too. A
 * separate small record tells whether the user is subscribed to news of movies.
 */
import { constant, flag, int, list, real, shown, text } from './fields.ts'
import { Genre } from './Genre.ts'
import { aspectRatio } from './looseFields.ts'
import { Person } from './Person.ts'
import { Photo } from './Photo.ts'
import { RottenTomatoRate } from './RottenTomatoRate.ts'
import { type RecordOf, record } from './record.ts'
import { Studio } from './Studio.ts'
import { Subtitle } from './Subtitle.ts'
import { Vocab } from './Vocab.ts'

/**
 * `Media` picks this record by its `kind`, and also reads with it any object whose keys point to
 * no other kind. Fields without a fallback, such as `title` or `duration`, may therefore be
 * undefined, as they are in a movie made from a route key. The lists with `.or([])` can be walked
 * unchecked.
 */
export const Movie = record(
  'Movie',
  {
    kind: constant('movie'),
    id: int,
    title: shown(text),
    original_title: shown(text),
    level: text,
    duration: int,
    imdb_rate: real.or(0),
    rotten_tomato_rate: RottenTomatoRate,
    release_date: text,
    photos: list(Photo).or([]),
    transcode_url: text.from('transcode_url', 'path'),
    watchers_count: int,
    knowledge_status: Vocab.writtenAs('vocabs'),
    description: shown(text),
    country: text,
    company: text,
    rating: real.or(0),
    is_watched: flag.nullAs(false),
    trailer_transcode_url: text,
    studio: Studio,
    writer: Person,
    director: Person,
    actors: list(Person).or([]),
    genres: list(Genre).or([]),
    next_url: text,
    prev_url: text,
    subtitles: list(Subtitle).or([]),
    is_favorite: flag,
    is_bookmarked: flag.nullAs(false),
    favorites_count: int,
    comments_count: int,
    need_change_ip: flag.or(false),
    last_time: int.nullAs(0),
    ratio: aspectRatio,
    updated_at: text,
    created_at: text.writtenAs(false),
  },
  { leavesOut: 'absent nested' },
)
export type Movie = RecordOf<typeof Movie>

/**
 * Either list may be missing from the answer and is then empty.
 */
export const SimilarMoviesResponse = record('SimilarMoviesResponse', {
  similar_movies: list(Movie).or([]),
  similar_movies_by_director: list(Movie).or([]),
})
export type SimilarMoviesResponse = RecordOf<typeof SimilarMoviesResponse>

/** Whether the user hears of new movies. */
export const MovieSubscriptionStatus = record('MovieSubscriptionStatus', { is_subscribed: flag.required() })
/**
 * The flag is required, so an answer without it fails to be read instead of passing for "not
 * subscribed".
 */
export type MovieSubscriptionStatus = RecordOf<typeof MovieSubscriptionStatus>
