/*
 * Reads, adds, deletes and rates comments, and notes which stories have been seen. A type and an
 * id become a subject, under which the comments are found. All state lies in the account from the
 * context, in its `comments` and its `watching`.
 */
import { Hono } from 'hono'
import { reply, replyPage } from '../answers/reply.ts'
import { bodyOf, idOf, queryOf, type SandboxEnv } from '../requests.ts'
import type { Reaction } from '../state/Comments.ts'
import { subjectOf } from '../world/find.ts'
import { storyOf } from '../world/storyRows.ts'

/**
 * What the last part of an address means for the stored reaction; undefined stands for none.
 */
const reactions = new Map<string, Reaction | undefined>([
  ['like', 'liked'],
  ['dislike', 'disliked'],
  ['unlike', undefined],
])

export const commentsArea = () =>
  new Hono<SandboxEnv>()
    .get('/comments/count', context => {
      const query = queryOf(context)
      const subject = subjectOf(query.text('type'), query.int('id'))
      return reply(context, { count: context.var.account.comments.on(subject).length })
    })
    .post('/comments/', async context => {
      const { comments } = context.var.account
      const body = await bodyOf(context)
      const subject = subjectOf(body.text('type'), body.int('id'))
      return reply(context, comments.json(comments.add(subject, body.text('comment'), body.maybeInt('parent_id'))))
    })
    .delete('/comments/:id', context => {
      context.var.account.comments.delete(idOf(context, 'id'))
      return reply(context)
    })
    .get('/comments/:id/replies', context => {
      const { comments } = context.var.account
      // The lookup comes first, so that an unknown id is not mistaken for a comment without
      // replies.
      const { id } = comments.find(idOf(context, 'id'))
      // `comments.json` is handed over without its object, so it has to work when called on its
      // own.
      return replyPage(context, comments.repliesTo(id), comments.json)
    })
    .post('/comments/:id/:reaction{like|dislike|unlike}', context => {
      // The route lets only the three known words through. Any other would give undefined as well
      // and pass for `unlike`.
      context.var.account.comments.react(idOf(context, 'id'), reactions.get(context.req.param('reaction')))
      return reply(context)
    })
    // "movies", "episodes", "series": only a series is called the same when there is one.
    .get('/comments/:kinds/:id', context => {
      const { comments } = context.var.account
      const kinds = context.req.param('kinds')
      // Takes off one final s, so `episodes` becomes `episode`.
      const subject = subjectOf(kinds === 'series' ? kinds : kinds.replace(/s$/, ''), idOf(context, 'id'))
      return replyPage(context, comments.on(subject), comments.json)
    })
    .put('/stories/:id/watched', context => {
      // The id comes from the story that was found, not straight from the address.
      context.var.account.watching.seeStory(storyOf(context.req.param('id')).id)
      return reply(context)
    })
