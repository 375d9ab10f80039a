/*
 * Checks the rows of the home page: how a last activity is turned back into playable media and a
 * route, and how each list reads its types. The same received text can mean different things in
 * different lists, which the last test pins down.
 */
import { expect, it } from 'vitest'
import { GenresItem, TopNewMedia, WatchTodayItemModel } from './HomeItems.ts'
import { LastActivityItem, lastActivityMedia, lastActivityRoutePath } from './LastActivityItem.ts'

/**
 * An episode with the data of its series; the colour is a hexadecimal text.
 */
const activity = {
  id: 9,
  type: 'episode',
  title: 'The Letter',
  series: { title: 'Night trains' },
  series_id: 4,
  season_id: 5,
  season_number: 1,
  number: 2,
  last_time: 40,
  knowledge_box: { total_words: 300 },
  color: '0xFF176D60',
}

it('plays the last activity again, an episode under the name of its series', () => {
  const item = LastActivityItem.fromJson(activity)
  expect(lastActivityMedia(item)).toMatchObject({
    kind: 'episode',
    id: 9,
    title: 'Night trains',
    series_title: 'Night trains',
    last_time: 40,
    knowledge_status: { vocab_count: 300 },
  })
  // Writing changes two things: the type 'episode' goes out as 'series', and the colour as a
  // decimal text, 0xFF176D60 being 4279725408.
  expect(LastActivityItem.toJson(item)).toMatchObject({ type: 'series', color: '4279725408' })
  // Progress doesn't count in the comparison, but the title does.
  expect(LastActivityItem.equals(item, { ...item, last_time: 90 })).toBe(true)
  expect(LastActivityItem.equals(item, { ...item, title: 'Other' })).toBe(false)
})

// A stream without a playlist gets 0 in its path, while a series without its id has no path,
// though it can still be played.
it.each([
  ['movie', { series_id: 4 }, 'movie', 'movies/9'],
  ['stream', { channel_id: 7, playlist_id: 3 }, 'stream', 'channels/7?playlistId=3&videoId=9'],
  ['stream', { channel_id: 7 }, 'stream', 'channels/7?playlistId=0&videoId=9'],
  ['series', { series_id: 4 }, 'episode', 'series/4?episodeId=9'],
  ['series', {}, 'episode', undefined],
  ['leitner', { creator_id: 1 }, undefined, 'userLeitners/9'],
  ['leitner', { creator_id: 2 }, undefined, 'tavikLeitners/9'],
  ['admin', {}, undefined, undefined],
  ['video', {}, undefined, undefined],
])('opens a last activity of type %s %j', (type, ids, kind, path) => {
  const item = LastActivityItem.fromJson({ id: 9, type, ...ids })
  expect(lastActivityMedia(item)?.kind).toBe(kind)
  // The 1 is compared with `creator_id`: a matching creator leads to the user's own leitners,
  // another one to the Tavik ones.
  expect(lastActivityRoutePath(item, 1)).toBe(path)
})

it('reads the types of new and of daily titles each in its way', () => {
  expect(TopNewMedia.fromJson({ type: 'stream_channel', updated_at: 'yesterday' })).toMatchObject({
    type: 'stream',
    updated_at: undefined,
  })
  const picks = ['movie', 'stream', 'stream_channel', 'episode'].map(
    type => WatchTodayItemModel.fromJson({ type }).type,
  )
  // 'episode' isn't among the texts of this type, so it gives undefined instead of failing.
  expect(picks).toEqual(['movie', 'stream_channel', 'stream_channel', undefined])
  expect(() => GenresItem.fromJson({ items: [] })).toThrow('GenresItem.items')
})
