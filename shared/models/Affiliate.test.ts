/*
 * Checks how the affiliate records are read from JSON and written back. The samples build on each
 * other: a friend holds a user, and both chest and friend appear as plain objects in one answer
 * and as JSON texts in another. Where a record is written and read again, the result must equal
 * the first reading.
 */
import { expect, it } from 'vitest'
import {
  AffiliateChest,
  AffiliateReward,
  AffiliateStageTracker,
  RewardChestRequest,
  UserAffiliateStats,
} from './Affiliate.ts'

const silver = { type: 'silver', title: 'Silver chest', qualification_count: 10, reward: 500 }
const omid = { id: 3, username: 'omid', avatar: [{ url: 'omid.svg' }], bank_info: { iban: 'IR00' } }
const friend = { status: 'active', progress: 40, user: omid }

it('follows the user through the stages', () => {
  const tracker = AffiliateStageTracker.fromJson({
    active_friends_count: 11,
    chests: [silver, { ...silver, type: 'diamond' }, { type: 'gold' }, {}],
    latest_chest: { id: 1, type: 'silver', chest: silver, friends: [friend] },
    affiliate_marketing_guide_video_url: 'guide.m3u8',
  })
  // The diamond chest and the empty one lack a known type, which a chest requires, so the list
  // drops them. Gold stays with nothing but its type.
  expect(tracker.chests.map(({ type }) => type)).toEqual(['silver', 'gold'])
  expect(tracker.latest_chest).toMatchObject({ payment_date: '', friends: [{ progress: 40 }] })
  const kept = JSON.stringify(AffiliateStageTracker.toJson(tracker))
  expect(AffiliateStageTracker.fromJson(JSON.parse(kept))).toEqual(tracker)
})

it('keeps a payout of which little is known', () => {
  const diamond = { ...silver, type: 'diamond' }
  // A payout's own type may be missing, so an unknown one only reads as undefined. A chest
  // requires its type, so here the whole chest is lost while the payout keeps its id.
  const unknown = { type: undefined, chest: undefined, friends: [] }
  expect(AffiliateReward.fromJson({ id: 4, type: 'diamond', chest: diamond })).toMatchObject({ id: 4, ...unknown })
})

it('finds chests and friends inside JSON texts', () => {
  const request = {
    id: 9,
    type: 'silver',
    status: 'requested',
    payment_amount: 500,
    chest: JSON.stringify(silver),
    friends: [JSON.stringify(friend)],
    friends_count: 1,
  }
  const read = RewardChestRequest.fromJson(request)
  expect(read).toMatchObject({ chest: { type: 'silver' }, friends: [{ user: { id: '3' } }] })
  expect(RewardChestRequest.fromJson(RewardChestRequest.toJson(read))).toEqual(read)
  // A required chest must be a text that holds an object: a bare object, broken JSON and a list
  // each make the whole reading throw.
  for (const chest of [silver, '{', '[]']) {
    expect(() => RewardChestRequest.fromJson({ ...request, chest })).toThrow('RewardChestRequest.chest: expected')
  }
  const news = { items: { new_chest: { next_chest: JSON.stringify(silver) } } }
  expect(UserAffiliateStats.fromJson(news).items?.new_chest?.next_chest).toEqual(AffiliateChest.fromJson(silver))
})
