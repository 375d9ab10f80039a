import { type Language, sideBySide, type TextOf } from '../utils/texts.ts'
import type { Episode, Season, Series } from './Series.ts'

interface Place {
  readonly season?: number
  readonly episode?: number
}

type PlaceText = TextOf<'home_more_season_episode' | 'home_more_season_only' | 'home_more_episode_only'>

/** Reads codes such as "s2e10". */
export function parseSeasonEpisodeCode(code = ''): Required<Place> | undefined {
  const [, season, episode] = /^s(\d+)e(\d+)$/i.exec(code.trim()) ?? []
  return season && episode ? { season: Number(season), episode: Number(episode) } : undefined
}

const padded = (count: number) => String(count).padStart(2, '0')
export const episodeCode = (season: number, episode: number): string => `S${padded(season)}E${padded(episode)}`

/** "S01E02", where both numbers are above 0. */
function formatEpisodeCode({ season = 0, episode = 0 }: Place): string | undefined {
  return season > 0 && episode > 0 ? episodeCode(season, episode) : undefined
}

function nameOf({ season, episode }: Place, text: PlaceText): string | undefined {
  if (season === undefined) return episode === undefined ? undefined : text('home_more_episode_only', { episode })
  if (episode === undefined) return text('home_more_season_only', { season })
  return text('home_more_season_episode', { season, episode })
}

export const moreListSeasonTitle = (place: Place, text: PlaceText, language: Language): string | undefined =>
  language !== 'fa' && place.season !== undefined && place.episode !== undefined
    ? formatEpisodeCode(place)
    : nameOf(place, text)

/** Where an episode stands. Its code knows better than its numbers. */
export const episodeLabel = (episode: Episode, text: PlaceText, language: Language): string | undefined =>
  moreListSeasonTitle(
    parseSeasonEpisodeCode(episode.episode_code) ?? { season: episode.season_number, episode: episode.number },
    text,
    language,
  )

/** What the page of a series calls an episode: "S01E02", for Persian readers in words. */
export function episodeCodeLabel(
  { season, episode = 1 }: Place,
  text: TextOf<'episode_x' | 'season_x_episode_x'>,
  language: Language,
): string {
  if (season === undefined || (language === 'fa' && season < 1)) return text('episode_x', { episode })
  return language === 'fa' ? text('season_x_episode_x', { season, episode }) : episodeCode(season, episode)
}

/** The newest episode of a series that is known. */
function latestPlace({ featured_episode, season, last_season_number, last_episode_number }: Series): Place {
  return (
    parseSeasonEpisodeCode(featured_episode?.episode_code) ?? {
      season: featured_episode?.season_number ?? season?.number ?? last_season_number,
      episode: featured_episode?.number ?? last_episode_number,
    }
  )
}

/** The newest episode, or else how many seasons and episodes there are. */
export const seasonEpisodeLabel = (series: Series, text: PlaceText, language: Language): string | undefined =>
  moreListSeasonTitle(latestPlace(series), text, language) ??
  nameOf({ season: series.seasons_count, episode: series.episodes_count }, text)

function seriesEpisodeCode(series: Series): string | undefined {
  const { season = series.seasons_count, episode = series.episodes_count } = latestPlace(series)
  return formatEpisodeCode({ season, episode })
}

/** The line of a series' card that says how far the series has come. */
export function seriesProgressLabel(series: Series, text: PlaceText, language: Language): string | undefined {
  const label = seasonEpisodeLabel(series, text, language)
  return label && language !== 'fa' ? (seriesEpisodeCode(series) ?? label) : label
}

/** What the page of a series calls one of its episodes. Those without a number would all be the first one. */
export function episodeName(
  { number: episode, episode_code, title }: Episode,
  season: number | undefined,
  text: TextOf<'episode_x' | 'season_x_episode_x'>,
  language: Language,
): string {
  const place = { season, episode: episode ?? parseSeasonEpisodeCode(episode_code)?.episode }
  return (place.episode === undefined && title?.trim()) || episodeCodeLabel(place, text, language)
}

/** What a season is called where one is chosen. Specials, and those without a number, go by their title. */
export const seasonName = ({ number, title }: Season, place: number, text: TextOf<'season_x'>): string =>
  (!number && title) || text('season_x', { season: number ?? place + 1 })

/** "Season 2, episode 5" of an episode, by the seasons' own numbers; empty where it is in none of them. */
export function seasonEpisodeTitle(
  seasons: readonly Season[],
  media: Pick<Episode, 'id' | 'season_id'> | undefined,
  text: TextOf<'episode_x' | 'season_x_episode_x'>,
): string {
  const place = media ? seasons.findIndex(({ id }) => id === media.season_id) : -1
  const { number, title, episodes = [] } = seasons[place] ?? {}
  const placeInSeason = episodes.findIndex(({ id }) => id === media?.id)
  if (placeInSeason < 0) return ''
  const episode = episodes[placeInSeason]?.number ?? placeInSeason + 1
  return !number && title
    ? sideBySide(title, text('episode_x', { episode }))
    : text('season_x_episode_x', { season: number ?? place + 1, episode })
}
