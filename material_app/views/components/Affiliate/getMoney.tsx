/*
 * Leads the user through a payout: a question, the request, then an error or a success dialog.
 * `getMoney` awaits each step in turn, and the dialogs report back through the `close` function
 * that they get as a prop. The success dialog looks at the user's bank card to decide whether to
 * ask for one, which is why the user is fetched at the very start, while the question is still
 * being read.
 */
import type { AffiliateStageTrackerBloc, Payout } from 'material_app/blocs/affiliate/AffiliateStageTrackerBloc.ts'
import { locator } from 'material_app/start/locator.ts'
import { type TextKey, translate, useText } from 'material_app/utils/texts.ts'
import { Heading } from 'react-aria-components'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import type { AffiliateChest, AffiliateStageTracker } from 'shared/models/Affiliate.ts'
import { ElevatedButtonTavikComponent } from '../Buttons/ElevatedButtonTavikComponent.tsx'
import { OutlineButtonTavikComponent } from '../Buttons/OutlineButtonTavikComponent.tsx'
import { showErrorDialog } from '../Dialogs/showErrorDialog.tsx'
import { showAdaptiveDialog } from '../Sheets/showAdaptiveDialog.ts'
import { Chest } from './Chest.tsx'
import styles from './getMoney.module.css'
import { openDashboard } from './openDashboard.ts'
import { useMoneyText } from './useMoneyText.ts'

/**
 * Only outcomes with a text of their own lead to the error dialog. `done` has none and gets the
 * success dialog instead; an outcome in neither group ends without a word.
 */
const troubles: { readonly [payout in Payout]?: TextKey } = {
  lost: 'payout_lost',
  unknown: 'payout_unknown',
  outdated: 'payout_outdated',
}

interface Earned {
  /**
   * The question shows its type, icon, reward and number of friends, but only its type goes into
   * the request, along with the tracker.
   */
  readonly chest: AffiliateChest
  /** What the user sees of their rewards. */
  readonly tracker: AffiliateStageTracker
  /** Where they ask. */
  readonly pageId: string
}

/** Pays out a chest, if the user wants that now, and tells them how it went. */
export async function getMoney(bloc: AffiliateStageTrackerBloc, { chest, tracker, pageId }: Earned): Promise<void> {
  // The bank card may have been given on another device.
  void locator().user.getUser({ quiet: true })
  // Nothing has been requested up to here. Any answer other than `true` ends the payout without a
  // request.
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
  /**
   * Settles the dialog's promise in `getMoney`: `true` goes on to the request, `false` stops
   * there.
   */
  onAnswer: (isSure: boolean) => void
}

function ConfirmGetMoneyDialog({ chest, onAnswer }: ConfirmProps) {
  const text = useText()
  const money = useMoneyText()
  // A missing or zero reward gives the title without a sum, and a missing count is taken as 0,
  // which hides the note about friends. With a reward of 100000 and a count of 3 the title has the
  // sum and the note; with neither it just names the chest.
  const { type, icon, reward, qualification_count: friends = 0 } = chest
  const name = text(type)
  return (
    <div className={styles.dialog}>
      <Chest type={type} icon={icon} size={64} />
      <Heading slot="title" className={styles.title}>
        {reward
          ? text('confirm_get_money_dialog_title', { currency: money(reward), chest: name })
          : text('confirm_get_money_without_sum', { chest: name })}
        {friends > 0 && <span className={styles.more}> {text('payout_uses_friends', { count: friends })}</span>}
      </Heading>
      <ElevatedButtonTavikComponent label={text('get_money')} onPressed={() => onAnswer(true)} />
      <OutlineButtonTavikComponent label={text('i_wait_for_more_rewards')} onPressed={() => onAnswer(false)} />
    </div>
  )
}

function RewardRequestSuccessModal({ onClose }: { onClose: () => void }) {
  const text = useText()
  // No user counts as no card. Read through the bloc, it can still change while the dialog is
  // open, and the buttons change with it.
  const hasCard = useBloc(locator().user, ({ user }) => Boolean(user?.bank_info))
  const addCard = () => {
    // The dialog is closed before the dashboard opens, so it doesn't stay over the card tab.
    onClose()
    openDashboard('card')
  }
  return (
    <div className={styles.dialog}>
      <Heading slot="title" className={styles.title}>
        {text('payment_success')}
        {!hasCard && <span className={styles.more}> {text('payout_needs_card')}</span>}
      </Heading>
      {hasCard ? (
        <ElevatedButtonTavikComponent label={text('i_got_it')} onPressed={onClose} />
      ) : (
        <>
          <ElevatedButtonTavikComponent label={text('add_iban_card')} onPressed={addCard} />
          <OutlineButtonTavikComponent label={text('i_got_it')} onPressed={onClose} />
        </>
      )}
    </div>
  )
}
