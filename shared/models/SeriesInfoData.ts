/*
 * Flattens a series and its featured episode into one record for display. The builder takes
 * titles, date and outside rates from the series, takes duration, rating and marks from the
 * episode, and lays the caller's loading flags on top.
 */
import { flag, int, real, text } from './fields.ts'
import { RottenTomatoRate } from './RottenTomatoRate.ts'
import { type RecordOf, record } from './record.ts'
import { Series } from './Series.ts'

/**
 * These flags are spread into the record and also give the builder's loading parameter its keys,
 * so a flag added here is accepted there too.
 */
const waiting = {
  isBookMarkLoading: flag.or(false),
  isWatchedLoading: flag.or(false),
  isLoading: flag.or(false),
  subscribeLoading: flag.or(false),
}

/** What the head of a series' page shows: the series, and how things stand with its featured episode. */
export const SeriesInfoData = record(
  'SeriesInfoData',
  {
    isWatched: flag.or(false),
    series: Series,
    seriesName: text.or(''),
    title: text.or(''),
    releaseDate: text,
    /** In seconds. */
    duration: int.or(0),
    rating: real.or(0),
    rottenTomatoRate: RottenTomatoRate,
    imdbRate: real,
    isBookMarked: flag.or(false),
    ...waiting,
  },
  { notCompared: ['isBookMarkLoading', 'isWatchedLoading'] },
)
export type SeriesInfoData = RecordOf<typeof SeriesInfoData>

export function seriesInfoData(
  series: Series | undefined,
  loading: Partial<Pick<SeriesInfoData, keyof typeof waiting>> = {},
): SeriesInfoData {
  // Undefined without a series or a featured episode; duration then becomes 0 and isWatched false
  // through the field defaults.
  const episode = series?.featured_episode
  return SeriesInfoData.create({
    isWatched: episode?.is_watched,
    series,
    seriesName: series?.title,
    title: series?.title,
    releaseDate: series?.release_date,
    duration: episode?.duration,
    rating: episode?.rating,
    rottenTomatoRate: series?.rotten_tomato_rate,
    imdbRate: series?.imdb_rate,
    isBookMarked: episode?.is_bookmarked,
    ...loading,
  })
}
