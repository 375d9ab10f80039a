/*
 * Checks which kind and id a report gets from a media.
 */
import { expect, it } from 'vitest'
import { Movie } from './Movie.ts'
import { reportedItemFromMedia } from './Report.ts'
import { Season } from './Series.ts'

it('reports films by their kind and id, and knows no report of a whole season', () => {
  expect(reportedItemFromMedia(Movie.create({ id: 12 }))).toEqual({ type: 'movie', id: '12' })
  // 'season' is no member of `ReportItemType`, so the type stays undefined.
  expect(reportedItemFromMedia(Season.create({ id: 3 })).type).toBeUndefined()
})
