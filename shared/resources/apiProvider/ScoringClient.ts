/*
 * Reads the reward stages, chests, invited friends and totals, and sends the one request for a
 * payout. Long lists come in pages, while the stage tracker, the chests and the totals are read
 * whole.
 */
import {
  AffiliateCashedStatsItems,
  AffiliateChest,
  AffiliateFriend,
  AffiliateReward,
  type AffiliateRewardType,
  AffiliateStageTracker,
} from '../../models/Affiliate.ts'
import { type PageQuery, pageOf } from '../../models/PageAbleContent.ts'
import { listOf, nothing } from '../../models/ResponseEntity.ts'
import { path } from '../address.ts'
import { area } from '../area.ts'

/** What invited friends earn. */
export const ScoringClient = area('v1/scoring/', ({ get, post }) => ({
  getStageTracker: () => get('reward-chests/stage-tracker', AffiliateStageTracker, { endsSession: false }),
  /** Pays real money: nothing may send it twice. */
  requestRewardChest: (body: { readonly type: AffiliateRewardType }) =>
    post('reward-chests/request', nothing, body, { repeatable: false, waits: false }),
  getRewardChests: (page: PageQuery) => get('reward-chests', pageOf(AffiliateReward), { query: { ...page } }),
  // Lists the friends behind one chest, with the same model as `getAffiliateFriends`, which isn't
  // tied to a chest.
  getRewardChestFriends: (chestId: number, page: PageQuery) =>
    get(path`reward-chests/${chestId}/friends`, pageOf(AffiliateFriend), { query: { ...page } }),
  getAffiliateFriends: (page: PageQuery, filter: { readonly status?: string } = {}) =>
    get('friends', pageOf(AffiliateFriend), { query: { ...filter, ...page } }),
  // Not the same list as `getRewardChests`: it has its own address and model, and takes no page.
  getAffiliateChests: () => get('chests', listOf(AffiliateChest, 'items')),
  getAffiliateRewardStats: () => get('affiliate-marketing/reward-stats', AffiliateCashedStatsItems),
}))
