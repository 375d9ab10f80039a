/*
 * Makes the short lines that stand under the title of a result. The type picks a list of small
 * functions, each of which gives one line or nothing, and flatMap drops the empty ones while
 * keeping the order. A result of unknown type, or of one without a list, is treated as a film.
 */
import type { translate } from 'material_app/utils/texts.ts'
import { genreTitles } from 'shared/models/Genre.ts'
import type { MediaType } from 'shared/models/MediaType.ts'
import { type SearchItem, searchItemMediaType } from 'shared/models/SearchItem.ts'
import { moreListSeasonTitle, parseSeasonEpisodeCode } from 'shared/models/seriesTexts.ts'
import { formatDurationText } from 'shared/models/timeTexts.ts'
import { type Language, listed, sideBySide } from 'shared/utils/texts.ts'
import { countsText } from '../../components/Media/countsText.ts'
import type { MediaLine } from '../../components/Media/mediaLines.ts'

type Text = typeof translate
type Line = (item: SearchItem, text: Text, language: Language) => MediaLine | undefined

/**
 * Builds a line from a name and its label. A series_title of " Dark " gives the value "Dark", and
 * a missing or blank one gives no line.
 */
const labelled =
  (label: 'series' | 'channel' | 'playlist', field: 'series_title' | 'channel_title' | 'playlist_title'): Line =>
  (item, text) => {
    const value = item[field]?.trim()
    return value ? { label: `${text(label)}:`, value } : undefined
  }

const counts =
  (kind: 'series' | 'channel'): Line =>
  (item, text) =>
    countsText(kind, item, text)

const genres: Line = ({ genres }, _, language) => listed(genreTitles(genres, 3), language)

/**
 * Only lengths from 1 to 59 are told in seconds: 45 gives x_seconds with 45, while 60 goes to
 * formatDurationText, as does a missing length, counted as 0.
 */
function lengthOf({ duration = 0 }: SearchItem, text: Text, language: Language): string {
  const isShort = duration > 0 && duration < 60
  return isShort ? text('x_seconds', { x: duration }) : formatDurationText(duration, text, language)
}

const placeAndLength: Line = (item, text, language) => {
  const place = parseSeasonEpisodeCode(item.episode_code)
  // A code that cannot be parsed is shown as it stands.
  const label = (place && moreListSeasonTitle(place, text, language)) ?? item.episode_code
  return sideBySide(label, lengthOf(item, text, language))
}

const film: readonly Line[] = [lengthOf, genres]

/**
 * The order counts beyond the look, since a recent search cuts a stream to its first line and so
 * relies on the channel standing first.
 */
const linesOf: { readonly [Type in MediaType]?: readonly Line[] } = {
  series: [counts('series'), genres],
  season: [labelled('series', 'series_title')],
  episode: [labelled('series', 'series_title'), placeAndLength, genres],
  channel: [counts('channel')],
  playlist: [labelled('channel', 'channel_title')],
  stream: [labelled('channel', 'channel_title'), labelled('playlist', 'playlist_title'), lengthOf],
}

/** What tells a result from others of its kind, the most telling first. */
export const searchItemLines = (item: SearchItem, text: Text, language: Language): readonly MediaLine[] =>
  (linesOf[searchItemMediaType(item) ?? 'movie'] ?? film).flatMap(line => line(item, text, language) || [])
