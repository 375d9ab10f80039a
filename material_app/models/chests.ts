import type { AffiliateChest, AffiliateStageTracker } from 'shared/models/Affiliate.ts'

/** Nobody reaches a chest as long as it isn't said how many friends that takes. */
const friendsFor = ({ qualification_count = Number.POSITIVE_INFINITY }: AffiliateChest) => qualification_count

/** The smallest first, in whatever order they came. */
export const chestsInOrder = ({ chests }: Pick<AffiliateStageTracker, 'chests'>): readonly AffiliateChest[] =>
  chests.toSorted((a, b) => friendsFor(a) - friendsFor(b))

/** The highest one that the active friends have earned. */
export const reachedChest = (tracker: AffiliateStageTracker): AffiliateChest | undefined =>
  chestsInOrder(tracker).findLast(chest => isReached(chest, tracker))

export const nextChest = (tracker: AffiliateStageTracker): AffiliateChest | undefined =>
  chestsInOrder(tracker).find(chest => !isReached(chest, tracker))

type Friends = Pick<AffiliateStageTracker, 'active_friends_count'>

export const isReached = (chest: AffiliateChest, { active_friends_count = 0 }: Friends): boolean =>
  friendsFor(chest) <= active_friends_count

/** For lists of them. */
export const keyOfChest = ({ type, qualification_count }: AffiliateChest): string => `${type} ${qualification_count}`

/** How much of the way to a chest is done, from 0 to 1. */
export const shareOf = (chest: AffiliateChest, friends: Friends): number =>
  isReached(chest, friends) ? 1 : (friends.active_friends_count ?? 0) / friendsFor(chest)
