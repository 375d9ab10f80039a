/*
 * Puts together the lines below a title: place in the series, year with length, genres and the day
 * of watching. The type decides which of them appear and in what order. A line without content
 * stays in the array as undefined or an empty string, so whoever shows them has to skip it.
 */
import { formatDateLabel } from 'material_app/utils/formatters.ts'
import type { translate } from 'material_app/utils/texts.ts'
import { toDate } from 'shared/models/fields.ts'
import type { RecentlyPlayed } from 'shared/models/RecentlyPlayed.ts'
import { episodeCode, moreListSeasonTitle } from 'shared/models/seriesTexts.ts'
import { formatDurationText, releaseYearOf } from 'shared/models/timeTexts.ts'
import { type Language, sideBySide } from 'shared/utils/texts.ts'

/** What the list tells of something watched, below its title. */
export function recentlyPlayedLines(item: RecentlyPlayed, text: typeof translate, language: Language) {
  const { type, release_date, duration, genres = [], updated_at, season_number, order } = item
  // An order of 0 still counts, as just undefined means none. Season 12 with order 3 has no title
  // in words and falls back to 'S12E03'; without a season it reads 'Episode 3'.
  const place =
    order === undefined
      ? undefined
      : (moreListSeasonTitle({ season: season_number, episode: order }, text, language) ??
        episodeCode(season_number ?? 0, order))
  const yearAndDuration = sideBySide(
    releaseYearOf(release_date, language),
    formatDurationText(duration, text, language),
  )
  // ' Drama ', '' and 'Family' become 'Drama · Family': trimming comes first, so that a title of
  // mere spaces drops out too.
  const genreTitles = genres.map(({ title }) => title?.trim())
  const genreLine = genreTitles.filter(Boolean).join(' · ')
  const date = updated_at && formatDateLabel(toDate(updated_at), language)
  if (type === 'series') return [place, yearAndDuration, genreLine, date]
  if (type === 'stream') return [yearAndDuration, genreLine, date]
  // Films and unknown kinds: the genres stand before the year here.
  return [place, genreLine, yearAndDuration, date]
}
