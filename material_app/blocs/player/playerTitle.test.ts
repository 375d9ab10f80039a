import { Movie } from 'shared/models/Movie.ts'
import { Episode } from 'shared/models/Series.ts'
import { expect, it } from 'vitest'
import { introMagnifyTitle } from './playerTitle.ts'

const episode = { title: 'مهربانی‌های کوچک', original_title: 'Small Kindnesses' }

it.each([
  [Movie.create({ title: 'قطار شب', original_title: ' The Night Train ' }), 'The Night Train'],
  [Movie.create({ title: 'قطار شب', original_title: ' ' }), 'قطار شب'],
  [Episode.create({ ...episode, season_number: 2, number: 7 }), 'Small Kindnesses S02E07'],
  [Episode.create({ ...episode, number: 3 }), 'Small Kindnesses Episode 3'],
])('opens %j with its original name', (media, title) => {
  expect(introMagnifyTitle(media)).toBe(title)
})
