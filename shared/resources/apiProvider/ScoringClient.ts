import {
  AffiliateCachedStatsItems,
  AffiliateChest,
  AffiliateFriend,
  AffiliateReward,
  type AffiliateRewardType,
  AffiliateStageTracker,
  RewardChestRequest,
} from '../../models/Affiliate.ts'
import { pageOf } from '../../models/PageAbleContent.ts'
import { listOf } from '../../models/ResponseEntity.ts'
import { path, type Query } from '../address.ts'
import { area } from '../area.ts'

/** What invited friends earn. */
export const ScoringClient = area('v1/scoring/', ({ get, post }) => ({
  getStageTracker: () => get('reward-chests/stage-tracker', AffiliateStageTracker),
  requestRewardChest: (body: { readonly type: AffiliateRewardType }) =>
    post('reward-chests/request', RewardChestRequest, body),
  getRewardChests: (query: Query) => get('reward-chests', pageOf(AffiliateReward), { query }),
  getRewardChestFriends: (query: Query, chestId: number) =>
    get(path`reward-chests/${chestId}/friends`, pageOf(AffiliateFriend), { query }),
  getAffiliateFriends: (query: Query) => get('friends', pageOf(AffiliateFriend), { query }),
  getAffiliateChests: () => get('chests', listOf(AffiliateChest, 'items')),
  getAffiliateRewardStats: () => get('affiliate-marketing/reward-stats', AffiliateCachedStatsItems),
}))
