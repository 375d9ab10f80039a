/*
 * Checks that channels and playlists can be read nested in each other, and that a playlist's type
 * and saved lists are written differently from how they were read.
 */
import { expect, it } from 'vitest'
import { StreamChannel, StreamPlayList, StreamSubscriptionResponse } from './StreamChannel.ts'

it('reads a channel with its playlists, which hold the channel again', () => {
  const channel = StreamChannel.fromJson({
    id: 7,
    title: 'Street English',
    subscribers_count: 120,
    latest_playlists: [{ id: 3, number: 1, channel: { id: 7 }, videos: [{ id: 12, playlist_name: 'At the baker' }] }],
  })
  const [playlist] = channel.latest_playlists ?? []
  // kind is filled in although the JSON has none, and the lists missing there come out empty.
  expect(playlist).toMatchObject({ kind: 'playlist', channel: { kind: 'channel', id: 7 }, streams: [], movies: [] })
  expect(playlist?.videos[0]?.playlist_title).toBe('At the baker')
  expect(StreamSubscriptionResponse.fromJson({ subscribe: false })).toEqual({ subscribe: false })
  expect(() => StreamSubscriptionResponse.fromJson({})).toThrow('subscribe')
})

// 'playlist' and 'user_list' are read as one type, and both are written as 'user_list', so the
// first does not survive a round trip.
it.each([
  ['user_list', 'playlist', 'user_list'],
  ['playlist', 'playlist', 'user_list'],
  ['favorite', 'favorite', 'favorite'],
  ['', undefined, null],
])('reads the kind of list "%s" as %s', (wire, type, written) => {
  const playlist = StreamPlayList.fromJson({ type: wire, streams: [{ id: 1 }], user: { fullname: 'Sara' } })
  expect(playlist).toMatchObject({ type, user: { fullname: 'Sara' } })
  const json = StreamPlayList.toJson(playlist)
  expect(json).toMatchObject({ type: written, videos: [] })
  // These were read, as the check of user above shows, yet they are marked as not written.
  for (const key of ['streams', 'user']) expect(json).not.toHaveProperty(key)
})
