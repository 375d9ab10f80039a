/*
 * Checks that search results of many types turn into media with the right kind and fields, and
 * that titles follow the reader's language. Plain JSON goes through SearchItem.fromJson, then
 * mediaOfSearchItem, then mediaInfo, so a value lost at one of these steps fails its row. One
 * table covers the types, the other the titles.
 */
import { expect, it } from 'vitest'
import { mediaInfo } from './mediaInfo.ts'
import { SearchItem } from './SearchItem.ts'
import { mediaOfSearchItem, searchItemTitle } from './searchItemMedia.ts'

const photos = [{ url: 'poster.webp', ratio: '3:4' }]

// Rows name only what is peculiar to their type, as toMatchObject ignores other fields. The code
// "pilot" has no numbers to parse, a channel title without an id makes no channel record, and the
// unknown type "opera" ends up as a channel.
it.each([
  ['Movie', { duration: 5400 }, { kind: 'movie', duration: 5400 }],
  ['series', { seasons_count: 2 }, { kind: 'series', seasons_count: 2 }],
  ['season', { series_id: 4, series_title: 'Harbour' }, { kind: 'season', series: { title: 'Harbour' } }],
  ['episode', { episode_code: 'S02E10', series_season_id: 8 }, { season_id: 8, season_number: 2, number: 10 }],
  ['episode', { episode_code: 'pilot' }, { season_number: undefined, number: undefined }],
  ['user_playlist', { channel_id: 5, channel_title: 'Tea' }, { kind: 'playlist', channel: { id: 5, title: 'Tea' } }],
  ['playlist', { channel_title: 'Tea' }, { kind: 'playlist', channel: undefined }],
  ['stream', { channel_title: 'Tea' }, { kind: 'stream', channel_name: 'Tea' }],
  ['youtube', { channel_title: 'Tea' }, { kind: 'channel', owner: 'Tea' }],
  ['opera', {}, { kind: 'channel' }],
])('turns a result of type %s %j into its media', (type, more, expected) => {
  const media = mediaOfSearchItem(SearchItem.fromJson({ id: 3, type, original_title: 'Tea', photos, ...more }))
  expect(media).toMatchObject(expected)
  expect(mediaInfo(media)).toMatchObject({ mediaId: 3, mediaTitle: 'Tea', photos: [{ url: 'poster.webp' }] })
})

it.each([
  [{ title: 'چای', original_title: 'Tea' }, 'Tea', 'چای'],
  [{ title: 'چای' }, 'چای', 'چای'],
  [{ original_title: 'Tea' }, 'Tea', 'Tea'],
])('calls a result with the titles %j "%s", in Persian "%s"', (titles, english, persian) => {
  const item = SearchItem.fromJson({ id: 3, type: 'channel', ...titles })
  expect([searchItemTitle(item, 'en'), searchItemTitle(item, 'fa')]).toEqual([english, persian])
  // The media has one title whatever the language: the original one where it exists.
  expect(mediaInfo(mediaOfSearchItem(item)).mediaTitle).toBe(english)
})
