/*
 * Reads the cards of sliders from JSON that varies in shape, and builds the same cards from
 * subscribed media. While reading, the type is settled first, because the share link and the
 * duration both depend on it. Whole numbers go through one tolerant reader, which is used for the
 * fields as well as for the ids in links. The remaining functions work on finished cards: one
 * makes a key, another finds a year to show.
 */
import type { Language } from '../utils/texts.ts'
import { flag, int, isAbsent, isJson, type Json, list, shown, text } from './fields.ts'
import { anyText, numberFrom, parseNumber } from './looseFields.ts'
import type { Media } from './Media.ts'
import { MediaType } from './MediaType.ts'
import { mediaInfo } from './mediaInfo.ts'
import { Photo } from './Photo.ts'
import { RottenTomatoRate } from './RottenTomatoRate.ts'
import { type RecordOf, record } from './record.ts'
import { channelRoutePath, movieRoutePath, seriesEpisodeRoutePath } from './routePaths.ts'
import { Subtitle } from './Subtitle.ts'
import { releaseYearOf } from './timeTexts.ts'
import { Vocab } from './Vocab.ts'

export const Award = record('Award', { award_type: text, category: text, year: int })
export type Award = RecordOf<typeof Award>

/**
 * Lifts a change of numbers to values of unknown shape: what parseNumber cannot read stays
 * undefined and never reaches the change.
 */
const changed = (change: (number: number) => number) => (found: unknown) => {
  const number = parseNumber(found)
  return number === undefined ? undefined : change(number)
}
/**
 * Cuts towards zero instead of rounding, so '95.9' gives 95 and -1.5 gives -1.
 */
const wholeIn = changed(Math.trunc)
const whole = numberFrom(wholeIn)

/**
 * The JSON holds a bare count where the card holds a Vocab: 300 becomes a Vocab with vocab_count
 * 300.
 */
const totalVocabs = Vocab.readBy(found => Vocab.create({ vocab_count: int.codec.read(found) }))

/** The one card of all sliders. Other records are turned into it by the functions below. */
export const SimpleSliderItem = record(
  'SimpleSliderItem',
  {
    id: whole.or(0),
    photos: list(Photo),
    vocab: totalVocabs.from('total_vocabs'),
    title: shown(text).or(''),
    description: shown(anyText),
    /** Where a press leads, if not to the media itself. */
    link: text,
    shareLink: text,
    type: MediaType,
    last_time: whole,
    duration: whole,
    imdb_top_250_rank: int,
    imdb_rate: numberFrom(parseNumber),
    level: text,
    series_id: whole,
    series_season_id: whole,
    series_title: shown(text),
    channel_id: whole,
    playlist_id: whole,
    playlist_title: shown(anyText),
    awards: list(Award),
    rotten_tomato_rate: RottenTomatoRate,
    release_date: anyText,
    country: anyText,
    company: anyText,
    genre: anyText,
    transcode_url: anyText,
    trailer_transcode_url: anyText,
    subtitles: list(Subtitle),
    need_change_ip: flag,
    watchers_count: whole,
    created_at: anyText,
    updated_at: anyText,
    last_activity_at: anyText,
    season_number: whole,
    number: whole,
    is_watched: flag.nullAs(false),
    order: whole,
    auto_caption: flag,
    publish_date: anyText,
  },
  {
    // Gets the raw JSON, so ids and durations still have to be parsed by the helpers. A shareLink
    // already in the JSON wins over the one worked out from the type.
    read: json => {
      const type = typeOf(json)
      return { type, shareLink: json.shareLink ?? shareLinkOf(type, json), duration: durationOf(type, json) }
    },
    notCompared: ['id'],
    prints: 'SimpleSlider(photo:photos, vocab, title, description, link, lastTime:last_time, duration)',
  },
)
export type SimpleSliderItem = RecordOf<typeof SimpleSliderItem>

/** An item without a type that is known shows by its keys what it is. */
function typeOf(json: Json): MediaType | undefined {
  // media_type goes before type, so an item with media_type 'series' and type 'movie' is a series.
  const given = json.media_type ?? json.type
  const name = isAbsent(given) ? undefined : text.codec.read(given)
  // These two names are compared as written, before the lower-casing below, and turned into the
  // types that shareLinkOf knows.
  if (name === 'stream_channel') return 'stream'
  if (name === 'youtube_video') return 'youtube'
  const type = MediaType.fromText(name?.toLowerCase())
  if (type) return type
  // The presence of a key decides, even if its value is null. This comes before seasons_count, so
  // an item with both keys is a movie.
  if ('trailer_transcode_url' in json || 'transcode_url' in json) return 'movie'
  return 'seasons_count' in json ? 'series' : undefined
}

function shareLinkOf(type: MediaType | undefined, json: Json): string | undefined {
  // For an episode or a channel's video this id goes last in the link; for a movie or a series it
  // is the main one.
  const id = wholeIn(json.id)
  if (type === 'movie') return movieRoutePath(id)
  if (type === 'series') return seriesEpisodeRoutePath(id)
  // An episode is reached through its series: series 12, season 3 and id 5 give
  // 'series/12?seasonId=3&episodeId=5'.
  if (type === 'episode') return seriesEpisodeRoutePath(wholeIn(json.series_id), wholeIn(json.series_season_id), id)
  if (type !== 'stream' && type !== 'youtube') return undefined
  // Channel 4, playlist 7 and id 5 give 'channels/4?playlistId=7&videoId=5'. Without a playlist
  // the link is just 'channels/4', and the video's id is dropped.
  return channelRoutePath(wholeIn(json.channel_id), wholeIn(json.playlist_id), id)
}

/** A series lasts as long as its featured episode. */
function durationOf(type: MediaType | undefined, { duration, episode, featured_episode }: Json): number | undefined {
  // isJson drops an episode that is missing or is no object, so reading its duration below cannot
  // fail.
  const episodes = type === 'series' ? [episode, featured_episode].filter(isJson) : []
  // The item's own duration comes first, then that of episode, then that of featured_episode. The
  // test is against undefined, so a length of 0 counts as found.
  return [duration, ...episodes.map(each => each.duration)].map(wholeIn).find(length => length !== undefined)
}

/** Tells the cards of a page apart. */
export const sliderItemKey = ({ id, type, shareLink }: Pick<SimpleSliderItem, 'id' | 'type' | 'shareLink'>): string =>
  `${id}-${type ?? null}-${shareLink ?? null}`

/** Of a title without a date, its description may name the year. */
export function rankedYear(
  { description = '', release_date }: Pick<SimpleSliderItem, 'description' | 'release_date'>,
  language: Language,
): string | undefined {
  // The word boundaries keep a year from being cut out of a longer number, such as 12019. With
  // several years the first one counts, and without a match year is undefined.
  const [year] = /\b(?:19|20)\d{2}\b/.exec(description) ?? []
  // The release date has precedence; the year from the description is used only when releaseYearOf
  // gives nothing for the date.
  return releaseYearOf(release_date, language) ?? releaseYearOf(year, language)
}

/** The card of a subscribed series is that of its featured episode. */
export function sliderItemFromSubscribedContent(media: Media): SimpleSliderItem {
  const { mediaId, mediaTitle, photos, level, duration } = mediaInfo(media)
  if (media.kind === 'subscribedChannel') {
    return SimpleSliderItem.create({ id: mediaId, photos, title: mediaTitle, type: 'stream', duration, level })
  }
  // Media of other kinds give a card of defaults, with id 0, instead of an error.
  if (media.kind !== 'series') return SimpleSliderItem.create()
  // Without a featured episode the card stands for the series itself: its id comes from mediaInfo,
  // its type is 'series', and duration, season and number stay undefined.
  const episode = media.featured_episode
  return SimpleSliderItem.create({
    id: episode?.id ?? mediaId,
    photos,
    title: mediaTitle,
    type: episode ? 'episode' : 'series',
    level,
    series_id: media.id,
    series_title: media.title,
    duration: episode?.duration,
    series_season_id: episode?.season_id,
    season_number: episode?.season_number,
    number: episode?.number,
  })
}
