import { AffiliateStageTracker } from '../../models/Affiliate.ts'
import { AppSettingCache } from './AppSettingCache.ts'
import { parseStored } from './storedTexts.ts'

/** What the device keeps of the affiliate programme, among the settings. */
export const AffiliateCache = {
  saveTracker: (tracker: AffiliateStageTracker) =>
    AppSettingCache.putValues({ affiliateDataKey: JSON.stringify(AffiliateStageTracker.toJson(tracker)) }),

  readTracker: async () =>
    parseStored(await AppSettingCache.readText('affiliateDataKey'), AffiliateStageTracker.fromJson),

  /** It names friends, and the next user has not been offered anything yet. */
  async clear(): Promise<void> {
    await AppSettingCache.delete('affiliateDataKey')
    await AppSettingCache.writeFlag('visitedAffiliateEarnDialog', false)
  },
}
