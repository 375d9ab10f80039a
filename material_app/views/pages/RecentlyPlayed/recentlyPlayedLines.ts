import { formatDateLabel } from 'material_app/utils/formatters.ts'
import { toDate } from 'shared/models/fields.ts'
import type { RecentlyPlayed } from 'shared/models/RecentlyPlayed.ts'
import { formatEpisodeCode } from 'shared/models/seriesTexts.ts'
import { releaseYearOf, shortDurationLabel } from 'shared/models/timeTexts.ts'
import type { Language, TextOf } from 'shared/utils/texts.ts'

type EpisodeText = TextOf<'episode_number'>

/** What the list tells of something watched, below its title. */
export function recentlyPlayedLines(item: RecentlyPlayed, text: EpisodeText, language: Language) {
  const { type, release_date, duration, genres = [], updated_at } = item
  // The length has Latin digits in both languages, so the year beside it has them too.
  const yearAndDuration = [releaseYearOf(release_date, 'en'), shortDurationLabel(duration)].filter(Boolean).join(' | ')
  const genreTitles = genres.map(({ title }) => title?.trim())
  const genreLine = genreTitles.filter(Boolean).join(' · ')
  const date = updated_at && formatDateLabel(toDate(updated_at), language)
  if (type === 'series') return [episodeCode(item, text), yearAndDuration, genreLine, date]
  if (type === 'stream') return [yearAndDuration, genreLine, date]
  return [episodeCode(item, text), genreLine, yearAndDuration, date]
}

function episodeCode({ order, season_number: season }: RecentlyPlayed, text: EpisodeText): string | undefined {
  if (order === undefined) return undefined
  return season === undefined
    ? text('episode_number', { number: order })
    : formatEpisodeCode({ season, episode: order })
}
