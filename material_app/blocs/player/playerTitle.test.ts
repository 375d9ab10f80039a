/*
 * Checks the two ways of naming a media: introMagnifyTitle keeps to the original name, while
 * playerTitle puts the series name first and adds the place only where the episode has a number.
 */
import { Movie } from 'shared/models/Movie.ts'
import { Episode } from 'shared/models/Series.ts'
import { expect, it } from 'vitest'
import { introMagnifyTitle, playerTitle } from './playerTitle.ts'

const episode = { title: 'مهربانی‌های کوچک', original_title: 'Small Kindnesses' }

it.each([
  [Movie.create({ title: 'قطار شب', original_title: ' The Night Train ' }), 'The Night Train'],
  [Movie.create({ title: 'قطار شب', original_title: ' ' }), 'قطار شب'],
  [Episode.create({ ...episode, season_number: 2, number: 7 }), 'Small Kindnesses S02E07'],
  [Episode.create({ ...episode, number: 3 }), 'Small Kindnesses Episode 3'],
  [Episode.create({ ...episode, season_number: 0 }), 'Small Kindnesses'],
])('opens %j with its original name', (media, title) => {
  expect(introMagnifyTitle(media)).toBe(title)
})

it('gives no episode the place of the first one', () => {
  // Season 2 alone gives no place: without a number, playerTitleParts returns the episode's own
  // name before it comes to the series.
  const titles = [{ number: 7 }, {}].map(place => {
    const special = Episode.create({ title: 'Bloopers', series_title: 'Small Kindnesses', season_number: 2, ...place })
    return playerTitle(special, () => '', 'en')
  })
  expect(titles).toEqual(['Small Kindnesses S02E07', 'Bloopers'])
})
