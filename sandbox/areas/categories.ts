/*
 * Lists, creates, changes, deletes and resets the categories of one word box. Handlers take what
 * they need from a `BoxCall`, whose getters look up the box and category named in the address.
 * Creating, changing and deleting go through `ownBox`, while reading and resetting make do with
 * `box`.
 */
import { Hono } from 'hono'
import { reply, replyPage } from '../answers/reply.ts'
import { bodyOf, type SandboxEnv } from '../requests.ts'
import { wordsIn } from '../state/Box.ts'
import { BoxCall, photosIn } from './boxCall.ts'

/** The parts of a box, at `/leitners/…/categories`. */
export const categoriesArea = () =>
  new Hono<SandboxEnv>()
    .get('/', context => {
      const { write, box } = new BoxCall(context)
      return replyPage(context, box.categories, category => write.category(box, category))
    })
    .post('/', async context => {
      // Destructuring runs the getter, so a box that the user may not change is refused before the
      // body is read.
      const { learning, write, ownBox } = new BoxCall(context)
      const body = await bodyOf(context)
      return reply(
        context,
        write.category(ownBox, learning.addCategory(ownBox, body.text('name'), photosIn(body) ?? [])),
      )
    })
    .get('/:categoryId', context => {
      const { write, box, category } = new BoxCall(context)
      return reply(context, write.category(box, category))
    })
    .put('/:categoryId', async context => {
      const { write, ownBox, category } = new BoxCall(context)
      const body = await bodyOf(context)
      // A name or picture that the body leaves out keeps its old value.
      category.name = body.maybeText('name') ?? category.name
      category.photos = photosIn(body) ?? category.photos
      return reply(context, write.category(ownBox, category))
    })
    .delete('/:categoryId', context => {
      const { learning, ownBox, category } = new BoxCall(context)
      learning.deleteCategory(ownBox, category)
      return reply(context)
    })
    .post('/:categoryId/reset', context => {
      const { learning, box, category } = new BoxCall(context)
      // This clears what the user knows of the words; the words themselves stay in the category.
      learning.knowledge.forget(wordsIn(box, category))
      return reply(context)
    })
