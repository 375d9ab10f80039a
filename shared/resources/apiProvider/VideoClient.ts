/*
 * Serves films and series: start pages, filtered lists, single titles, similar ones, ratings and
 * toggles. Episodes are reached through their series and season, so calls about them need both
 * ids. The toggles carry no wanted state and read nothing from the answer, so a caller must know
 * the old state to tell the new one.
 */
import { Movie, MovieSubscriptionStatus, SimilarMoviesResponse } from '../../models/Movie.ts'
import { type PageQuery, pageOf } from '../../models/PageAbleContent.ts'
import { nothing } from '../../models/ResponseEntity.ts'
import { SlidersResponse } from '../../models/Section.ts'
import { Episode, SeasonsEpisodesList, Series, SimilarSeriesResponse } from '../../models/Series.ts'
import { path, type Query } from '../address.ts'
import { area } from '../area.ts'

/**
 * Both fields are required, so every caller of the film and series lists has to decide on each.
 */
interface TitleFilter {
  readonly search_key: string
  readonly genre_id: string
}

export const VideoClient = area('v1/video-box/', ({ get, post }) => ({
  getVideoBoxSliders: () => get('', SlidersResponse),
  // The flag is typed as 0 or 1 because it goes into the query as a number, not as a boolean.
  getMovieBox: (with_top_rated: 0 | 1) => get('movie-box', SlidersResponse, { query: { with_top_rated } }),
  getSeriesBox: (with_top_rated: 0 | 1) => get('series-box', SlidersResponse, { query: { with_top_rated } }),
  // Takes no id: this subscription is to films as a whole, while `toggleSeriesSubscription` is for
  // one series.
  getMovieSubscriptionStatus: () => get('movie-box/subscription-status', MovieSubscriptionStatus),
  toggleMovieSubscription: () => post('movie-box/toggle-subscribe', nothing, undefined, { outlivesPage: true }),

  getMovies: (page: PageQuery, filter: TitleFilter) => get('movies', pageOf(Movie), { query: { ...filter, ...page } }),
  getMovie: (id: number) => get(path`movies/${id}`, Movie, { known: { id }, endsSession: false }),
  getSimilarMovies: (id: number) => get(path`movies/${id}/similar`, SimilarMoviesResponse),
  // The rating is passed on unchecked, and the answer holds nothing to show afterwards.
  rateMovie: (id: number, rating: number) => post(path`movies/${id}/rate`, nothing, { rating }),
  toggleMovieWatched: (id: number) => post(path`movies/${id}/toggle-watch`, nothing, undefined, { outlivesPage: true }),

  getSeriesList: (page: PageQuery, filter: TitleFilter) =>
    get('series', pageOf(Series), { query: { ...filter, ...page } }),
  /** The answer's featured episode is the one that is asked for, or the one to go on with. */
  getSeries: (id: number, episode_order: string, season_id?: number, episode_id?: number) =>
    get(path`series/${id}`, Series, {
      query: { episode_order, season_id, episode_id },
      known: { id, season: season_id ? { id: season_id } : undefined },
      endsSession: false,
    }),
  getSeriesSeasons: (id: number) => get(path`series/${id}/seasons-list`, SeasonsEpisodesList),
  getSimilarSeries: (id: number) => get(path`series/${id}/similar`, SimilarSeriesResponse),
  toggleSeriesSubscription: (id: number) =>
    post(path`series/${id}/toggle-subscribe`, nothing, undefined, { outlivesPage: true }),
  // Series and season are known of each episode listed. `page` is spread after the filter, so a
  // filter can't change which page is read.
  getSeasonEpisodes: (seriesId: number, seasonId: number, page: PageQuery, filter: Query = {}) =>
    get(path`series/${seriesId}/seasons/${seasonId}/episodes`, pageOf(Episode), {
      query: { ...filter, ...page },
      known: { series_id: seriesId, season_id: seasonId },
    }),
  // All three ids are numbers and go into the path from the outside in: (2, 5, 31) flips episode
  // 31 in season 5 of series 2.
  toggleEpisodeWatched: (seriesId: number, seasonId: number, id: number) =>
    post(path`series/${seriesId}/seasons/${seasonId}/episodes/${id}/toggle-watch`, nothing, undefined, {
      outlivesPage: true,
    }),
}))
