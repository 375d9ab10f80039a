/*
 * Holds the facts about the films as one hand-written list, and the types that describe them. What
 * a film shares with a series is kept apart from what is given for a film alone. People and genres
 * are stored as names, not as objects, so a reader of a record has to resolve them, as genreOf
 * does for a genre. Nothing here sorts or checks the list when it loads, so its order is the order
 * in which it is written.
 */
import type { GenreName } from './genres.ts'
import type { PersonName } from './people.ts'
import type { Texts } from './texts.ts'

/** What is known of a film or a series beside its stories. */
export interface ShowFacts {
  /**
   * Any string passes the type check, even a misspelt one. filmedStory in footage.ts throws for a
   * slug that it has no story for.
   */
  readonly slug: string
  /**
   * Year, month and day with leading zeros, so comparing two as text compares the dates. A new
   * film has to be put in its place by hand.
   */
  readonly released: string
  /**
   * A name that is no key of the titles in genres.ts fails the type check.
   */
  readonly genres: readonly GenreName[]
  /**
   * One person can have several parts in a film: "mina" directs, writes and plays in
   * "why-is-the-sky-blue". Collecting the people of a film can therefore give the same name twice.
   */
  readonly director: PersonName
  readonly writer: PersonName
  readonly actors: readonly PersonName[]
  readonly country: Texts
  /** Out of 10, and in percent the critics and the audience. */
  readonly rates: readonly [number, number, number]
  readonly watchers: number
}

export interface FilmFacts extends ShowFacts {
  /**
   * Left out where a film has won nothing. The year is stored by itself and not derived from the
   * release.
   */
  readonly award?: readonly [prize: Texts, category: Texts, year: number]
  /** When to watch it. */
  readonly mood?: Texts
}

/**
 * Films from one country share this object, so changing it in place would change all of them.
 */
const iran = { en: 'Iran', fa: 'ایران' }
const ireland = { en: 'Ireland', fa: 'ایرلند' }
const goldenLantern = { en: 'Golden Lantern', fa: 'فانوس زرین' }
const harbourPrize = { en: 'Harbour Prize', fa: 'جایزهٔ بندر' }

/** Each shows the whole story of this name. The newest first. */
export const films: readonly FilmFacts[] = [
  {
    slug: 'the-night-train',
    released: '2025-03-20',
    genres: ['adventure', 'drama'],
    director: 'omid',
    writer: 'reza',
    actors: ['reza', 'mina'],
    country: iran,
    rates: [8.4, 94, 91],
    watchers: 3120,
    award: [goldenLantern, { en: 'Best short film', fa: 'بهترین فیلم کوتاه' }, 2025],
    mood: { en: 'For travellers', fa: 'برای اهل سفر' },
  },
  {
    slug: 'the-smart-fridge',
    released: '2025-01-14',
    genres: ['comedy', 'family'],
    director: 'leila',
    writer: 'toby',
    actors: ['toby', 'ruth', 'reza'],
    country: ireland,
    rates: [8.1, 88, 95],
    watchers: 4870,
    mood: { en: 'For a good laugh', fa: 'برای یک دل سیر خنده' },
  },
  {
    slug: 'the-lighthouse-letter',
    released: '2024-10-02',
    genres: ['mystery', 'adventure'],
    director: 'omid',
    writer: 'ruth',
    actors: ['ruth', 'omid', 'mina'],
    country: ireland,
    rates: [8.8, 97, 93],
    watchers: 2260,
    award: [harbourPrize, { en: 'Best screenplay', fa: 'بهترین فیلم‌نامه' }, 2024],
    mood: { en: 'For a stormy night', fa: 'برای شب‌های توفانی' },
  },
  {
    slug: 'why-is-the-sky-blue',
    released: '2024-08-21',
    genres: ['science', 'family'],
    director: 'mina',
    writer: 'mina',
    actors: ['mina'],
    country: iran,
    rates: [7.9, 90, 86],
    watchers: 1980,
    mood: { en: 'For curious minds', fa: 'برای ذهن‌های کنجکاو' },
  },
  {
    slug: 'the-five-minute-meeting',
    released: '2024-05-05',
    genres: ['drama', 'comedy'],
    director: 'leila',
    writer: 'reza',
    actors: ['leila', 'reza', 'toby'],
    country: iran,
    rates: [7.6, 82, 84],
    watchers: 2730,
    mood: { en: 'After a long day at work', fa: 'بعد از یک روز کاری' },
  },
  {
    slug: 'the-fox-and-the-moon',
    released: '2023-12-21',
    genres: ['fable', 'family'],
    director: 'leila',
    writer: 'ruth',
    actors: ['toby', 'ruth'],
    country: iran,
    rates: [8.6, 96, 97],
    watchers: 5640,
    award: [goldenLantern, { en: 'Best animation', fa: 'بهترین پویانمایی' }, 2023],
    mood: { en: 'Before you sleep', fa: 'پیش از خواب' },
  },
  {
    slug: 'who-ate-the-cake',
    released: '2023-09-10',
    genres: ['mystery', 'comedy', 'family'],
    director: 'mina',
    writer: 'toby',
    actors: ['ruth', 'omid', 'mina'],
    country: ireland,
    rates: [7.8, 85, 92],
    watchers: 3890,
    mood: { en: 'With the whole family', fa: 'با همهٔ خانواده' },
  },
  {
    slug: 'the-yellow-umbrella',
    released: '2023-04-03',
    genres: ['family', 'drama'],
    director: 'leila',
    writer: 'mina',
    actors: ['mina', 'omid'],
    country: iran,
    rates: [8.0, 89, 90],
    watchers: 6210,
    mood: { en: 'On a rainy day', fa: 'در یک روز بارانی' },
  },
]
