import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { isLost, refusal } from 'shared/blocs/bloc/Outcome.ts'
import type { AffiliateRewardType, AffiliateStageTracker } from 'shared/models/Affiliate.ts'
import { inOneTab } from 'shared/platform/tabs.ts'
import { reachedChest } from '../../models/chests.ts'
import { locator } from '../../start/locator.ts'
import { stageTracker } from './affiliateAnswers.ts'

/** How a request for a payout ended. */
export type Payout =
  | 'done'
  /** The user has read why. */
  | 'refused'
  /** The backend never heard of it. */
  | 'lost'
  /** Neither its answer came, nor can the backend be asked whether it has arrived. */
  | 'unknown'
  /** Nothing was sent: since the user looked, a payout was asked for elsewhere, or they have reached another chest. */
  | 'outdated'

/** How far the user has come with their friends, and the payouts of what they have earned. */
export class AffiliateStageTrackerBloc extends Bloc {
  isRequestingReward = false
  readonly stageTracker = this.part(stageTracker())

  /**
   * Asks for the money of a chest, once: the answer may be lost, and the user may ask in several places. `seen` is what
   * they decided on.
   */
  async requestRewardChest(type: AffiliateRewardType, seen: AffiliateStageTracker): Promise<Payout> {
    const payout = await this.during(
      'isRequestingReward',
      inOneTab('payout', () => this.request(type, seen)),
    )
    locator().staleSections.add('affiliate_marketing')
    if (this.stageTracker.data) void this.stageTracker.load({ quiet: true })
    return payout
  }

  /** Asks with `write` alone: a `read` would end with the page. */
  private async request(type: AffiliateRewardType, seen: AffiliateStageTracker): Promise<Payout> {
    const { getStageTracker, requestRewardChest } = Bloc.mainDataManager
    const [found, before] = await Promise.all([this.write(getStageTracker()), this.askedFor(type)])
    if (found.kind !== 'done') return 'refused'
    // Nobody can tell then whether a payout was asked for elsewhere.
    if (!found.data) {
      Bloc.tellUser(refusal())
      return 'refused'
    }
    const { cashed_out_friends_count, active_friends_count } = found.data
    if ((cashed_out_friends_count ?? 0) > (seen.cashed_out_friends_count ?? 0)) return 'outdated'
    // Another number of friends earns another chest.
    if (reachedChest({ ...seen, active_friends_count }) !== reachedChest(seen)) return 'outdated'
    const outcome = await this.write(requestRewardChest({ type }), { quiet: true })
    if (outcome.kind === 'done') return 'done'
    if (isLost(outcome)) {
      const after = await this.askedFor(type)
      if (before === undefined || after === undefined) return 'unknown'
      return after > before ? 'done' : 'lost'
    }
    if (outcome.kind !== 'cancelled') Bloc.tellUser(outcome)
    return 'refused'
  }

  /** How many payouts of a kind the backend has heard of, paid or not. */
  private async askedFor(type: AffiliateRewardType): Promise<number | undefined> {
    const found = await this.write(Bloc.mainDataManager.getAffiliateRewardStats(), { quiet: true })
    const { request_payment, paid } = (found.kind === 'done' && found.data) || {}
    if (!request_payment && !paid) return undefined
    return (request_payment?.[`${type}_count`] ?? 0) + (paid?.[`${type}_count`] ?? 0)
  }
}
