/*
 * Shows a small popover under the element in `anchor`, with an arrow, a title, a start button and
 * a picture. It is open for as long as it is mounted, so `onClose` has to make the parent stop
 * drawing it. A listener on the document watches presses and calls `onClose` for those outside the
 * bubble's own button.
 */
import picture from 'material_app/assets/Images/img_affiliate_gift.svg'
import { useText } from 'material_app/utils/texts.ts'
import { type RefObject, useEffect, useEffectEvent, useRef } from 'react'
import { Dialog, Heading, OverlayArrow } from 'react-aria-components'
import { FilledButtonTavikComponent } from '../Buttons/FilledButtonTavikComponent.tsx'
import { AppPopover } from '../Menus/AppPopover.tsx'
import styles from './AffiliateTooltip.module.css'

interface Props {
  anchor: RefObject<HTMLElement | null>
  onClose: () => void
  onStart: () => void
}

/** Points at the gift. Any press takes it away, and reaches what lies below. */
export default function AffiliateTooltip({ anchor, onClose, onStart }: Props) {
  const text = useText()
  const bubble = useRef<HTMLElement>(null)
  // As an effect event it sees the latest `onClose`, though the listener is added once per mount.
  // A press on the picture or the title finds no button around it and closes the bubble too.
  const hide = useEffectEvent(({ target }: Event) => {
    const button = (target as Element).closest('button')
    // A press on its own button must not close it first: the button would be gone.
    if (!button || !bubble.current?.contains(button)) onClose()
  })
  useEffect(() => {
    const end = (event: Event) => hide(event)
    // The capture phase brings the press here before elements below can stop it. The removal has
    // to pass `true` as well, or the listener would stay.
    document.addEventListener('pointerdown', end, true)
    return () => document.removeEventListener('pointerdown', end, true)
  }, [])
  return (
    <AppPopover
      ref={bubble}
      isOpen
      isNonModal
      triggerRef={anchor}
      placement="bottom"
      onOpenChange={onClose}
      className={styles.tooltip}
    >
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
            // Closing goes first, so that whatever `onStart` opens doesn't begin with the bubble
            // still asked for.
            onClose()
            onStart()
          }}
        />
        <img src={picture} alt="" width={40} height={40} />
      </Dialog>
    </AppPopover>
  )
}
