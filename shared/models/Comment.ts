import { dateTime, flag, int, list, text } from './fields.ts'
import { type RecordOf, record } from './record.ts'
import { User } from './User.ts'

/**
 * A comment or a reply. Written, it is the body that posts one: there `id` is that of the commented media, and
 * `parent_id` that of the comment that it answers.
 */
export const Comment = record(
  'Comment',
  {
    id: int,
    comment: text,
    user_id: int,
    user: User,
    parent_id: int,
    /** The kind of the commented media. */
    type: text,
    published_at: text,
    is_published: flag,
    replies_count: int.writtenAs(false),
    like_count: int.writtenAs(false).nullAs(0),
    dislike_count: int.writtenAs(false).nullAs(0),
    /** "liked", "disliked", or any other text. */
    like_status: text.writtenAs(false).nullAs(''),
    created_at: dateTime.writtenAs(false),
    get children() {
      return list(Comment).writtenAs(false)
    },
  },
  { leavesOut: 'absent' },
)
export type Comment = RecordOf<typeof Comment>

/** How many comments a media has. */
export const MessageCount = record('MessageCount', { count: int.required() })
export type MessageCount = RecordOf<typeof MessageCount>

/** What the user changes about a comment. */
export type CommentMarks = Pick<Comment, 'like_status' | 'like_count' | 'dislike_count'>
