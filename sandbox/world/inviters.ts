import type { AffiliateRewardType } from 'shared/models/Affiliate.ts'
import type { Account } from '../accounts.ts'
import { friends } from './friends.ts'

interface Inviter {
  readonly activeFriends: number
  /** Asked for, and not paid yet. */
  readonly asked?: AffiliateRewardType
  readonly hasBankCard?: boolean
  /** The chests as the backend tells them. */
  readonly levels?: readonly AffiliateRewardType[]
}

/** Newcomers who differ only in the friends they have brought, by their mobile numbers. */
export const inviters: Readonly<Record<string, Inviter>> = {
  9120000100: { activeFriends: 0 },
  9120000102: { activeFriends: 2 },
  9120000109: { activeFriends: 9 },
  9120000125: { activeFriends: 25, hasBankCard: true },
  9120000130: { activeFriends: 5, asked: 'bronze', hasBankCard: true },
  9120000140: { activeFriends: 12, levels: ['gold', 'bronze', 'silver'] },
  9120000150: { activeFriends: 3, levels: [] },
}

export function bringFriends(
  { profile, rewards }: Account,
  { activeFriends, asked, hasBankCard, levels }: Inviter,
): void {
  const fullname = 'امید دلاوری'
  profile.change({ username: 'omid.invites', fullname, gender: 'male', goal: ['travel'] })
  if (hasBankCard) profile.change({ bank_info: { iban: '050170000000123456789012', name: fullname } })
  rewards.friends.push(...friends(activeFriends, 'active'))
  if (levels) rewards.levels = levels
  if (asked) rewards.cashOut(asked)
}
