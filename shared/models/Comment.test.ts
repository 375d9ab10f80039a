/*
 * Checks both directions of a comment: replies are read as comments nested in it, and writing
 * yields only the fields that a post needs.
 */
import { describe, expect, it } from 'vitest'
import { Comment } from './Comment.ts'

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
  })

  it('is posted with what the user wrote', () => {
    // The like_count is set to show that it is not written: the backend's counts are read only.
    const reply = Comment.create({ id: 81, comment: 'Yes!', type: 'movie', parent_id: 4, like_count: 9 })
    expect(Comment.toJson(reply)).toEqual({ id: 81, comment: 'Yes!', type: 'movie', parent_id: 4 })
  })
})
