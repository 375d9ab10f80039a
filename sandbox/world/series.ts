/*
 * Lists the facts of four series as plain data, with no logic of its own. Each entry has the facts
 * of a show and, in addition, the size of its seasons.
 */
import type { ShowFacts } from './films.ts'

export interface SeriesFacts extends ShowFacts {
  /** How many episodes each season has. */
  readonly seasons: readonly number[]
}

/**
 * The place in seasons is the season and the number its episodes: [3, 1] means three in the first
 * and one in the second. Together the entries come to 4 + 4 + 4 + 45 = 57 episodes.
 */
export const series: readonly SeriesFacts[] = [
  {
    slug: 'small-kindnesses',
    released: '2024-02-14',
    genres: ['family', 'drama'],
    director: 'leila',
    writer: 'ruth',
    actors: ['mina', 'omid', 'ruth'],
    country: { en: 'Iran', fa: 'ایران' },
    seasons: [2, 2],
    rates: [8.7, 95, 96],
    watchers: 7340,
  },
  {
    slug: 'everyday-laughs',
    released: '2024-06-01',
    genres: ['comedy', 'family'],
    director: 'toby',
    writer: 'reza',
    actors: ['toby', 'ruth', 'reza'],
    country: { en: 'Iran', fa: 'ایران' },
    seasons: [3, 1],
    rates: [8.2, 87, 94],
    watchers: 8120,
  },
  {
    slug: 'on-the-way',
    released: '2025-04-18',
    genres: ['adventure', 'science'],
    director: 'omid',
    writer: 'omid',
    actors: ['reza', 'mina', 'omid'],
    country: { en: 'Iran', fa: 'ایران' },
    seasons: [2, 2],
    rates: [8.5, 92, 89],
    watchers: 5290,
  },
  {
    slug: 'a-word-a-day',
    released: '2023-10-07',
    genres: ['family', 'science'],
    director: 'mina',
    writer: 'ruth',
    actors: ['ruth'],
    country: { en: 'Iran', fa: 'ایران' },
    seasons: [45],
    rates: [7.9, 81, 90],
    watchers: 4650,
  },
]
