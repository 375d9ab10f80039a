import { inPersianLetters } from 'shared/utils/texts.ts'
import { byId, notFound } from '../Refusal.ts'
import { channels, episodesOf, series, type Title, titles, videosOf } from './catalogue.ts'
import type { Texts } from './texts.ts'

/** For sample content that names other content by its English title. */
export function called<T extends { readonly title: Texts }>(english: string, items: readonly T[]): T {
  const found = items.find(({ title }) => title.en === english)
  if (!found) throw new Error(`There is nothing called "${english}"`)
  return found
}

/** Calls of the player name an episode by its series too, and a video by its channel or playlist. */
const playedAs = new Map<string, Title['kind']>([
  ['movie', 'movie'],
  ...['episode', 'season', 'series'].map(type => [type, 'episode'] as const),
  ...['stream', 'video', 'playlist', 'channel', 'youtube'].map(type => [type, 'stream'] as const),
])

/** What is played there: of a whole series or channel the first part. */
export function titleOf(type: string, id: number): Title {
  const [first] = [
    ...series.filter(each => each.id === id).flatMap(episodesOf),
    ...channels.filter(each => each.id === id).flatMap(videosOf),
  ]
  const found = titles.find(title => title.id === id) ?? first
  if (!found || found.kind !== playedAs.get(type)) throw notFound()
  return found
}

/** What can be talked about has a page of its own, and each page its comments. */
export function subjectOf(kind: string, id: number) {
  return byId(
    [...titles, ...series, ...channels].filter(each => each.kind === kind),
    id,
  )
}

/** Persian is typed with and without its half-spaces, and on Arabic keyboards. */
const plain = (text: string) =>
  inPersianLetters(text)
    .toLowerCase()
    .replace(/[\u200c\s]+/g, ' ')
    .trim()

/** Titles are found in either language, by words or parts of them in any order. */
export function isFoundBy(search: string, { en, fa }: Texts): boolean {
  const sought = plain(search).split(' ')
  return [en, fa].map(plain).some(text => sought.every(word => text.includes(word)))
}

export const matching = <T extends { readonly title: Texts }>(items: readonly T[], search = ''): readonly T[] =>
  items.filter(({ title }) => isFoundBy(search, title))
