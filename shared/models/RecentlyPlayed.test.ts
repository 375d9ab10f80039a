/*
 * Checks that one entry with texts for numbers and an unreadable date is still read.
 */
import { expect, it } from 'vitest'
import { RecentlyPlayed } from './RecentlyPlayed.ts'

it('reads what was played lately, whatever is wrong with its dates and numbers', () => {
  // `order` is missing and takes its 4 from `number`, while the unreadable date and rate become
  // undefined without failing the record.
  expect(
    RecentlyPlayed.fromJson({
      id: '8',
      type: 'MOVIE',
      number: 4,
      watchers_count: '12',
      imdb_rate: '7.5',
      updated_at: 'yesterday',
      release_date: '2026-01-02',
      rotten_tomato_rate: 'none',
    }),
  ).toMatchObject({
    id: 8,
    type: 'movie',
    order: 4,
    number: 4,
    watchers_count: 12,
    imdb_rate: 7.5,
    updated_at: undefined,
    release_date: '2026-01-02',
    rotten_tomato_rate: undefined,
  })
})
