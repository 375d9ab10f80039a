/*
 * Draws rewards as a list of rows that can be tapped. A row works out its chest type and pay state
 * as translated words, shows them, and sends the same words along with the reward's id to the page
 * of friends beneath the current one.
 */
import { pathOf } from 'material_app/router/navigation.ts'
import { usePage } from 'material_app/router/PageHost.tsx'
import type { AffiliateReward } from 'shared/models/Affiliate.ts'
import { Chest } from '../../components/Affiliate/Chest.tsx'
import { useRewardText } from '../../components/Affiliate/useRewardText.ts'
import { TapTavikComponent } from '../../components/Buttons/TapTavikComponent.tsx'
import { CustomAssetPicture } from '../../components/Pictures/CustomAssetPicture.tsx'
import styles from './AffiliateCashedOutRewards.module.css'
import { AffiliateUsersAvatars } from './AffiliateUsersAvatars.tsx'

export const AffiliateCashedOutRewards = ({ rewards }: { rewards: readonly AffiliateReward[] }) => (
  <ul className={styles.rewards}>
    {rewards.map(reward => (
      <li key={reward.id}>
        <AffiliateCashedOutRewardItem reward={reward} />
      </li>
    ))}
  </ul>
)

/** Leads to the friends who earned it. */
function AffiliateCashedOutRewardItem({ reward }: { reward: AffiliateReward }) {
  const text = useRewardText()
  // The reward's own type wins, and the chest's type stands in when it is undefined. The chest has
  // to come first in the pattern because the default reads it. With no type and a chest of type
  // 'gold' the row says gold; with neither, typeName falls back to the text 'reward'.
  const { id, chest, type = chest?.type, friends } = reward
  const typeName = text(type ?? 'reward')
  // Despite its name this holds a word and not a date: a payment date that is set gives the text
  // 'paid', a missing one 'not_paid'.
  const payDate = text(reward.payment_date ? 'paid' : 'not_paid')
  return (
    <TapTavikComponent
      href={`${pathOf(usePage().address)}/affiliateFriendsStatus?id=${id}`}
      extra={{ id, typeName, payDate }}
      className={styles.reward}
      borderRadius={12}
      hoverEffect
    >
      <Chest type={type} icon={chest?.icon} size={52} />
      <span className={styles.facts}>
        <strong>{typeName}</strong>
        <span className={styles.state}>{payDate}</span>
      </span>
      {friends.length > 0 && <AffiliateUsersAvatars friends={friends} />}
      <CustomAssetPicture asset="ic_arrow_right2" size={20} />
    </TapTavikComponent>
  )
}
