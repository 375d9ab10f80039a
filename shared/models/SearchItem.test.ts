/*
 * Checks where a search result leads, which key it gets and how strictly its fields are read. The
 * paths are tested from raw JSON, so the reading of the type is covered with them.
 */
import { expect, it } from 'vitest'
import { SearchItem, searchItemKey, searchItemRoutePath } from './SearchItem.ts'

// Rows that expect undefined lack the parent's id, such as a season without its series, or have a
// type that opens nowhere.
it.each([
  ['Movie', {}, 'movies/9'],
  ['series', {}, 'series/9'],
  ['season', { series_id: 2 }, 'series/2?seasonId=9'],
  ['season', {}, undefined],
  ['episode', { series_id: 2 }, 'series/2?episodeId=9'],
  ['episode', { series_id: 2, series_season_id: 5 }, 'series/2?seasonId=5&episodeId=9'],
  ['stream', { channel_id: 4, playlist_id: 5 }, 'channels/4?playlistId=5&videoId=9'],
  ['stream', { channel_id: 4 }, 'channels/4'],
  ['stream', { playlist_id: 5 }, undefined],
  ['channel', {}, 'channels/9'],
  ['playlist', { channel_id: 4 }, 'channels/4?playlistId=9'],
  ['user_playlist', {}, 'playlists/playlist/9'],
  ['youtube', {}, 'channels/9'],
  ['youtube', { channel_id: 4, playlist_id: 5 }, 'channels/4?playlistId=5&videoId=9'],
  ['podcast', {}, undefined],
  ['person', {}, undefined],
])('opens a result of type %s %j at %s', (type, ids, path) => {
  expect(searchItemRoutePath(SearchItem.fromJson({ id: 9, type, ...ids }))).toBe(path)
})

it('reads a result whose values come in other shapes', () => {
  const item = SearchItem.fromJson({
    id: 3,
    type: 'movie',
    title: 2024,
    original_title: 'Twenty-Four',
    watchers_count: '12',
    duration: 5400.6,
    genres: [{ title: 'without id' }],
  })
  // The text '12' is no count, 5400.6 loses its fraction and the genre without an id is left out.
  expect(item).toMatchObject({ title: '2024', watchers_count: undefined, duration: 5400, genres: [] })
  expect(searchItemKey(item)).toBe('3-movie-movies/3')
  // Without a path the type is dropped from the key as well.
  expect(searchItemKey({ ...item, type: 'podcast' })).toBe('3-null-null')
  expect(() => SearchItem.fromJson({ id: '7' })).toThrow('SearchItem.id: expected a whole number, found "7"')
})
