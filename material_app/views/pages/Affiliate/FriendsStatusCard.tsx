/*
 * Shows a count of friends for each status, as buttons that report the chosen type to the parent.
 * One table drives it all: each row ties a friend type to its label, its icon and the field of the
 * tracker that holds its number. The component keeps no state of its own.
 */
import type { IconName } from 'material_app/assets/icons.ts'
import { useLanguage } from 'material_app/utils/texts.ts'
import type { AffiliateFriendType, AffiliateStageTracker } from 'shared/models/Affiliate.ts'
import { type RewardTextKey, useRewardText } from '../../components/Affiliate/useRewardText.ts'
import { TapTavikComponent } from '../../components/Buttons/TapTavikComponent.tsx'
import { CustomAssetPicture } from '../../components/Pictures/CustomAssetPicture.tsx'
import styles from './FriendsStatusCard.module.css'

interface Status {
  readonly type: AffiliateFriendType
  readonly label: RewardTextKey
  readonly icon: IconName
  /**
   * Spells out the allowed field names, so that `tracker[count]` is checked by the compiler and a
   * mistyped name in the table does not build.
   */
  readonly count: `${'active' | 'cashed_out' | 'pending_activation'}_friends_count`
}

/**
 * The order here is the order on the screen, and `type` is also the React key, so it must stay
 * unique. The names differ between columns: `chaster` is labelled `chasers` and counted by
 * `pending_activation_friends_count`.
 */
const statuses: readonly Status[] = [
  { type: 'active', label: 'active', icon: 'ic_single_accept', count: 'active_friends_count' },
  { type: 'cashedOut', label: 'requested', icon: 'ic_box', count: 'cashed_out_friends_count' },
  { type: 'chaster', label: 'chasers', icon: 'ic_clock', count: 'pending_activation_friends_count' },
]

interface Props {
  tracker: AffiliateStageTracker
  onFriendTypeSelected: (type: AffiliateFriendType) => void
}

/** How many friends stand where. Each number leads to them. */
export function FriendsStatusCard({ tracker, onFriendTypeSelected }: Props) {
  const text = useRewardText()
  // Numbers are written in the way of this language: 1234 becomes 1,234 in English. A count of 0
  // is shown as a number, and only a missing one becomes `--`.
  const language = useLanguage()
  return (
    <section className={styles.card}>
      <h2 className={styles.title}>{text('friends_status')}</h2>
      <div className={styles.statuses}>
        {statuses.map(({ type, label, icon, count }) => (
          <TapTavikComponent
            key={type}
            onTap={() => onFriendTypeSelected(type)}
            className={styles.status}
            borderRadius={12}
            hoverEffect
          >
            <span className={styles.icon}>
              <CustomAssetPicture asset={icon} />
            </span>
            <span>
              {text(label)} <strong className={styles.count}>{tracker[count]?.toLocaleString(language) ?? '--'}</strong>
            </span>
          </TapTavikComponent>
        ))}
      </div>
    </section>
  )
}
