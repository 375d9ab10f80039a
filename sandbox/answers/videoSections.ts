import type { SectionType } from 'shared/models/Section.ts'
import {
  bestFirst,
  type Channel,
  channels,
  type Film,
  films,
  mostWatchedFirst,
  newestFirst,
  type Series,
  series,
} from '../world/catalogue.ts'
import { genres } from '../world/genres.ts'
import { photosJson } from '../world/pictures.ts'
import type { Texts } from '../world/texts.ts'
import type { MediaJson } from './MediaJson.ts'

/** A row ends after so many things: the list behind its heading has them all. */
export const rowLength = 10

const texts = {
  newest: { en: 'Newest', fa: 'تازه‌ترین' },
  best: { en: 'Top rated', fa: 'محبوب‌ترین' },
  popular: { en: 'Most watched', fa: 'پربیننده‌ترین' },
}

const section = (type: SectionType, title: string, items: unknown, more: object = {}) => ({
  type,
  title,
  items,
  ...more,
})

/** Lists can be asked for in these orders: the addresses behind a heading name them. */
export const orderNames = ['newest', 'best', 'popular'] as const
type Order = (typeof orderNames)[number]
export const orders: Readonly<Record<Order, <T extends Film | Series>(items: readonly T[]) => readonly T[]>> = {
  newest: newestFirst,
  best: bestFirst,
  popular: mostWatchedFirst,
}

/**
 * Addresses behind a heading come in every shape, and always mean a list of this backend: complete ones, paths with and
 * without a slash before them, and some with a stray comma.
 */
const cards = (write: MediaJson, order: Order, items: readonly (Film | Series)[], address: string) =>
  section('simple_slider', write.text(texts[order]), orders[order](items).slice(0, rowLength).map(write.item), {
    more_url: `${address}?ordering=${order}`,
    is_top_rated: order === 'best',
  })

/** A film for every mood. */
export const moods = {
  type: 'moods',
  title: { en: 'What are you in the mood for?', fa: 'حال‌وهوای چه فیلمی را دارید؟' },
  items: (write: MediaJson) =>
    films.flatMap(film => (film.facts.mood ? { genre: write.text(film.facts.mood), movie: write.film(film) } : [])),
} as const

export const genreRows = (write: MediaJson) =>
  genres.map(genre => ({
    ...write.genre(genre),
    // A genre without an icon has an empty object for one.
    icon: genre.icon.length ? photosJson(genre.icon) : {},
    items: films
      .filter(film => film.genres.includes(genre))
      .slice(0, rowLength)
      .map(write.item),
    more_url: `https://api.tavik.example/video-box/movies?genre_id=${genre.id}`,
  }))

/** The app knows these tiles by their titles alone, which are those of its own texts. */
const tiles: readonly Texts[] = [
  { en: 'Films', fa: 'فیلم‌ها' },
  { en: 'Series', fa: 'سریال‌ها' },
  { en: 'Channels', fa: 'کانال‌ها' },
]

export const videoRoot = (write: MediaJson) => [
  ...tiles.map(title => section('media_box', write.text(title), { has_content: true })),
  section(moods.type, write.text(moods.title), moods.items(write)),
  section('simple_slider', write.text(texts.popular), mostWatchedFirst([...series, ...films]).map(write.item)),
]

export const searchRoot = (write: MediaJson) => [
  section('watched_is_yet', write.text({ en: 'Seen these yet?', fa: 'این‌ها را دیده‌اید؟' }), films.map(write.item), {
    more_url: '/video-box/movies',
  }),
  cards(write, 'popular', series, 'video-box/series'),
]

export const movieBox = (write: MediaJson, withTopRated: boolean) => [
  cards(write, 'newest', films, '/video-box/movies'),
  ...(withTopRated ? [cards(write, 'best', films, '/video-box/movies')] : []),
  ...genreRows(write).map(({ title, items, more_url }) => section('simple_slider', title, items, { more_url })),
]

export const seriesBox = (write: MediaJson, withTopRated: boolean) => [
  cards(write, 'newest', series, 'video-box/series'),
  ...(withTopRated ? [cards(write, 'best', series, 'video-box/series')] : []),
  cards(write, 'popular', series, 'video-box/series'),
]

export function streamBox(write: MediaJson) {
  const row = (title: Texts, items: readonly Channel[], more_url: string) =>
    section('simple_slider', write.text(title), items.map(write.item), { more_url })
  return [
    row(texts.popular, mostWatchedFirst(channels), '/stream-box/channels'),
    row(texts.newest, newestFirst(channels), '/stream-box/channels,?ordering=newest'),
  ]
}
