import type { AffiliateChest, AffiliateStageTracker } from 'shared/models/Affiliate.ts'

/** The smallest first, in whatever order they came. */
export const chestsInOrder = ({ chests }: Pick<AffiliateStageTracker, 'chests'>): readonly AffiliateChest[] =>
  chests.toSorted((a, b) => a.qualification_count - b.qualification_count)

/** The highest one that the active friends have earned. */
export const reachedChest = (tracker: AffiliateStageTracker): AffiliateChest | undefined =>
  chestsInOrder(tracker).findLast(chest => isReached(chest, tracker))

export const nextChest = (tracker: AffiliateStageTracker): AffiliateChest | undefined =>
  chestsInOrder(tracker).find(chest => !isReached(chest, tracker))

export const isReached = (
  { qualification_count }: AffiliateChest,
  { active_friends_count }: AffiliateStageTracker,
): boolean => qualification_count <= active_friends_count

/** For lists of them. */
export const keyOfChest = ({ type, qualification_count }: AffiliateChest): string => `${type} ${qualification_count}`

/** From 0 to 1. */
export const shareOf = (friends: number, needed: number): number => (needed > 0 ? Math.min(1, friends / needed) : 1)
