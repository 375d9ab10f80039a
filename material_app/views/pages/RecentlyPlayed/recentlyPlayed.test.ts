import { RecentlyPlayed } from 'shared/models/RecentlyPlayed.ts'
import { expect, it } from 'vitest'
import { recentlyPlayedAddress } from './recentlyPlayedAddress.ts'
import { recentlyPlayedLines } from './recentlyPlayedLines.ts'

const watched = {
  id: 7,
  release_date: '2019-04-02',
  duration: 5100,
  genres: [
    { id: 1, title: ' Drama ' },
    { id: 2, title: '' },
    { id: 3, title: 'Family' },
  ],
  updated_at: '2024-01-05T10:00:00Z',
}
const text = (_: string, values: object = {}) => `Episode ${Object.values(values)}`
const facts = ['2019 | 1h:25m', 'Drama · Family', '2024 Jan 5']

it.each([
  [
    { type: 'series', season_number: 12, number: 3, series_id: 4 },
    ['S12E03', ...facts],
    'series/4?seasonId=0&episodeId=7',
  ],
  [{ type: 'series', order: 3 }, ['Episode 3', ...facts], 'series/0?seasonId=0&episodeId=7'],
  [{ type: 'stream', order: 3, channel_id: 9 }, facts, 'channels/9?playlistId=0&videoId=7'],
  [{ type: 'movie' }, ['Drama · Family', '2019 | 1h:25m', '2024 Jan 5'], 'movies/7'],
  [{}, ['Drama · Family', '2019 | 1h:25m', '2024 Jan 5'], undefined],
])('tells of %j and leads to its page', (own, lines, path) => {
  const item = RecentlyPlayed.fromJson({ ...watched, ...own })
  expect(recentlyPlayedLines(item, text, 'en').filter(Boolean)).toEqual(lines)
  expect(recentlyPlayedAddress('/searchRoot/recentlyPlayed', item)).toBe(path && `/searchRoot/${path}`)
})
