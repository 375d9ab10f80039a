/*
 * Lets the reader pick a friend type from a menu and shows what belongs to it: paged friends for
 * two of the types, rewards for the third. The choice itself lives with the parent, which the
 * stage tracker can also change.
 */
import { AffiliateFriendType } from 'shared/models/Affiliate.ts'
import { type RewardTextKey, useRewardText } from '../../components/Affiliate/useRewardText.ts'
import { PickerMenu } from '../../components/Menus/PickerMenu.tsx'
import { AffiliateFilteredFriendsStatus } from './AffiliateFilteredFriendsStatus.tsx'
import styles from './AffiliateFriendStatusTab.module.css'
import { AffiliateRewardsStatus } from './AffiliateRewardsStatus.tsx'

/**
 * As a Record over the whole type, this stops compiling when a new friend type has no label. It
 * serves both the menu's options and its closed state.
 */
const labels: Readonly<Record<AffiliateFriendType, RewardTextKey | 'cashed_out_rewards'>> = {
  active: 'active_friends',
  chaster: 'chaster_friends',
  cashedOut: 'cashed_out_rewards',
}

interface Props {
  type: AffiliateFriendType
  /**
   * Reports the choice upwards; nothing changes on this tab until the parent passes the new type
   * back.
   */
  onTypeSelected: (type: AffiliateFriendType) => void
}

/** The friends by where they stand, and the rewards that came of them. */
export function AffiliateFriendStatusTab({ type, onTypeSelected }: Props) {
  const text = useRewardText()
  // The type is the key of the lower part, so React mounts it afresh on a change instead of
  // carrying the state of one list over to the next.
  return (
    <div className={styles.tab}>
      <PickerMenu
        isOutlined
        label={text(labels[type])}
        options={AffiliateFriendType.members.map(value => ({ value, label: text(labels[value]) }))}
        selected={type}
        onSelected={onTypeSelected}
      />
      <div key={type} className={styles.shown}>
        {type === 'cashedOut' ? <AffiliateRewardsStatus /> : <AffiliateFilteredFriendsStatus type={type} />}
      </div>
    </div>
  )
}
