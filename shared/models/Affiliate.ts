import { enumeration, flag, int, list, type MemberOf, text } from './fields.ts'
import { inText } from './looseFields.ts'
import { type RecordOf, record } from './record.ts'
import { User } from './User.ts'

/** The kinds of chests. A payout is asked for by the same names. */
export const AffiliateRewardType = enumeration('AffiliateRewardType', ['bronze', 'silver', 'gold'])
export type AffiliateRewardType = MemberOf<typeof AffiliateRewardType>

/** The filter of the list of friends, with the status that the backend is asked for. */
export const AffiliateFriendType = enumeration('AffiliateFriendType', {
  active: 'active',
  chaster: 'pending_activation',
  cashedOut: 'cashedOut',
})
export type AffiliateFriendType = MemberOf<typeof AffiliateFriendType>

/** One level: so many active friends earn this reward. One of an unknown kind can't be asked for, and is left out. */
export const AffiliateChest = record('AffiliateChest', {
  type: AffiliateRewardType.required(),
  title: text.or(''),
  icon: text.or(''),
  qualification_count: int,
  reward: int,
})
export type AffiliateChest = RecordOf<typeof AffiliateChest>

export const AffiliateFriend = record('AffiliateFriend', {
  status: text.or(''),
  media_score: int,
  leitner_score: int,
  total_score: int,
  /** In percent. */
  progress: int,
  user: User.required(),
})
export type AffiliateFriend = RecordOf<typeof AffiliateFriend>

/** An earned chest. Without a payment date it is not paid yet. */
export const AffiliateReward = record('AffiliateReward', {
  id: int.or(0),
  type: AffiliateRewardType,
  status: text.or(''),
  payment_date: text.or(''),
  chest: AffiliateChest,
  friends: list(AffiliateFriend).or([]),
  friends_count: int,
})
export type AffiliateReward = RecordOf<typeof AffiliateReward>

/** How far the user has come. */
export const AffiliateStageTracker = record('AffiliateStageTracker', {
  pending_activation_friends_count: int,
  active_friends_count: int,
  cashed_out_friends_count: int,
  total_chests: int,
  chests: list(AffiliateChest).or([]),
  latest_chest: AffiliateReward,
  affiliate_marketing_guide_video_url: text.or(''),
})
export type AffiliateStageTracker = RecordOf<typeof AffiliateStageTracker>

/** The answer of asking for a payout. */
export const RewardChestRequest = record('RewardChestRequest', {
  id: int.required(),
  type: text.required(),
  status: text.required(),
  payment_amount: int.required(),
  payment_date: text,
  chest: inText(AffiliateChest).required(),
  friends: list(inText(AffiliateFriend)).required(),
  friends_count: int.required(),
})
export type RewardChestRequest = RecordOf<typeof RewardChestRequest>

export const AffiliatePaidStats = record('AffiliatePaidStats', {
  total_amount: int,
  bronze_count: int,
  silver_count: int,
  gold_count: int,
})
export type AffiliatePaidStats = RecordOf<typeof AffiliatePaidStats>

export const AffiliateCashedStatsItems = record('AffiliateCashedStatsItems', {
  request_payment: AffiliatePaidStats,
  paid: AffiliatePaidStats,
})
export type AffiliateCashedStatsItems = RecordOf<typeof AffiliateCashedStatsItems>

const NewActiveFriend = record('NewActiveFriend', { has_reached: flag, has_viewed: flag })

const NewChest = record('NewChest', {
  current_chest: inText(AffiliateChest),
  next_chest: inText(AffiliateChest),
  has_viewed: flag,
})

/** News for the user: a friend became active, a chest was earned. */
export const UserAffiliateStats = record('UserAffiliateStats', {
  items: record('UserAffiliateStatsItems', { new_active_friend: NewActiveFriend, new_chest: NewChest }),
})
export type UserAffiliateStats = RecordOf<typeof UserAffiliateStats>
