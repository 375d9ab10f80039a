/*
 * Draws one chest as a row with its picture, its name, what it asks for, its buttons and a
 * progress bar. Whether the chest is reached, and how full the bar is, is worked out from the
 * tracker on each render, so the row holds no state of its own.
 */
import type { AffiliateStageTrackerBloc } from 'material_app/blocs/affiliate/AffiliateStageTrackerBloc.ts'
import { isReached, shareOf } from 'material_app/models/chests.ts'
import { useText } from 'material_app/utils/texts.ts'
import type { AffiliateChest, AffiliateStageTracker } from 'shared/models/Affiliate.ts'
import { Chest } from '../../components/Affiliate/Chest.tsx'
import { GetMoneyButton } from '../../components/Affiliate/GetMoneyButton.tsx'
import { inviteFriends } from '../../components/Affiliate/inviteFriends.ts'
import { ElevatedButtonTavikComponent } from '../../components/Buttons/ElevatedButtonTavikComponent.tsx'
import { CustomLinearProgressIndicator } from '../../components/Progress/CustomLinearProgressIndicator.tsx'
import styles from './AffiliateStageTrackerPage.module.css'

interface Props {
  /**
   * Passed straight on to GetMoneyButton; the row itself reads nothing from it.
   */
  bloc: AffiliateStageTrackerBloc
  chest: AffiliateChest
  /**
   * What the chest is measured against. It should be the one that Stages grouped by, or a row
   * could offer money while standing under 'upcoming'.
   */
  tracker: AffiliateStageTracker
}

/** A chest with what there is to do about it. */
export function AffiliateStateItem({ bloc, chest, tracker }: Props) {
  const text = useText()
  // The count may be missing, and the line is then left out. It is compared with undefined so that
  // a count of 0 is still told in words.
  const { type, icon, qualification_count } = chest
  // A reached chest offers the money, an invitation and a hint about waiting. One still ahead
  // keeps a money button that is switched off and has no handler, so the reader sees what it will
  // bring. The bar stands below in both cases.
  return (
    <li className={styles.chest}>
      <Chest type={type} icon={icon} size={64} />
      <div className={styles.facts}>
        <strong>{text(type)}</strong>
        {qualification_count !== undefined && text('qualification_x', { count: qualification_count })}
      </div>
      {isReached(chest, tracker) ? (
        <div className={styles.actions}>
          <GetMoneyButton bloc={bloc} chest={chest} tracker={tracker} />
          <ElevatedButtonTavikComponent label={text('invite_link')} onPressed={() => void inviteFriends()} />
          <p className={styles.hint}>{text('wait_for_reward')}</p>
        </div>
      ) : (
        <div className={styles.actions}>
          <ElevatedButtonTavikComponent label={text('get_money')} enabled={false} />
        </div>
      )}
      <div className={styles.bar}>
        <CustomLinearProgressIndicator value={shareOf(chest, tracker)} />
      </div>
    </li>
  )
}
