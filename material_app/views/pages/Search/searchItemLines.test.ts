/*
 * Checks the counts of series and channels with a stub for the translation, so the wording of the
 * real texts does not matter.
 */
import { SearchItem } from 'shared/models/SearchItem.ts'
import { expect, it } from 'vitest'
import { searchItemLines } from './searchItemLines.ts'

/** Shows the key and the values that a text was asked for with. */
const text = (key: string, values: object = {}) => [key, ...Object.values(values)].join(' ')

// Values after the counts are the expected lines. None means an empty list, and a count of zero is
// left out.
it.each([
  ['series', { seasons_count: 2, episodes_count: 8 }, 'x_seasons 2 · x_episodes 8'],
  ['series', {}],
  ['channel', { playlists_count: 3, videos_count: 9 }, 'x_playlists 3 · x_videos 9'],
  ['channel', { seasons_count: 0, episodes_count: 0, videos_count: 9 }, 'x_videos 9'],
])('counts what is in a %s with %j', (type, counts, ...lines) => {
  expect(searchItemLines(SearchItem.fromJson({ id: 1, type, ...counts }), text as never, 'en')).toEqual(lines)
})
