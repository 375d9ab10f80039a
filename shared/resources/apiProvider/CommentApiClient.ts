import { Comment, MessageCount } from '../../models/Comment.ts'
import { type PageQuery, pageOf } from '../../models/PageAbleContent.ts'
import { nothing } from '../../models/ResponseEntity.ts'
import { path } from '../address.ts'
import { area } from '../area.ts'

/** Said twice, a reaction is still the same one. */
const said = { repeatable: true }

export const CommentApiClient = area('v1/comments/', calls => ({
  getCommentCount: (type: string, id: number) => calls.get('count', MessageCount, { query: { type, id } }),
  /** `kindSegment` is the plural of the media's type, such as "movies" or "series". */
  getComments: (kindSegment: string, id: number, page: PageQuery) =>
    calls.get(path`${kindSegment}/${id}`, pageOf(Comment), { query: { ...page } }),
  /** The `id` of a new comment is that of the commented media. */
  addComment: (comment: Comment) => calls.post('', Comment, Comment.toJson(comment)),
  deleteComment: (id: number) => calls.delete(path`${id}`, nothing),
  likeComment: (id: number) => calls.post(path`${id}/like`, nothing, undefined, said),
  dislikeComment: (id: number) => calls.post(path`${id}/dislike`, nothing, undefined, said),
  /** Takes a like or a dislike back. */
  unlikeComment: (id: number) => calls.post(path`${id}/unlike`, nothing, undefined, said),
  getCommentReplies: (id: number, page: PageQuery) =>
    calls.get(path`${id}/replies`, pageOf(Comment), { query: { ...page } }),
}))
