import { describe, expect, it } from 'vitest'
import { Comment, commentState, Rate } from './Comment.ts'
import { Movie } from './Movie.ts'
import { reportedItemFromMedia } from './Report.ts'
import { Season } from './Series.ts'
import { isAppShare, ShareItem, SocialMedia } from './Share.ts'

describe('a comment', () => {
  it('comes with its replies', () => {
    const comment = Comment.fromJson({
      id: 4,
      comment: 'Lovely ending',
      user: { id: 3, username: 'omid' },
      like_status: 'liked',
      created_at: '2026-03-01T10:00:00Z',
      children: [{ id: 5, parent_id: 4, like_status: 'neutral' }],
    })
    expect(comment.children).toMatchObject([{ id: 5, parent_id: 4, children: undefined }])
    expect(commentState(comment)).toEqual({ commentId: 4, isLiked: true, isDisliked: false })
    expect(() => Comment.fromJson({ created_at: 'today' })).toThrow('Comment.created_at: expected a date')
  })

  it('is posted with what the user wrote', () => {
    const reply = Comment.create({ id: 81, comment: 'Yes!', type: 'movie', parent_id: 4, like_count: 9 })
    expect(Comment.toJson(reply)).toEqual({ id: 81, comment: 'Yes!', type: 'movie', parent_id: 4 })
  })
})

it('rates with numbers only', () => {
  expect(Rate.fromJson({ average_rating: 4, times_rated: 3.0 })).toEqual({ average_rating: 4, times_rated: 3 })
  for (const times_rated of [undefined, '3']) {
    expect(() => Rate.fromJson({ average_rating: 4, times_rated })).toThrow('Rate.times_rated: expected')
  }
})

it('asks for a link to what is shared', () => {
  const movie = ShareItem.create({ type: 'movie', title: 'Night trains', movie_id: 12 })
  expect(ShareItem.toJson(movie)).toEqual({ type: 'movie', title: 'Night trains', movie_id: 12 })
  expect([movie, ShareItem.create({ type: 'movie' }), ShareItem.create({ type: 'affiliate' })].map(isAppShare)).toEqual(
    [false, true, false],
  )
})

it.each([
  ['Instagram', 'instagram'],
  ['اینستاگرام', 'instagram'],
  ['YouTube', 'none'],
  [undefined, 'none'],
])('the link titled %s leads to %s', (title, type) => {
  expect(SocialMedia.fromJson({ title }).type).toBe(type)
})

it('reports films by their kind and id, and knows no report of a whole season', () => {
  expect(reportedItemFromMedia(Movie.create({ id: 12 }))).toEqual({ type: 'movie', id: '12' })
  expect(reportedItemFromMedia(Season.create({ id: 3 })).type).toBeUndefined()
})
