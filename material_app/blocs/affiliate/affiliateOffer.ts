import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { outcomeOf } from 'shared/blocs/bloc/Outcome.ts'
import type { AffiliateStageTracker } from 'shared/models/Affiliate.ts'
import { AffiliateCache } from 'shared/resources/cacheProvider/AffiliateCache.ts'
import { AppSettingCache } from 'shared/resources/cacheProvider/AppSettingCache.ts'

export const wasAffiliateOffered = () => AppSettingCache.readFlag('visitedAffiliateEarnDialog')

/** True once on each device: another tab may have been faster. */
export async function mayOfferAffiliate(): Promise<boolean> {
  if (await wasAffiliateOffered()) return false
  await AppSettingCache.writeFlag('visitedAffiliateEarnDialog', true)
  return true
}

/** So that the gift opens at once, and without a connection too. */
export const keepStageTracker = (tracker: AffiliateStageTracker): Promise<void> => AffiliateCache.saveTracker(tracker)

/**
 * Where the film lies that explains the programme: an empty text if there is none, nothing if that can't be found out.
 * The home page may not have come to it yet.
 */
export async function guideVideoAddress(): Promise<string | undefined> {
  let tracker = await AffiliateCache.readTracker()
  if (!tracker) {
    const outcome = await outcomeOf(Bloc.mainDataManager.getStageTracker())
    if (outcome.kind === 'done') tracker = outcome.data
  }
  return tracker?.affiliate_marketing_guide_video_url
}
