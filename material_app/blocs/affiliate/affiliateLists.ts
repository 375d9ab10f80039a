import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { begun, PagedList } from 'shared/blocs/bloc/PagedList.ts'
import { type AffiliateFriend, AffiliateFriendType, type AffiliateReward } from 'shared/models/Affiliate.ts'

const keyOf = ({ user }: AffiliateFriend) => user.id ?? user.username ?? ''

/** The people who came with the user's invitation and stand at this point. */
export const friendsOfType = (type: AffiliateFriendType): PagedList<AffiliateFriend> => {
  const filter = { status: AffiliateFriendType.wireText(type) }
  return begun(new PagedList(page => Bloc.mainDataManager.getAffiliateFriends(page, filter), { keyOf }))
}

/** The friends behind one reward. */
export const friendsOfReward = (rewardId: number): PagedList<AffiliateFriend> =>
  begun(new PagedList(page => Bloc.mainDataManager.getRewardChestFriends(rewardId, page), { keyOf }))

/** All chests that were asked for, paid or not. */
export const askedRewards = (): PagedList<AffiliateReward> =>
  begun(new PagedList(page => Bloc.mainDataManager.getRewardChests(page), { keyOf: ({ id }) => id }))
