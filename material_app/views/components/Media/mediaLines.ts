import { mediaOf, type ShownMedia } from 'material_app/models/ShownMedia.ts'
import { formatRelativeTime } from 'material_app/utils/formatters.ts'
import type { translate } from 'material_app/utils/texts.ts'
import { toDate } from 'shared/models/fields.ts'
import { genreTitles } from 'shared/models/Genre.ts'
import type { Media } from 'shared/models/Media.ts'
import { mediaInfo } from 'shared/models/mediaInfo.ts'
import { type Award, rankedYear } from 'shared/models/SimpleSliderItem.ts'
import { episodeCodeLabel, episodeLabel, seasonEpisodeLabel, seriesProgressLabel } from 'shared/models/seriesTexts.ts'
import {
  durationText,
  formatDurationText,
  relativeDayText,
  releaseYearOf,
  updatedText,
} from 'shared/models/timeTexts.ts'
import { digits, type Language, listed, sideBySide } from 'shared/utils/texts.ts'
import { countsText } from './countsText.ts'
import { lengthOf } from './mediaLook.ts'

/** A text, or a name after its paler label. */
export type MediaLine = string | { readonly label: string; readonly value: string }

interface Asked {
  readonly media: Media
  readonly shown: ShownMedia
  readonly text: typeof translate
  readonly language: Language
}

type Fact = (asked: Asked) => string | undefined
type Line = (asked: Asked) => MediaLine | undefined

const joined =
  (...facts: readonly Fact[]): Fact =>
  asked =>
    sideBySide(...facts.map(fact => fact(asked)))

function genresOf(media: Media): readonly string[] {
  const own = 'genres' in media ? (media.genres ?? []) : []
  const featured = media.kind === 'series' ? media.featured_episode?.genres : undefined
  return genreTitles(own.length ? own : featured)
}

const genres: Fact = ({ media }) => genresOf(media).join(' · ')
const listedGenres: Fact = ({ media, language }) => listed(genresOf(media), language)

const year: Fact = ({ media, language }) => releaseYearOf(mediaInfo(media).releaseDate, language)

/** Entries of mixed lists don't tell films of today from old ones that have just been added. */
const yearOrAdded: Fact = ({ media, shown, language }) => {
  const { releaseDate, addedDate } = mediaInfo(media)
  return releaseYearOf(releaseDate ?? (shown.kind && addedDate), language)
}

const rankYear: Fact = ({ media, language }) =>
  rankedYear({ description: undefined, ...media, release_date: mediaInfo(media).releaseDate }, language)

const yearOrUpdated: Fact = asked => year(asked) ?? releaseYearOf(updatedAt(asked.media), asked.language)

const length: Fact = ({ media, text, language }) => formatDurationText(lengthOf(media), text, language)

const lengthInWords: Fact = ({ media, language }) => durationText(lengthOf(media), language)

const place: Fact = ({ media, text, language }) => {
  if (media.kind === 'series') return seasonEpisodeLabel(media, text, language)
  return media.kind === 'episode' ? episodeLabel(media, text, language) : undefined
}

/** The same where one goes on, also with what stands outside of the seasons. */
const ownPlace: Fact = asked => {
  const { media, text, language } = asked
  if (media.kind !== 'episode' || media.number === undefined) return place(asked)
  return episodeCodeLabel({ season: media.season_number, episode: media.number }, text, language)
}

const counts: Fact = ({ media, text }) => {
  if (media.kind !== 'episode' || !media.episode_count) return undefined
  return countsText('series', { seasons_count: media.season_count, episodes_count: media.episode_count }, text)
}

const progress: Fact = ({ media, text, language }) =>
  media.kind === 'series' ? seriesProgressLabel(media, text, language) : undefined

const award: Fact = ({ shown, language }) => {
  const [first] = 'awards' in shown ? (shown.awards ?? []) : ([] as readonly Award[])
  return first && digits([first.award_type, first.year].filter(Boolean).join(' '), language)
}

const updatedAt = (media: Media) => ('updated_at' in media ? media.updated_at : undefined)

/** After "Updated" a word such as "Yesterday" begins small. What has a number may be a date. */
const updated = (when: string, text: Asked['text']) =>
  text('updated_x', { x: /\d/.test(when) ? when : when.toLowerCase() })

const updatedAgo: Fact = ({ media, text, language }) => {
  const date = toDate(updatedAt(media) ?? '')
  return Number.isNaN(date.getTime()) ? undefined : updated(formatRelativeTime(date, language), text)
}

const updatedDay: Fact = ({ media, text, language }) => {
  const day = relativeDayText(updatedAt(media), text, language)
  return day && updated(day, text)
}

const updatedDate: Fact = ({ media, text, language }) => updatedText(updatedAt(media), text, language)

const words: Fact = ({ media, text }) => {
  const count = mediaInfo(media).vocab?.vocab_count
  return count ? text('vocab_count_txt', { count }) : undefined
}

const labelled =
  (label: 'channel' | 'playlist', nameOf: (media: Media) => string | undefined): Line =>
  ({ media, text }) => {
    const value = nameOf(media)?.trim()
    return value ? { label: text(label), value } : undefined
  }

const channel = labelled('channel', media => {
  if (media.kind === 'subscribedChannel') return media.title
  return media.kind === 'stream' ? media.channel_name : undefined
})

const playlist = labelled('playlist', media => {
  if (media.kind === 'subscribedChannel') return media.playlist?.title
  return media.kind === 'stream' ? (media.playlist_title ?? media.playlist_name) : undefined
})

const summary = [joined(listedGenres, year, length, place, updatedAgo)]
const listedVideo = [joined(yearOrAdded, length), genres, channel, playlist]

interface LineSet {
  readonly any: readonly Line[]
  readonly series?: readonly Line[]
  readonly stream?: readonly Line[]
}

const sets = {
  /** An upright card of a row. */
  poster: { any: [award, genres, place, joined(yearOrAdded, length)] },
  /** The same among winners of awards. */
  winner: { any: [award, place, length] },
  /** Beside the place among the best. */
  ranked: { any: [rankYear] },
  year: { any: [year] },
  length: { any: [length] },
  /** A wide card with room for one long line. */
  summary: { any: summary, stream: [joined(year, length), channel, playlist, updatedDay] },
  /** The same among videos of one channel. */
  ownVideo: { any: summary, stream: [joined(year, length), playlist, updatedDay] },
  /** The newest video of a channel to which the user has subscribed. */
  news: { any: [joined(year, length), channel, playlist] },
  /** Over a wide picture, where there is room for little. */
  cover: { any: [ownPlace], stream: [length] },
  /** The same among what everybody watches, where an episode stands for its series. */
  trend: { any: [counts], stream: [length] },
  /** Beside the title to which it is similar. */
  similar: { any: [genres, joined(year, length)], series: [genres, year] },
  /** A card or a row of a full list. */
  listed: {
    any: [place, genres, joined(year, length)],
    series: [progress, joined(year, length), genres],
    stream: listedVideo,
  },
  /** The same among picks, where the genres say most. */
  picked: {
    any: [place, genres, joined(year, length)],
    series: [genres, joined(year, length)],
    stream: listedVideo,
  },
  /** An episode or a video on the page of its series or channel. */
  part: {
    any: [joined(yearOrUpdated, lengthInWords, updatedDate)],
    stream: [joined(lengthInWords, updatedDate), words],
  },
} satisfies Record<string, LineSet>

export type MediaLineSet = keyof typeof sets

/** What a place tells of a media below its title. What isn't known takes no line. */
export function mediaLines(
  shown: ShownMedia,
  which: MediaLineSet,
  text: typeof translate,
  language: Language,
): readonly MediaLine[] {
  const media = mediaOf(shown)
  const set: LineSet = sets[which]
  const lines = (media.kind === 'series' && set.series) || (media.kind === 'stream' && set.stream) || set.any
  return lines.flatMap(line => line({ media, shown, text, language }) || [])
}
