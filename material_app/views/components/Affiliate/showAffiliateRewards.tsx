/*
 * Shows a dialog with the chests that can be earned, and opens the sharing of an invitation if the
 * user asks for it there. `showAffiliateRewards` creates the answer with the chests, lends it to
 * the dialog and disposes of it afterwards. The dialog draws the list from that answer and settles
 * with `true` only through its invite button. That button lies outside the part that waits for
 * data, so an invitation is possible before the chests have come.
 */
import { affiliateChests } from 'material_app/blocs/affiliate/affiliateAnswers.ts'
import { chestsInOrder, keyOfChest } from 'material_app/models/chests.ts'
import { useText } from 'material_app/utils/texts.ts'
import { Heading } from 'react-aria-components'
import type { Answer } from 'shared/blocs/bloc/Answer.ts'
import type { AffiliateChest } from 'shared/models/Affiliate.ts'
import { FilledButtonTavikComponent } from '../Buttons/FilledButtonTavikComponent.tsx'
import { TapTavikComponent } from '../Buttons/TapTavikComponent.tsx'
import { DialogContainer } from '../Dialogs/DialogContainer.tsx'
import { AnswerPart } from '../Lists/AnswerPart.tsx'
import { LoadingWidget } from '../Loading/LoadingWidget.tsx'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import { showAppDialog } from '../Sheets/showAdaptiveDialog.ts'
import { Chest } from './Chest.tsx'
import { inviteFriends } from './inviteFriends.ts'
import styles from './showAffiliateRewards.module.css'
import { useMoneyText } from './useMoneyText.ts'

/** Tells what friends earn, and leads to the invitation. */
export async function showAffiliateRewards(): Promise<void> {
  const chests = affiliateChests()
  // The cross calls `close()` without a value, which leaves `invites` undefined and skips the
  // invitation.
  const invites = await showAppDialog<boolean>(close => (
    <AffiliateRewardsDialog chests={chests} onClose={() => close()} onInvite={() => close(true)} />
  ))
  // Has to come after the `await`: the dialog reads from this answer for as long as it is open.
  chests.dispose()
  // Sharing starts after the dialog has settled, not from within it. The caller's promise lasts
  // until the sharing has ended too.
  if (invites) await inviteFriends()
}

interface Props {
  /**
   * Owned by `showAffiliateRewards`, which also disposes of it; the dialog must not.
   */
  chests: Answer<readonly AffiliateChest[]>
  onClose: () => void
  onInvite: () => void
}

/**
 * Until there is data a loading sign stands in place of the list. Then the chests are put in order
 * by `chestsInOrder` and keyed by `keyOfChest`.
 */
function AffiliateRewardsDialog({ chests, onClose, onInvite }: Props) {
  const text = useText()
  return (
    <DialogContainer width={500} padding="8px 16px 24px">
      <div className={styles.dialog}>
        <span className={styles.close}>
          <TapTavikComponent onTap={onClose} semanticLabel={text('close')} padding={8} borderRadius={99}>
            <CustomAssetPicture asset="ic_clear" />
          </TapTavikComponent>
        </span>
        <Heading slot="title" className={styles.title}>
          {text('affiliate_rewards_title')}
        </Heading>
        <p className={styles.description}>{text('affiliate_rewards_desc')}</p>
        <AnswerPart answer={chests}>
          {data =>
            data ? (
              <ul className={styles.chests}>
                {chestsInOrder({ chests: data }).map(chest => (
                  <AffiliateChestItem key={keyOfChest(chest)} chest={chest} />
                ))}
              </ul>
            ) : (
              <div className={styles.waiting}>
                <LoadingWidget />
              </div>
            )
          }
        </AnswerPart>
        <FilledButtonTavikComponent
          label={text('affiliate_invite_your_friends')}
          size="large"
          width={Number.POSITIVE_INFINITY}
          onPressed={onInvite}
        />
      </div>
    </DialogContainer>
  )
}

/**
 * Each fact is drawn only if the chest has it, so a chest with nothing but a type is just a
 * picture. The sum appears twice: on the picture and in the line about the reward.
 */
function AffiliateChestItem({ chest }: { chest: AffiliateChest }) {
  const text = useText()
  const money = useMoneyText()
  const { type, icon, title, reward, qualification_count: friends } = chest
  // Compared with `undefined`, so that a reward of 0 is still written out. In English 100000
  // becomes "100,000" and is then set into the `currency_x` text. The number of friends is treated
  // alike: 0 gets its line, a missing count doesn't.
  const currency = reward === undefined ? undefined : money(reward)
  return (
    <li className={styles.chest}>
      <span className={styles.frame}>
        <Chest type={type} icon={icon} size={64} />
        {currency && <span className={styles.money}>{currency}</span>}
      </span>
      <span className={styles.facts}>
        {title && <strong>{title}</strong>}
        {friends !== undefined && <span>{text('qualification_x', { count: friends })}</span>}
        {currency && <span>{text('reward_x', { currency })}</span>}
      </span>
    </li>
  )
}
