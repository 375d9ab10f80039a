/*
 * Shows a gift button that opens the affiliate offer, or first a tooltip if the settings say that
 * the offer was skipped. The press handler reads that setting and clears it, so the next press
 * goes straight to the offer. Button and tooltip share one `offer` function, and the code of both
 * offer and tooltip is loaded when it is needed.
 */
import gift from 'material_app/assets/Images/img_affiliate_gift.svg'
import { usePage } from 'material_app/router/PageHost.tsx'
import { locator } from 'material_app/start/locator.ts'
import { codeFor } from 'material_app/utils/codeFor.ts'
import { useText } from 'material_app/utils/texts.ts'
import { lazy, Suspense, useRef, useState } from 'react'
import { Pressable } from '../Buttons/Pressable.tsx'
import styles from './AffiliateGift.module.css'

const AffiliateTooltip = lazy(() => import('./AffiliateTooltip.tsx'))

/** Leads to the affiliate programme. Whoever has turned its offer away is asked more gently, once. */
export function AffiliateGift({ onTap }: { onTap: () => void }) {
  const text = useText()
  const { id: pageId } = usePage()
  const place = useRef<HTMLDivElement>(null)
  const [hasTooltip, setTooltip] = useState(false)
  const offer = async () => {
    // There may be no code to run, hence the optional call below.
    const code = await codeFor('offerAffiliate', () => import('./offerAffiliate.tsx'), pageId)
    await code?.showAffiliateOffer(undefined, pageId)
  }
  const press = () => {
    onTap()
    // Read at the press, not while rendering, so a refusal given since then counts.
    const { settings } = locator()
    if (!settings.skippedAffiliateDialog) return void offer()
    // Cleared as the tooltip is shown, not when it is answered: closing it doesn't bring it back
    // at the next press.
    void settings.setAffiliateDialogSkipped(false)
    setTooltip(true)
  }
  return (
    <div ref={place}>
      <Pressable semanticLabel={text('earn_while_learn')} onPress={press} className={styles.gift}>
        <img src={gift} alt="" width={28} height={28} className={styles.picture} />
      </Pressable>
      {hasTooltip && (
        <Suspense>
          <AffiliateTooltip anchor={place} onClose={() => setTooltip(false)} onStart={offer} />
        </Suspense>
      )}
    </div>
  )
}
