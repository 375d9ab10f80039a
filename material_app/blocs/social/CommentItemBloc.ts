import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { moment } from 'shared/blocs/bloc/moment.ts'
import { PagedList } from 'shared/blocs/bloc/PagedList.ts'
import type { Comment, CommentMarks } from 'shared/models/Comment.ts'
import { locator } from '../../start/locator.ts'

export const marksOf = ({ like_status, like_count, dislike_count }: Comment): CommentMarks => ({
  like_status,
  like_count,
  dislike_count,
})

/** Takes over what an answer says of comments and their answers. */
export function noteComments(comments: readonly Comment[], askedAt = moment()): void {
  for (const comment of comments) {
    locator().comments.note(comment.id ?? 0, marksOf(comment), askedAt)
    if (comment.children) noteComments(comment.children, askedAt)
  }
}

/** A comment with its answers. Some came with it, the others are read when they are asked for. */
export class CommentItemBloc extends Bloc {
  readonly comment: Comment
  readonly replies: PagedList<Comment>
  private total: number | undefined

  constructor(comment: Comment) {
    super()
    const { id = 0, children = [], replies_count } = comment
    this.comment = comment
    // Those that came with it may be the first of many. Where none came, there are none.
    this.total = replies_count ?? (children.length ? undefined : 0)
    this.replies = this.part(
      new PagedList(page => Bloc.mainDataManager.getCommentReplies(id, page), {
        keyOf: ({ id = 0 }) => id,
        onAnswer: noteComments,
      }),
    )
    this.replies.replace(children)
  }

  /** How many there are, also where few are shown. Absent: nobody has said it yet. */
  get replyCount(): number | undefined {
    const { isComplete, items } = this.replies
    return this.total ?? (isComplete ? items.length : undefined)
  }

  add(reply: Comment): void {
    this.replies.replace([reply, ...this.replies.items.filter(({ id }) => id !== reply.id)])
    if (this.total !== undefined) this.total++
    this.notifyChanged()
  }

  remove(reply: Comment): void {
    this.replies.replace(this.replies.items.filter(({ id }) => id !== reply.id))
    if (this.total) this.total--
    this.notifyChanged()
  }
}
