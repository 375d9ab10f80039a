/*
 * Shows a box that somebody shares by link, and lets the reader accept or clone it. Two learning
 * states meet here: the sharer, found by the code in the path, supplies the box, while the
 * reader's own learning tells whether they have it already and takes it in.
 */
import { type Context, Hono } from 'hono'
import type { Accounts } from '../accounts.ts'
import { reply } from '../answers/reply.ts'
import { notFound } from '../Refusal.ts'
import { bodyOf, idOf, languageOf, type SandboxEnv } from '../requests.ts'
import { friendsLink, friendsName } from '../world/boxHistory.ts'
import { photosJson } from '../world/pictures.ts'
import { inLanguage } from '../world/texts.ts'
import { BoxCall } from './boxCall.ts'

/** Word boxes that come with a link of somebody else. */
export function sharedBoxArea(accounts: Accounts) {
  // The box is looked up in the learning of the sharer, so the id in the path means nothing
  // without the code beside it.
  const sharedOf = (context: Context) => {
    const sharer = accounts.ofShareCode(context.req.param('code'))
    if (!sharer) throw notFound()
    return { sharer, box: sharer.learning.offeredBox(idOf(context, 'boxId')) }
  }

  return new Hono<SandboxEnv>()
    .get('/shared-leitner/:boxId/shared-by/:code', context => {
      const { sharer, box } = sharedOf(context)
      // This `learning` belongs to the reader. `includes` compares by identity, so `added_before`
      // relies on an accepted box being the very object that the sharer offers; a box the reader
      // made themselves counts as well.
      const { learning } = new BoxCall(context)
      return reply(context, {
        id: box.id,
        added_to_player: learning.colorOf(box) !== undefined,
        added_before: learning.typeOf(box) === 'user' || learning.boxesOf('shared').includes(box),
        name: inLanguage(box.name, languageOf(context)),
        image: photosJson(box.photos),
        word_count: box.words.length,
        categories_count: box.categories.length,
        lesson_count: box.categories.length,
        updated_at: box.createdAt,
        shared_by_count: accounts.countWithBox(box),
        shared_by: sharer.profile.publicJson,
        type: learning.typeOf(box),
      })
    })
    .post('/shared-leitner/accept/:boxId/shared-by/:code', context => {
      context.var.account.learning.accept(sharedOf(context).box)
      return reply(context)
    })
    .post('/shared-leitner/:boxId/clone-leitner', async context => {
      // There is no code in this path: the box comes from the BoxCall of the reader, not from a
      // sharer.
      const { learning, write, box } = new BoxCall(context)
      return reply(context, write.box(learning.copy(box, (await bodyOf(context)).text('name'))))
    })
}

/** Opens the link that the sample friend has sent, for whoever comes from the words that the backend prints. */
export const friendsBox = (accounts: Accounts) =>
  new Hono<SandboxEnv>().get('/', context => {
    // The name has to match exactly, in upper and lower case too. Without such an account the
    // answer is not found.
    const friend = accounts.where(({ username }) => username === friendsName)
    if (!friend) throw notFound()
    return context.redirect(friendsLink(friend))
  })
