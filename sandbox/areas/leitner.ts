/*
 * Manages word boxes: lists and single boxes, their names and covers, ratings, progress and place
 * in the player. A `BoxCall` looks up a box only when `box` or `ownBox` is read, so calls without
 * an id in their address can use it too. Paths with fixed names such as `/leitners/linked` are
 * registered before `/leitners/:boxId`, which would otherwise take `linked` for an id.
 */
import { type Context, Hono } from 'hono'
import { LeitnerType } from 'shared/models/Leitner.ts'
import { reply, replyPage } from '../answers/reply.ts'
import { notFound } from '../Refusal.ts'
import { bodyOf, idOf, queryOf, type SandboxEnv } from '../requests.ts'
import { boxCovers } from '../world/boxes.ts'
import { boxTitleOf, keyOf } from '../world/boxTitles.ts'
import { BoxCall, photosIn } from './boxCall.ts'

/**
 * Boxes and categories choose from the same covers, so two addresses share this handler.
 */
const covers = (context: Context) => reply(context, { items: boxCovers })

export const leitnerArea = () =>
  new Hono<SandboxEnv>()
    .get('/leitners/', context => {
      const { learning, write } = new BoxCall(context)
      const query = queryOf(context)
      // Without a `type` in the query, the boxes of type `user` are listed.
      const boxes = learning.boxesOf(query.maybeOneOf('type', LeitnerType.members) ?? 'user')
      const ordered = query.maybeText('ordering') === 'last_activity' ? learning.byLastUse(boxes) : boxes
      return replyPage(context, ordered, write.box)
    })
    .post('/leitners', async context => {
      const { learning, write } = new BoxCall(context)
      const body = await bodyOf(context)
      return reply(context, write.box(learning.create(body.text('name'), photosIn(body) ?? [])))
    })
    // Without tapped words a title has no box yet, which is no error.
    .get('/leitners/linked', context => {
      const { learning, write } = new BoxCall(context)
      const query = queryOf(context)
      const title = boxTitleOf(query.oneOf('type', ['movie', 'series', 'channel']), query.int('id'))
      // An unknown title refuses the call, unlike a known one that has no box yet.
      if (!title) throw notFound()
      const box = learning.boxOfTitle(keyOf(title))
      // For an undefined box `reply` falls back to its default, so the app gets a "yes" with null
      // as data.
      return reply(context, box && write.box(box))
    })
    .get('/leitners/used-colors', context => {
      const { learning } = new BoxCall(context)
      // Only boxes that have a color are listed, each with its color as text.
      const colors = learning.coloredBoxes.map(box => ({
        id: box.id,
        color: String(learning.colorOf(box)),
        word_count: box.words.length,
        is_default: box.isDefault,
      }))
      return reply(context, { colors })
    })
    .get('/leitners/default-covers', covers)
    .get('/categories/default-covers', covers)
    .get('/leitners/:boxId', context => {
      const { write, box } = new BoxCall(context)
      return reply(context, write.box(box))
    })
    .put('/leitners/:boxId', async context => {
      // `ownBox` is looked up before the body is read, and the changes below are made on that very
      // object.
      const { write, ownBox } = new BoxCall(context)
      const body = await bodyOf(context)
      // What the body leaves out stays as it was.
      ownBox.name = body.maybeText('name') ?? ownBox.name
      ownBox.photos = photosIn(body) ?? ownBox.photos
      return reply(context, write.box(ownBox))
    })
    .delete('/leitners/:boxId', context => {
      // Only the id is passed on; finding the box is left to `learning.delete`.
      context.var.account.learning.delete(idOf(context, 'boxId'))
      return reply(context)
    })
    .post('/leitners/:boxId/reset', context => {
      const { learning, box } = new BoxCall(context)
      // Clears the user's progress with these words and leaves the box and its words in place.
      learning.knowledge.forget(box.words)
      return reply(context)
    })
    .post('/leitners/:boxId/rate', async context => {
      const { write, box } = new BoxCall(context)
      const body = await bodyOf(context)
      const rating = body.int('rating')
      // Both ends are allowed: 1 and 5 pass, 0 and 6 are refused.
      if (rating < 1 || rating > 5) body.refuse('rating')
      // Ratings are kept by account, so a second one replaces the first: a user who gives 3 and
      // later 5 counts once in `times_rated`. Storing comes before the answer, which thus includes
      // the new rating.
      box.ratings.set(context.var.account.id, rating)
      return reply(context, { average_rating: write.leitner(box).rating, times_rated: box.ratings.size })
    })
    .post('/leitners/:boxId/add-to-player', async context => {
      const { learning, box } = new BoxCall(context)
      // The box has been found by now, so an unknown one is refused before the body is read.
      learning.addToPlayer(box, (await bodyOf(context)).text('color'))
      return reply(context)
    })
    .post('/leitners/:boxId/remove-from-player', context => {
      // Works from the id alone, without looking up the box here as adding does.
      context.var.account.learning.removeFromPlayer(idOf(context, 'boxId'))
      return reply(context)
    })
