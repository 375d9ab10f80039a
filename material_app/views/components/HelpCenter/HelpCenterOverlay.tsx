import { useText } from 'material_app/utils/texts.ts'
import { type RefObject, useRef } from 'react'
import { Dialog, Popover } from 'react-aria-components'
import { AppIconButton } from '../Buttons/AppIconButton.tsx'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import styles from './HelpCenter.module.css'
import { HelpList } from './HelpList.tsx'
import { type HelpCenterFrame, showHelpCenter } from './showHelpCenter.tsx'

/** The help button of wide screens, with its entries above it. */
export function HelpCenterOverlay() {
  const text = useText()
  const button = useRef<HTMLSpanElement>(null)
  return (
    <span ref={button} id="helpCenter" className={styles.button}>
      <AppIconButton
        icon={<CustomAssetPicture asset="ic_help" size={32} />}
        semanticLabel={text('help_center')}
        onPressed={() => showHelpCenter(state => <HelpCenterMenu {...state} button={button} />)}
      />
    </span>
  )
}

function HelpCenterMenu({ isOpen, onClose, button }: HelpCenterFrame & { button: RefObject<HTMLElement | null> }) {
  const text = useText()
  return (
    <Popover
      triggerRef={button}
      isOpen={isOpen}
      onOpenChange={isOpen => isOpen || onClose()}
      placement="top"
      offset={10}
      containerPadding={12}
      className={styles.popover}
    >
      <Dialog aria-label={text('help_center')} className={styles.list}>
        <HelpList isReversed onClose={onClose} />
      </Dialog>
    </Popover>
  )
}
