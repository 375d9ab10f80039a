/*
 * Draws the button that starts a payout and hands the work to `getMoney`, with the page it stands
 * on. Two flags steer it: `isAsking` belongs to this button and covers the whole talk with the
 * user, while `isRequesting` comes from the bloc and is shared by the buttons that use it.
 */
import type { AffiliateStageTrackerBloc } from 'material_app/blocs/affiliate/AffiliateStageTrackerBloc.ts'
import { usePage } from 'material_app/router/PageHost.tsx'
import { useText } from 'material_app/utils/texts.ts'
import { useState } from 'react'
import { useBloc } from 'shared/blocs/bloc/useBloc.ts'
import type { AffiliateChest, AffiliateStageTracker } from 'shared/models/Affiliate.ts'
import { OutlineButtonTavikComponent } from '../Buttons/OutlineButtonTavikComponent.tsx'
import { getMoney } from './getMoney.tsx'

interface Props {
  bloc: AffiliateStageTrackerBloc
  /** One that the user has reached. */
  chest: AffiliateChest
  /** As it is shown. */
  tracker: AffiliateStageTracker
  onPressed?: () => void
}

export function GetMoneyButton({ bloc, chest, tracker, onPressed }: Props) {
  const text = useText()
  const { id: pageId } = usePage()
  const [isAsking, setAsking] = useState(false)
  // While another button's request runs, this one is disabled without a spinner. While its own
  // dialog waits for an answer, it stays enabled but ignores presses. It spins when both flags are
  // set.
  const isRequesting = useBloc(bloc, ({ isRequestingReward }) => isRequestingReward)
  const press = async () => {
    if (isAsking) return
    onPressed?.()
    setAsking(true)
    await getMoney(bloc, { chest, tracker, pageId }).finally(() => setAsking(false))
  }
  return (
    <OutlineButtonTavikComponent
      label={text('get_money')}
      enabled={isAsking || !isRequesting}
      isLoading={isAsking && isRequesting}
      onPressed={press}
    />
  )
}
