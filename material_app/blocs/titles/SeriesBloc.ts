import { Answer } from 'shared/blocs/bloc/Answer.ts'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { isGone } from 'shared/blocs/bloc/Outcome.ts'
import { PagedList } from 'shared/blocs/bloc/PagedList.ts'
import { seriesEpisodeRoutePath } from 'shared/models/routePaths.ts'
import type { Episode, Season, SeasonsEpisodesList, Series, SimilarSeriesResponse } from 'shared/models/Series.ts'
import { PostHogAnalyticsEventRepository } from '../../repositories/PostHogAnalyticsEventRepository.ts'
import { locator } from '../../start/locator.ts'
import { TitleAnswer } from './TitleAnswer.ts'
import { playedIn, withPlayed } from './withPlayed.ts'

export type EpisodeOrderType = 'asc' | 'desc'

interface Asked {
  readonly seriesId: number
  /** Where a link leads. */
  readonly seasonId?: number
  readonly episodeId?: number
  readonly order?: EpisodeOrderType
}

/** The page of a series, with the episodes of one season at a time. */
export class SeriesBloc extends Bloc {
  readonly series: Answer<Series>
  readonly seasons: Answer<SeasonsEpisodesList>
  readonly similar: Answer<SimilarSeriesResponse>
  readonly episodes: PagedList<Episode>
  selectedSeason: Season | undefined
  episodeOrder: EpisodeOrderType = 'asc'
  /** The season or episode of the link no longer exists. */
  isPlaceGone = false
  private asked: Asked
  /** The season to begin with, if it still exists. */
  private seasonId: number | undefined

  constructor(asked: Asked) {
    super()
    this.asked = asked
    const { seriesId: id, seasonId, episodeId } = asked
    this.seasonId = seasonId
    this.series = this.part(new TitleAnswer(() => this.askSeries(), seriesEpisodeRoutePath(id, seasonId, episodeId)))
    this.seasons = this.part(
      new Answer(
        () => Bloc.mainDataManager.getSeriesSeasons(id),
        data => this.begin(data),
      ),
    )
    this.similar = this.part(new Answer(() => Bloc.mainDataManager.getSimilarSeries(id)))
    this.episodes = this.part(
      new PagedList(
        page =>
          Bloc.mainDataManager.getSeasonEpisodes(id, this.selectedSeason?.id ?? 0, page, {
            ordering: this.episodeOrder,
            episode_id: page.page > 1 ? this.asked.episodeId : undefined,
          }),
        { keyOf: ({ id = 0 }) => id, onAnswer: locator().marks.noteAnswer },
      ),
    )
    for (const part of [this.series, this.episodes]) part.subscribe(this.nameSeries)
    this.series.subscribe(this.askForWhole)
    this.load()
    PostHogAnalyticsEventRepository.logMediaBoxOpen({
      media_type: 'series',
      media_id: id,
      season_id: seasonId,
      episode_id: episodeId,
    })
  }

  /** Comes back before the seasons have arrived: `begin` then looks for the season among them. */
  get heldState() {
    const { seasonId, episodeOrder } = this
    return { seasonId, episodeOrder }
  }

  set heldState(held) {
    Object.assign(this, held)
  }

  /** What is still missing: also after a failure. */
  load(): void {
    for (const part of [this.series, this.seasons, this.similar]) part.loadMissing()
  }

  /** In the language of now, and no longer at the place to which a link led. */
  loadAnew(): void {
    this.asked = { seriesId: this.asked.seriesId }
    void this.series.load()
  }

  selectSeason(season: Season): void {
    this.selectedSeason = season
    this.seasonId = season.id
    void this.episodes.begin()
    this.notifyChanged()
  }

  setEpisodeOrderingAndReload(order: EpisodeOrderType): void {
    this.episodeOrder = order
    if (this.selectedSeason) void this.episodes.begin()
    this.notifyChanged()
  }

  /** Which episode comes next is for the backend to say, as soon as it knows what was watched. */
  async applyPlayerResult(result: unknown): Promise<void> {
    const played = playedIn(result)
    this.series.change(series => {
      const { featured_episode: featured } = series
      return featured ? { ...series, featured_episode: withPlayed(featured, played) } : series
    })
    this.episodes.replace(this.episodes.items.map(episode => withPlayed(episode, played)))
    if (played.id === undefined) return
    await played.reported
    const { seriesId, order } = this.asked
    this.asked = { seriesId, order }
    void this.series.load({ quiet: true })
  }

  /** Lists of its episodes need not say what it is called. */
  private readonly nameSeries = (): void => {
    const series_title = this.series.data?.title
    const { items } = this.episodes
    if (!series_title || items.every(episode => episode.series_title)) return
    this.episodes.replace(items.map(episode => (episode.series_title ? episode : { ...episode, series_title })))
  }

  /** A link may name an episode that is gone: the series itself may still be there. */
  private readonly askForWhole = (): void => {
    const { seriesId, seasonId, episodeId, order } = this.asked
    if (!isGone(this.series.trouble) || (seasonId === undefined && episodeId === undefined)) return
    this.asked = { seriesId, order }
    this.isPlaceGone = true
    void this.series.load()
    this.notifyChanged()
  }

  private askSeries() {
    const { seriesId, order = 'desc', seasonId, episodeId } = this.asked
    return Bloc.mainDataManager.getSeries(seriesId, order, seasonId, episodeId)
  }

  private begin(data: SeasonsEpisodesList): SeasonsEpisodesList {
    const { seasons } = data
    const season = seasons.find(({ id }) => id === this.seasonId) ?? seasons[0]
    if (season) this.selectSeason(season)
    return data
  }
}
