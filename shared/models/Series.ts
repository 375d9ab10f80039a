/*
 * Describes series, seasons and episodes, which contain one another, and passes down what a nested
 * object leaves to its parent. Before a record's fields are read, its `read` function completes
 * the raw JSON: an episode takes title and photos from its nested series, while a series or season
 * writes its ids into its featured episode. The steps chain, since a season completed by its
 * series hands the same `series_id` on to its own featured episode.
 */
import { constant, flag, int, isJson, type Json, list, real, shown, text } from './fields.ts'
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
 * The address may come as `path`, and the vocabulary is written back as 'vocabs'. A missing
 * `imdb_rate` reads as 0 here, whereas `Series` leaves it undefined.
 */
export const Episode = record(
  'Episode',
  {
    kind: constant('episode'),
    id: int,
    season_id: int,
    series_id: int,
    series_title: shown(text),
    title: shown(text),
    original_title: shown(text),
    level: text,
    description: shown(text),
    episode_code: text,
    duration: int,
    imdb_rate: real.or(0),
    rotten_tomato_rate: RottenTomatoRate,
    transcode_url: text.from('transcode_url', 'path'),
    release_date: text,
    watchers_count: int,
    rating: real.or(0),
    photos: list(Photo),
    studio: Studio,
    writer: Person,
    director: Person,
    actors: list(Person),
    genres: list(Genre),
    subtitles: list(Subtitle),
    next_url: text,
    prev_url: text,
    knowledge_status: Vocab.writtenAs('vocabs'),
    is_watched: flag.nullAs(false),
    total_vocabs: int,
    is_favorite: flag,
    is_bookmarked: flag.nullAs(false),
    favorites_count: int,
    comments_count: int,
    season_count: int,
    episode_count: int,
    series_photos: list(Photo),
    need_change_ip: flag.or(false),
    last_time: int.nullAs(0),
    ratio: aspectRatio,
    updated_at: text,
    created_at: text,
    number: int,
    season_number: int,
  },
  { read: ofNestedSeries, leavesOut: 'absent nested' },
)
export type Episode = RecordOf<typeof Episode>

export const Season = record(
  'Season',
  {
    kind: constant('season'),
    id: int,
    series_id: int,
    title: shown(text),
    level: text,
    is_live: flag,
    created_at: text,
    updated_at: text,
    release_date: text,
    photos: list(Photo),
    episodes_count: int,
    watchers_count: int,
    featured_episode: Episode,
    episodes: list(Episode),
    description: shown(text),
    // A getter, because `Series` is declared further down and naming it directly would throw while
    // the module loads.
    get series() {
      return Series
    },
    number: int,
  },
  { read: ofSeason, leavesOut: 'absent nested' },
)
export type Season = RecordOf<typeof Season>

export const Series = record(
  'Series',
  {
    kind: constant('series'),
    id: int,
    title: shown(text),
    level: text,
    description: shown(text),
    release_date: text,
    created_at: text,
    updated_at: text,
    photos: list(Photo),
    seasons_count: int,
    episodes_count: int,
    watchers_count: int,
    featured_episode: Episode,
    get latest_seasons() {
      return list(Season)
    },
    // The record refers to itself, so the lookup has to wait until `Series` has its value.
    get similar_series() {
      return list(Series)
    },
    is_subscribed: flag.nullAs(false),
    country: text,
    last_season_number: int,
    last_episode_number: int,
    studio: Studio,
    actors: list(Person),
    genres: list(Genre),
    writer: Person,
    director: Person,
    // The season that a series comes with, which `ofSeries` has given the id of the series by the
    // time it is read.
    get season() {
      return Season
    },
    rotten_tomato_rate: RottenTomatoRate,
    imdb_rate: real,
  },
  { read: ofSeries, leavesOut: 'absent nested' },
)
export type Series = RecordOf<typeof Series>

/**
 * Absent seasons read as an empty list, so callers can go through it without a check.
 */
export const SeasonsEpisodesList = record('SeasonsEpisodesList', { seasons: list(Season).or([]) })
export type SeasonsEpisodesList = RecordOf<typeof SeasonsEpisodesList>

export const SimilarSeriesResponse = record('SimilarSeriesResponse', { similar_series: list(Series).or([]) })
export type SimilarSeriesResponse = RecordOf<typeof SimilarSeriesResponse>

function ofNestedSeries({ series, series_photos, series_title }: Json): Json | undefined {
  // Without a nested series there is nothing to add.
  if (!isJson(series)) return undefined
  // An empty title counts as none, so it can't replace what the episode says.
  const nestedTitle = typeof series.title === 'string' && series.title ? series.title : undefined
  // The episode's own values come first, but an empty title gives way: '' beside a series called
  // 'Letters' becomes 'Letters'. With no title on either side the own value stays as it was.
  // Photos yield only when null or undefined, so an empty list is kept.
  return { series_photos: series_photos ?? series.photos, series_title: series_title || (nestedTitle ?? series_title) }
}

/** Not by a spread: that alone took a quarter of the time in which a page of series is read. */
const withValues = (json: Json, values: Json): Json => Object.assign({}, json, values)

/** A featured episode belongs to its series or season, whatever its own object says. */
function ofSeries({ id, title, season, episode, featured_episode }: Json): Json | undefined {
  const own = isJson(season) ? season : undefined
  // The episode may come under either name; `featured_episode` wins.
  const featured = featured_episode ?? episode
  // Series id and title are overwritten, while season id and number are only filled in. In series
  // 4 with season { id: 12, number: 2 }, a featured episode without season values gets `series_id`
  // 4, `season_id` 12 and `season_number` 2. A featured value that is no object is handed on as it
  // came, for the field's own reader to judge.
  return {
    season: own && withValues(own, { series_id: id }),
    featured_episode: isJson(featured)
      ? withValues(featured, {
          series_id: id,
          series_title: title,
          season_id: featured.season_id ?? own?.id,
          season_number: featured.season_number ?? own?.number,
        })
      : featured,
  }
}

function ofSeason({ id, series_id, featured_episode }: Json): Json | undefined {
  // Here the season itself is the parent, so its id replaces the episode's `season_id` instead of
  // merely filling a gap. The copy leaves the incoming JSON unchanged.
  return isJson(featured_episode)
    ? { featured_episode: withValues(featured_episode, { series_id, season_id: id }) }
    : undefined
}
