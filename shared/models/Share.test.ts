/*
 * Checks which keys a shared item is written with, when an item stands for the app itself, and how
 * a link's title decides its type.
 */
import { expect, it } from 'vitest'
import { isAppShare, ShareItem, SocialMedia } from './Share.ts'

it('asks for a link to what is shared', () => {
  const movie = ShareItem.create({ type: 'movie', title: 'Night trains', movie_id: 12 })
  expect(ShareItem.toJson(movie)).toEqual({ type: 'movie', title: 'Night trains', movie_id: 12 })
  // An id rules the app out, as movie_id 12 does. A type alone does not, except 'affiliate', which
  // is refused even without ids.
  expect([movie, ShareItem.create({ type: 'movie' }), ShareItem.create({ type: 'affiliate' })].map(isAppShare)).toEqual(
    [false, true, false],
  )
})

it('takes the ids by the names of the share sheet too', () => {
  const shared = {
    title: 'Night trains',
    subtitle: null,
    isAppShare: false,
    type: 'episode',
    seriesId: 9,
    episodeId: 7,
  }
  expect(ShareItem.toJson(ShareItem.fromJson(shared))).toEqual({
    type: 'episode',
    title: 'Night trains',
    series_id: 9,
    episode_id: 7,
  })
  // Reading is strict: a text where a number belongs throws, and the error names the field
  // movie_id although the key was movieId.
  expect(() => ShareItem.fromJson({ movieId: '12' })).toThrow('movie_id')
})

it.each([
  ['Instagram', 'instagram'],
  ['اینستاگرام', 'instagram'],
  ['YouTube', 'none'],
  [undefined, 'none'],
])('the link titled %s leads to %s', (title, type) => {
  expect(SocialMedia.fromJson({ title }).type).toBe(type)
})
