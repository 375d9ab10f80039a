import { Answer, answerTo } from 'shared/blocs/bloc/Answer.ts'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { AffiliateCashedStatsItems, type AffiliateChest, AffiliateStageTracker } from 'shared/models/Affiliate.ts'

/** All levels of the programme. */
export const affiliateChests = (): Answer<readonly AffiliateChest[]> =>
  answerTo(() => Bloc.mainDataManager.getAffiliateChests())

/** How much money was paid, and how much is still to come. */
export const rewardStats = (): Answer<AffiliateCashedStatsItems> =>
  answerTo(() => Bloc.mainDataManager.getAffiliateRewardStats(), undefined, AffiliateCashedStatsItems.create())

/** How far the user has come. Whoever shows it asks. */
export const stageTracker = (): Answer<AffiliateStageTracker> =>
  new Answer(() => Bloc.mainDataManager.getStageTracker(), undefined, AffiliateStageTracker.create())
