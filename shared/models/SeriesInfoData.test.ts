/*
 * Checks how a series and its loading flags become one flat record, and which of those flags take
 * part in equality. Both tests share the one series parsed below.
 */
import { expect, it } from 'vitest'
import { Series } from './Series.ts'
import { SeriesInfoData, seriesInfoData } from './SeriesInfoData.ts'

const series = Series.fromJson({
  id: 9,
  title: 'Night trains',
  release_date: '2019-05-01',
  imdb_rate: 8,
  featured_episode: { id: 7, duration: 2700, rating: 4, is_watched: true },
})

it('tells of the series and of its featured episode', () => {
  expect(seriesInfoData(series, { isLoading: true })).toMatchObject({
    series,
    seriesName: 'Night trains',
    title: 'Night trains',
    releaseDate: '2019-05-01',
    duration: 2700,
    rating: 4,
    imdbRate: 8,
    isWatched: true,
    isBookMarked: false,
    isLoading: true,
    subscribeLoading: false,
  })
  // With no series at all the record can still be built: fields with a default take it, and
  // series, which has none, is written as null.
  expect(SeriesInfoData.toJson(seriesInfoData(undefined))).toMatchObject({ series: null, title: '', duration: 0 })
})

it('is the same while only a bookmark or a watched mark is on its way', () => {
  const now = seriesInfoData(series)
  const marking = seriesInfoData(series, { isBookMarkLoading: true, isWatchedLoading: true })
  expect(SeriesInfoData.equals(now, marking)).toBe(true)
  // subscribeLoading is not listed in notCompared, so this flag alone makes the records differ.
  expect(SeriesInfoData.equals(now, seriesInfoData(series, { subscribeLoading: true }))).toBe(false)
})
