/*
 * Follows invited friends from their arrival to the chest that they are exchanged for, and reports
 * on both as JSON. A friend enters as pending, counts towards a chest while active, and is used up
 * once cashed out. Cashing out checks the number of active friends, marks those it takes and
 * records a reward, from which the list, the tracker and the statistics are then derived. The
 * amounts are looked up by chest type in one table and not stored with the reward.
 */
import type { AffiliateRewardType } from 'shared/models/Affiliate.ts'
import type { Language } from 'shared/utils/texts.ts'
import type { Account } from '../accounts.ts'
import { byId, Refusal } from '../Refusal.ts'
import { chestOf, metals } from '../studio/art/chest.ts'
import { at } from '../studio/art/svg.ts'
import { iconUrl } from '../world/pictures.ts'
import type { Texts } from '../world/texts.ts'

interface Chest {
  readonly title: Texts
  /** So many active friends earn it. */
  readonly friends: number
  /** In toman. */
  readonly reward: number
}

const chests: Readonly<Record<AffiliateRewardType, Chest>> = {
  bronze: { title: { en: 'Bronze chest', fa: 'صندوق برنزی' }, friends: 3, reward: 150_000 },
  silver: { title: { en: 'Silver chest', fa: 'صندوق نقره‌ای' }, friends: 10, reward: 600_000 },
  gold: { title: { en: 'Gold chest', fa: 'صندوق طلایی' }, friends: 20, reward: 1_500_000 },
}

const chestJson = (type: AffiliateRewardType, language: Language) => {
  const { title, friends, reward } = chests[type]
  return {
    type,
    title: title[language],
    icon: iconUrl('', at(12, 20.5, chestOf(metals[type]), 0.13)),
    qualification_count: friends,
    reward,
  }
}

export const friendStatuses = ['active', 'pending_activation', 'cashedOut'] as const
export type FriendStatus = (typeof friendStatuses)[number]

export interface Friend {
  readonly user: Account['profile']['publicJson']
  status: FriendStatus
  readonly mediaScore: number
  readonly leitnerScore: number
}

interface Reward {
  readonly id: number
  readonly type: AffiliateRewardType
  readonly friends: readonly Friend[]
  /** Absent: not paid yet. */
  readonly paidOn?: string
}

/**
 * Destructuring reads the live scores at this moment, so the result is a snapshot. A pending
 * friend stops at 99 whatever the score: 70 and 50 give a total of 120 but a progress of 99. The
 * other statuses show 100 even with a low score.
 */
export const friendJson = ({ user, status, mediaScore, leitnerScore }: Friend) => ({
  status,
  media_score: mediaScore,
  leitner_score: leitnerScore,
  total_score: mediaScore + leitnerScore,
  progress: status === 'pending_activation' ? Math.min(99, mediaScore + leitnerScore) : 100,
  user,
})

/**
 * The payment date alone decides the status: without one, the reward counts as requested. The
 * friends are the same objects as in the user's list, so their scores go on changing after the
 * reward was earned.
 */
export const rewardJson = ({ id, type, friends, paidOn = '' }: Reward, language: Language) => ({
  id,
  type,
  status: paidOn ? 'paid' : 'request_payment',
  payment_date: paidOn,
  chest: chestJson(type, language),
  friends: friends.map(friendJson),
  friends_count: friends.length,
})

/** The friends whom a user invited, and what was earned with them. */
export class Rewards {
  readonly friends: Friend[] = []
  /** The levels of the programme, in the order in which the backend tells them. */
  levels: readonly AffiliateRewardType[] = ['bronze', 'silver', 'gold']
  /**
   * Oldest first, and only ever appended to: the ids are counted from its length.
   */
  private readonly earned: Reward[] = []

  /** A new user came with this user's link. What they are called and have learned changes from then on. */
  welcome({ profile, watching, learning }: Account): void {
    this.friends.push({
      status: 'pending_activation',
      // Getters, not values: copying this object with a spread would freeze the name and scores as
      // they were.
      get user() {
        return profile.publicJson
      },
      get mediaScore() {
        return watching.watchedCount
      },
      get leitnerScore() {
        return learning.active.flatMap(({ words }) => words.filter(learning.knowledge.hasBegun)).length
      },
    })
  }

  with = (status: FriendStatus) => this.friends.filter(friend => friend.status === status)

  get list(): readonly Reward[] {
    // Copied first, since reverse works in place and would turn the stored order round.
    return [...this.earned].reverse()
  }

  chestList = (language: Language) => this.levels.map(type => chestJson(type, language))

  reward(id: number): Reward {
    return byId(this.earned, id)
  }

  cashOut(type: AffiliateRewardType, paidOn?: string): Reward {
    // A separate array, so the status changes below do not disturb the selection.
    const active = this.with('active')
    const needed = chests[type].friends
    if (active.length < needed) {
      const text = {
        en: `You need ${needed} active friends for this`,
        fa: `برای این کار ${needed.toLocaleString('fa')} دوست فعال لازم است`,
      }
      // Thrown before anything is changed, so a refused request leaves friends and rewards as they
      // were.
      throw new Refusal(422, text, 'type')
    }
    // Those invited first go first, and the surplus stays active: of 12 active friends, a silver
    // chest takes 10 and leaves 2 for the next one.
    const friends = active.slice(0, needed)
    for (const friend of friends) friend.status = 'cashedOut'
    const reward = { id: this.earned.length + 1, type, friends, paidOn }
    this.earned.push(reward)
    return reward
  }

  trackerJson(language: Language) {
    const [latest] = this.list
    return {
      pending_activation_friends_count: this.with('pending_activation').length,
      active_friends_count: this.with('active').length,
      cashed_out_friends_count: this.with('cashedOut').length,
      total_chests: this.earned.length,
      chests: this.chestList(language),
      latest_chest: latest && rewardJson(latest, language),
      affiliate_marketing_guide_video_url: '/media/the-old-lighthouse/master.m3u8',
    }
  }

  get statsJson() {
    // Two bronze chests and a silver one make 2 × 150,000 + 600,000 = 900,000; no rewards make 0
    // throughout.
    const sumOf = (rewards: readonly Reward[]) => ({
      total_amount: rewards.reduce((sum, { type }) => sum + chests[type].reward, 0),
      bronze_count: rewards.filter(({ type }) => type === 'bronze').length,
      silver_count: rewards.filter(({ type }) => type === 'silver').length,
      gold_count: rewards.filter(({ type }) => type === 'gold').length,
    })
    return {
      request_payment: sumOf(this.earned.filter(({ paidOn }) => !paidOn)),
      paid: sumOf(this.earned.filter(({ paidOn }) => paidOn)),
    }
  }
}
