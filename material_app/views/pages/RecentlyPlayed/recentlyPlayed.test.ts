/*
 * Checks the lines and the link of watched items, from raw JSON through RecentlyPlayed.fromJson to
 * the two functions. The texts of a language must be loaded before `translate` is used, so the
 * English ones come first and the last test loads the Persian ones itself.
 */
import { loadTexts, translate } from 'material_app/utils/texts.ts'
import { RecentlyPlayed } from 'shared/models/RecentlyPlayed.ts'
import { beforeAll, expect, it } from 'vitest'
import { recentlyPlayedAddress } from './recentlyPlayedAddress.ts'
import { recentlyPlayedLines } from './recentlyPlayedLines.ts'

/**
 * 5100 seconds are 1 h 25 min. The spaces around 'Drama' and the empty title are there to be
 * cleaned away.
 */
const watched = {
  id: 7,
  release_date: '2019-04-02',
  duration: 5100,
  genres: [
    { id: 1, title: ' Drama ' },
    { id: 2, title: '' },
    { id: 3, title: 'Family' },
  ],
  updated_at: '2024-01-05T10:00:00',
}
/**
 * Each half is wrapped in direction isolates, and no-break spaces hold number and unit together.
 */
const yearAndLength = '\u20682019\u2069 · \u20681\u00A0h 25\u00A0min\u2069'
const facts = [yearAndLength, 'Drama · Family', '2024 Jan 5']

beforeAll(() => loadTexts('en'))

// Season 12 has just its code, and an episode without season only its number. A film tells its
// genres before its year. An item without type has the lines of a film, but no link.
it.each([
  [
    { type: 'series', season_number: 12, number: 3, series_id: 4 },
    ['S12E03', ...facts],
    'series/4?seasonId=0&episodeId=7',
  ],
  [{ type: 'series', order: 3 }, ['Episode 3', ...facts], 'series/0?seasonId=0&episodeId=7'],
  [{ type: 'stream', order: 3, channel_id: 9 }, facts, 'channels/9?playlistId=0&videoId=7'],
  [{ type: 'movie' }, ['Drama · Family', yearAndLength, '2024 Jan 5'], 'movies/7'],
  [{}, ['Drama · Family', yearAndLength, '2024 Jan 5'], undefined],
])('tells of %j and leads to its page', (own, lines, path) => {
  const item = RecentlyPlayed.fromJson({ ...watched, ...own })
  // Lines without content are dropped before comparing, such as the place of a film.
  expect(recentlyPlayedLines(item, translate, 'en').filter(Boolean)).toEqual(lines)
  expect(recentlyPlayedAddress('/searchRoot/recentlyPlayed', item)).toBe(path && `/searchRoot/${path}`)
})

it('tells Persian readers in their language and calendar', async () => {
  await loadTexts('fa')
  const item = RecentlyPlayed.fromJson({ ...watched, type: 'series', season_number: 1, number: 2 })
  // Without the invisible isolates the expected lines stay readable.
  const lines = recentlyPlayedLines(item, translate, 'fa').map(line => line?.replace(/[\u2068\u2069]/g, ''))
  expect(lines).toEqual(['فصل ۱، قسمت ۲', '۱۳۹۸ · ۱\u00A0ساعت ۲۵\u00A0دقیقه', 'Drama · Family', '۱۵ دی ۱۴۰۲'])
})
