/*
 * Builds the list of genres from one table of titles, which also yields the type of their names.
 */
import type { Photo } from 'shared/models/Photo.ts'
import { photosNamed } from './pictures.ts'
import type { Texts } from './texts.ts'

const titles = {
  drama: { en: 'Drama', fa: 'درام' },
  comedy: { en: 'Comedy', fa: 'کمدی' },
  family: { en: 'Family', fa: 'خانوادگی' },
  adventure: { en: 'Adventure', fa: 'ماجراجویی' },
  mystery: { en: 'Mystery', fa: 'معمایی' },
  fable: { en: 'Fable', fa: 'افسانه' },
  science: { en: 'Science', fa: 'دانش' },
  romance: { en: 'Romance', fa: 'عاشقانه' },
} satisfies Record<string, Texts>

export type GenreName = keyof typeof titles

export interface Genre {
  readonly id: number
  readonly name: GenreName
  readonly title: Texts
  readonly photos: readonly Photo[]
  readonly icon: readonly Photo[]
}

/**
 * Ids follow the order of the keys: "drama" is 1 and "romance" 8. A genre added anywhere but at
 * the end shifts the ids after it.
 */
export const genres: readonly Genre[] = (Object.keys(titles) as GenreName[]).map((name, index) => ({
  id: index + 1,
  name,
  title: titles[name],
  photos: photosNamed(`genre-${name}`),
  icon: photosNamed(`icon-${name}`),
}))

/**
 * The cast holds because the list has one genre for each key, in the same order.
 */
export const genreOf = (name: GenreName): Genre => genres[Object.keys(titles).indexOf(name)] as Genre
