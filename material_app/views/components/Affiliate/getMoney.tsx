import type { AffiliateStageTrackerBloc, Payout } from 'material_app/blocs/affiliate/AffiliateStageTrackerBloc.ts'
import { type TextKey, translate, useText } from 'material_app/utils/texts.ts'
import { Heading } from 'react-aria-components'
import type { AffiliateChest, AffiliateStageTracker } from 'shared/models/Affiliate.ts'
import { ElevatedButtonTavikComponent } from '../Buttons/ElevatedButtonTavikComponent.tsx'
import { OutlineButtonTavikComponent } from '../Buttons/OutlineButtonTavikComponent.tsx'
import { showErrorDialog } from '../Dialogs/showErrorDialog.tsx'
import { showAdaptiveDialog } from '../Sheets/showAdaptiveDialog.ts'
import { Chest } from './Chest.tsx'
import styles from './getMoney.module.css'

const troubles: { readonly [payout in Payout]?: TextKey } = {
  lost: 'payout_lost',
  unknown: 'payout_unknown',
  outdated: 'payout_outdated',
}

interface Earned {
  readonly chest: AffiliateChest
  /** What the user sees of their rewards. */
  readonly tracker: AffiliateStageTracker
  /** Where they ask. */
  readonly pageId: string
}

/** Pays out a chest, if the user wants that now, and tells them how it went. */
export async function getMoney(bloc: AffiliateStageTrackerBloc, { chest, tracker, pageId }: Earned): Promise<void> {
  const isSure = await showAdaptiveDialog<boolean>(close => <ConfirmGetMoneyDialog chest={chest} onAnswer={close} />)
  if (!isSure) return
  const payout = await bloc.requestRewardChest(chest.type, tracker)
  const trouble = troubles[payout]
  if (trouble) await showErrorDialog(translate(trouble))
  if (payout === 'done') await showAdaptiveDialog(close => <RewardRequestSuccessModal onClose={close} />, { pageId })
}

interface ConfirmProps {
  /** Several may be reached, and their buttons look alike. */
  chest: AffiliateChest
  onAnswer: (isSure: boolean) => void
}

function ConfirmGetMoneyDialog({ chest: { type, icon }, onAnswer }: ConfirmProps) {
  const text = useText()
  return (
    <div className={styles.dialog}>
      <Chest type={type} icon={icon} size={64} />
      <Heading slot="title" className={styles.title}>
        {text('confirm_get_money_dialog_title', { chest: text(type) })}
      </Heading>
      <ElevatedButtonTavikComponent label={text('get_money')} onPressed={() => onAnswer(true)} />
      <OutlineButtonTavikComponent label={text('i_wait_for_more_rewards')} onPressed={() => onAnswer(false)} />
    </div>
  )
}

function RewardRequestSuccessModal({ onClose }: { onClose: () => void }) {
  const text = useText()
  return (
    <div className={styles.dialog}>
      <Heading slot="title" className={styles.title}>
        {text('payment_success')}
      </Heading>
      <ElevatedButtonTavikComponent label={text('i_got_it')} onPressed={onClose} />
    </div>
  )
}
