import picture from 'material_app/assets/Images/img_affiliate_gift.svg'
import { useText } from 'material_app/utils/texts.ts'
import type { RefObject } from 'react'
import { Dialog, Heading, OverlayArrow } from 'react-aria-components'
import { FilledButtonTavikComponent } from '../Buttons/FilledButtonTavikComponent.tsx'
import { AppPopover } from '../Menus/AppPopover.tsx'
import styles from './AffiliateTooltip.module.css'

interface Props {
  anchor: RefObject<HTMLElement | null>
  onClose: () => void
  onStart: () => void
}

/** Points at the gift. */
export default function AffiliateTooltip({ anchor, onClose, onStart }: Props) {
  const text = useText()
  return (
    <AppPopover triggerRef={anchor} placement="bottom" isOpen onOpenChange={onClose} className={styles.tooltip}>
      <OverlayArrow className={styles.arrow}>
        <svg width={24} height={10} aria-hidden="true">
          <path d="M0 10L12 0L24 10Z" />
        </svg>
      </OverlayArrow>
      <Dialog className={styles.content}>
        <Heading slot="title" className={styles.title}>
          {text('your_income_starts_here')}
        </Heading>
        <FilledButtonTavikComponent
          label={text('start_earning')}
          size="small"
          onPressed={() => {
            onClose()
            onStart()
          }}
        />
        <img src={picture} alt="" width={40} height={40} />
      </Dialog>
    </AppPopover>
  )
}
