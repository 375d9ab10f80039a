/*
 * Builds the whole catalogue once, while the module loads: films, series with seasons and
 * episodes, and channels with playlists and videos, out of bare facts and stories found by slug.
 * Films are made first, then series, then channels, and one counter gives out ids along the way,
 * so something added early moves the ids of whatever is made after it. A parent is created with
 * empty lists that are filled afterwards, because its children point back to it. The flat lists
 * near the end are drawn from these finished trees. A slug that can't be found throws, and so
 * stops the load.
 */
import index from '../media/pictures/index.json'
import { clips } from '../studio/clips.ts'
import { type Captions, usualCaptions } from './captions.ts'
import { type ChannelFacts, channels as channelFacts, type PlaylistFacts } from './channels.ts'
import { dailyWords } from './dailyWords.ts'
import { firstMeaning, lookUp } from './dictionary.ts'
import { type FilmFacts, films as filmFacts } from './films.ts'
import { type Footage, filmedStory, lineWith, minuteFrom, trailerOf } from './footage.ts'
import { type Genre, genreOf } from './genres.ts'
import { type Recording, recordingOf, recordingOfStory } from './recordings.ts'
import { type SeriesFacts, series as seriesFacts } from './series.ts'
import { type Access, type ShortFilmFacts, shortFilms } from './shortFilms.ts'
import type { Texts } from './texts.ts'

interface Shown {
  /** No two things of the catalogue share an id, whatever their kinds. */
  readonly id: number
  readonly title: Texts
  /** May be empty. */
  readonly description: Texts
  readonly level: string
  /** The beginning of the names of its pictures. Empty: there are none. */
  readonly picture: string
  readonly watchers: number
  /** How many days ago it came. */
  readonly age: number
}

interface Playable extends Shown {
  readonly recording: Recording
  readonly genres: readonly Genre[]
}

export interface Film extends Playable {
  readonly kind: 'movie'
  readonly facts: FilmFacts
  readonly trailer?: Footage
  readonly access: Access
  readonly captions: readonly Captions[]
}

export interface Episode extends Playable {
  readonly kind: 'episode'
  readonly season: Season
  /**
   * Counted from 1 within its season, not through the whole series.
   */
  readonly number: number
}

export interface Video extends Playable {
  readonly kind: 'stream'
  readonly channel: Channel
  readonly playlist?: Playlist
  /**
   * Counted from 1 within its playlist or, without one, among the unlisted videos of the channel.
   */
  readonly number: number
}

/** Whatever can be played. */
export type Title = Film | Episode | Video

export interface Season {
  readonly id: number
  /**
   * This way back up closes a circle, so JSON.stringify throws on a season or an episode.
   */
  readonly series: Series
  readonly number: number
  readonly episodes: readonly Episode[]
}

export interface Series extends Shown {
  readonly kind: 'series'
  readonly facts: SeriesFacts
  readonly genres: readonly Genre[]
  readonly seasons: readonly Season[]
}

export interface Playlist {
  readonly id: number
  readonly channel: Channel
  readonly number: number
  readonly facts: PlaylistFacts
  readonly videos: readonly Video[]
}

export interface Channel extends Shown {
  readonly kind: 'channel'
  readonly facts: ChannelFacts
  readonly playlists: readonly Playlist[]
  /** In none of them. */
  readonly unlisted: readonly Video[]
}

let lastId = 100
/**
 * Raised before it is given out, so the first film gets 101. Seasons and playlists draw from it as
 * well.
 */
const newId = () => ++lastId

/**
 * Made once for each slug and then shared: a film and a video that plays the same story hold the
 * very same recording.
 */
const recordings = new Map([...index.films, ...Object.keys(clips)].map(slug => [slug, recordingOfStory(slug)]))

function ofStory(slug: string) {
  const recording = recordings.get(slug)
  if (!recording) throw new Error(`There is no story "${slug}"`)
  const { title, titleFa, description, descriptionFa, level } = filmedStory(slug)
  return {
    recording,
    title: { en: title, fa: titleFa },
    description: { en: description, fa: descriptionFa },
    level,
  }
}

function named<T extends { readonly slug: string }>(list: readonly T[], slug: string): T {
  const found = list.find(each => each.slug === slug)
  if (!found) throw new Error(`There is no "${slug}"`)
  return found
}

function filmOf(facts: FilmFacts | ShortFilmFacts, place: number): Film {
  // `plays` tells the two kinds apart. Facts that have it bring their own texts and get their
  // level from the stories they play; the others take all of that from the one story behind their
  // slug.
  const isShort = 'plays' in facts
  const own = isShort
    ? {
        title: facts.title,
        description: facts.description ?? { en: '', fa: '' },
        recording: recordingOf(facts.slug, facts.plays, facts.writes),
        level: levelOf(facts.plays.map(({ story }) => story)),
        picture: facts.picture ?? '',
      }
    : { ...ofStory(facts.slug), picture: `film-${facts.slug}` }
  // Facts that lack these fields get the defaults: a trailer, open access and the usual two
  // subtitle files.
  const { hasNoTrailer = false, access = 'open', captions = usualCaptions }: Partial<ShortFilmFacts> = facts
  return {
    kind: 'movie',
    id: newId(),
    ...own,
    watchers: facts.watchers,
    age: 2 + place * 9,
    genres: facts.genres.map(genreOf),
    facts,
    trailer: hasNoTrailer ? undefined : trailerOf(own.recording),
    access,
    captions,
  }
}

export const films: readonly Film[] = [...filmFacts, ...shortFilms].map(filmOf)

type Part = Pick<Episode, 'title' | 'description' | 'level' | 'recording' | 'picture'>

const wordOfTheDay = ([word, story, scene]: (typeof dailyWords)[number]): Part => {
  const entry = lookUp(word)
  if (!entry) throw new Error(`The dictionary lacks "${word}"`)
  // An entry without examples gives two empty strings here instead of throwing.
  const [[en = '', fa = ''] = []] = entry.examples
  return {
    title: { en: word.charAt(0).toUpperCase() + word.slice(1), fa: firstMeaning(entry) },
    description: { en, fa },
    level: entry.level,
    recording: recordingOf(`word-${word.toLowerCase()}`, minuteFrom(lineWith(story, word))),
    picture: `scene-${story}-${scene}`,
  }
}

/** What the episodes of a series play, in their order. */
const partsOf = (slug: string): readonly Part[] =>
  slug === 'a-word-a-day'
    ? dailyWords.map(wordOfTheDay)
    : named(index.series, slug).episodes.map(({ slug, film, title, titleFa }) => ({
        ...ofStory(film),
        title: { en: title, fa: titleFa },
        picture: `episode-${slug}`,
      }))

export const series: readonly Series[] = seriesFacts.map((facts, place) => {
  const { title, titleFa, description, descriptionFa } = named(index.series, facts.slug)
  const parts = partsOf(facts.slug)
  const seasons: Season[] = []
  // Keeps the very array that the loop below pushes to, so `seasons` must be filled and never
  // replaced.
  const made: Series = {
    kind: 'series',
    id: newId(),
    title: { en: title, fa: titleFa },
    description: { en: description, fa: descriptionFa },
    level: rangeOf(parts),
    picture: `series-${facts.slug}`,
    watchers: facts.watchers,
    age: 1 + place * 3,
    genres: facts.genres.map(genreOf),
    facts,
    seasons,
  }
  // Counts parts through all seasons, while `number` starts again in each. Seasons of 4 and 3 take
  // parts 0 to 3 and 4 to 6. Parts beyond the sum of the lengths are left out, and a length that
  // asks for too many gives a shorter or empty season.
  let begun = 0
  for (const length of facts.seasons) {
    const episodes: Episode[] = []
    const season = { id: newId(), series: made, number: seasons.length + 1, episodes }
    seasons.push(season)
    // The bounds of the slice are worked out before the body raises `begun`, so counting inside
    // the loop doesn't move them.
    for (const part of parts.slice(begun, begun + length)) {
      begun++
      // With 9,000 watchers, the first three episodes get 9,000, 4,500 and 3,000. They came a week
      // apart: if there are seven parts and the series is 1 day old, the first is 1 + 7 × 6 = 43
      // days old and the seventh is 1.
      episodes.push({
        kind: 'episode',
        id: newId(),
        ...part,
        watchers: Math.round(facts.watchers / begun),
        age: made.age + 7 * (parts.length - begun),
        genres: made.genres,
        season,
        number: episodes.length + 1,
      })
    }
  }
  return made
})

export const channels: readonly Channel[] = channelFacts.map((facts, place) => {
  const { title, titleFa, description, descriptionFa } = named(index.channels, facts.slug)
  const playlists: Playlist[] = []
  const unlisted: Video[] = []
  const made: Channel = {
    kind: 'channel',
    id: newId(),
    title: { en: title, fa: titleFa },
    description: { en: description, fa: descriptionFa },
    level: levelOf(facts.playlists.flatMap(({ videos }) => videos.map(([story]) => story))),
    picture: `channel-${facts.slug}`,
    watchers: facts.subscribers * 3,
    age: 1 + place,
    facts,
    playlists,
    unlisted,
  }
  // Fills the first "{title}" of each language with the title of the story; a title without it
  // stays as written. Genres come from the film, or from the film that a clip is cut from, so a
  // story that isn't among `filmFacts` throws here.
  const videoOf = ([slug, title]: PlaylistFacts['videos'][number], number: number, playlist?: Playlist): Video => {
    const story = ofStory(slug)
    const clip = clips[slug]
    return {
      kind: 'stream',
      id: newId(),
      ...story,
      title: {
        en: title.en.replace('{title}', story.title.en),
        fa: title.fa.replace('{title}', story.title.fa),
      },
      picture: clip ? `scene-${clip.story}-${clip.scenes[0]}` : `film-${slug}`,
      watchers: Math.round(facts.subscribers / ((playlist?.number ?? 0) + number)),
      age: made.age + (playlist?.number ?? 0) + 4 * number,
      genres: named(filmFacts, clip?.story ?? slug).genres.map(genreOf),
      channel: made,
      playlist,
      number,
    }
  }
  for (const playlistFacts of facts.playlists) {
    const videos: Video[] = []
    const playlist = { id: newId(), channel: made, number: playlists.length + 1, facts: playlistFacts, videos }
    playlists.push(playlist)
    for (const video of playlistFacts.videos) videos.push(videoOf(video, videos.length + 1, playlist))
  }
  // These have no playlist, which counts as 0 in their watchers and age.
  for (const video of facts.unlisted ?? []) unlisted.push(videoOf(video, unlisted.length + 1))
  return made
})

/** "A1-B1": from the easiest to the hardest of them. */
function rangeOf(parts: readonly { readonly level: string }[]): string {
  // Sorting as text is enough, since the letter comes before the digit. B1, A2 and A1 give
  // "A1-B1"; the set makes a single level "A2" and not "A2-A2". An empty list gives an empty
  // string.
  const levels = parts.map(({ level }) => level).sort()
  return [...new Set([levels[0], levels.at(-1)])].join('-')
}

function levelOf(stories: readonly string[]): string {
  return rangeOf(stories.map(ofStory))
}

export const episodesOf = ({ seasons }: Series): readonly Episode[] => seasons.flatMap(({ episodes }) => episodes)
/**
 * A story that stands in several playlists comes up once for each, as separate videos with their
 * own ids.
 */
export const videosOf = ({ playlists, unlisted }: Channel): readonly Video[] => [
  ...playlists.flatMap(({ videos }) => videos),
  ...unlisted,
]

export const episodes = series.flatMap(episodesOf)
export const videos = channels.flatMap(videosOf)
export const titles: readonly Title[] = [...films, ...episodes, ...videos]

/**
 * Sorts a copy, because `sort` changes its array in place and these lists are shared. Equal ages
 * keep the order they came in.
 */
export const newestFirst = <T extends Shown>(items: readonly T[]): readonly T[] =>
  [...items].sort((a, b) => a.age - b.age)
export const mostWatchedFirst = <T extends Shown>(items: readonly T[]): readonly T[] =>
  [...items].sort((a, b) => b.watchers - a.watchers)
/**
 * Takes no channels, as their facts have no `rates`.
 */
export const bestFirst = <T extends Film | Series>(items: readonly T[]): readonly T[] =>
  [...items].sort((a, b) => b.facts.rates[0] - a.facts.rates[0])
