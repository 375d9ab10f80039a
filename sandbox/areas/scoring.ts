/*
 * Shows a user's reward chests, the friends behind them and the statistics, and cashes rewards
 * out. The state is kept in the account's rewards; the handlers read a type, id or status from the
 * request, ask the rewards for the matching entries and write them with rewardJson or friendJson.
 */
import { Hono } from 'hono'
import { AffiliateRewardType } from 'shared/models/Affiliate.ts'
import { reply, replyPage } from '../answers/reply.ts'
import { bodyOf, idOf, languageOf, queryOf, type SandboxEnv } from '../requests.ts'
import { friendJson, friendStatuses, rewardJson } from '../state/Rewards.ts'

/** Friends who came with the user's link, and what they earn. */
export const scoringArea = () =>
  new Hono<SandboxEnv>()
    .get('/reward-chests/stage-tracker', context =>
      reply(context, context.var.account.rewards.trackerJson(languageOf(context))),
    )
    .post('/reward-chests/request', async context => {
      const type = (await bodyOf(context)).oneOf('type', AffiliateRewardType.members)
      // Takes `chest` and `friends` out of the rest, so that the spread below carries the other
      // fields unchanged. `chest` is still an object when its reward is read for `payment_amount`,
      // and turns into text only afterwards.
      const { chest, friends, ...reward } = rewardJson(context.var.account.rewards.cashOut(type), languageOf(context))
      // Here, and only here, these travel as texts.
      return reply(context, {
        ...reward,
        payment_amount: chest.reward,
        chest: JSON.stringify(chest),
        friends: friends.map(friend => JSON.stringify(friend)),
      })
    })
    .get('/reward-chests', context => {
      const { rewards } = context.var.account
      return replyPage(context, rewards.list, reward => rewardJson(reward, languageOf(context)))
    })
    .get('/reward-chests/:id/friends', context => {
      // The friends of one reward, whereas `/friends` goes through the account's friends by
      // status.
      const { friends } = context.var.account.rewards.reward(idOf(context, 'id'))
      return replyPage(context, friends, friendJson)
    })
    .get('/friends', context => {
      const query = queryOf(context)
      const friends = context.var.account.rewards.with(query.oneOf('status', friendStatuses))
      return replyPage(context, friends, friendJson)
    })
    .get('/chests', context => reply(context, { items: context.var.account.rewards.chestList(languageOf(context)) }))
    .get('/affiliate-marketing/reward-stats', context => reply(context, context.var.account.rewards.statsJson))
