/*
 * Shows the help list in a popover that is tied to a button. The open state and the way to close
 * come from showHelpCenter, and the menu also closes itself once its button is gone.
 */
import { useScreen } from 'material_app/utils/responsive.ts'
import { useText } from 'material_app/utils/texts.ts'
import { type RefObject, useEffect } from 'react'
import { Dialog } from 'react-aria-components'
import { AppPopover } from '../Menus/AppPopover.tsx'
import styles from './HelpCenter.module.css'
import { HelpList } from './HelpList.tsx'
import { type HelpCenterFrame, showHelpCenter } from './showHelpCenter.tsx'

type Button = RefObject<HTMLElement | null>

/** The help centre of wide screens. */
export const openHelpAbove = (button: Button, pageId?: string): Promise<void> =>
  showHelpCenter(state => <HelpCenterMenu {...state} button={button} />, pageId)

function HelpCenterMenu({ isOpen, onClose, button }: HelpCenterFrame & { button: Button }) {
  const text = useText()
  // A device that is turned upright has its navigation at the foot, without this button.
  useScreen()
  // Has no dependency list on purpose of the ref: the ref object stays the same when its button is
  // unmounted, so a list would miss the change to null. A changed screen renders this again
  // through useScreen, and the effect then finds the button missing.
  useEffect(() => {
    if (isOpen && !button.current) onClose()
  })
  return (
    <AppPopover
      triggerRef={button}
      isOpen={isOpen}
      inert={!isOpen}
      onOpenChange={isOpen => isOpen || onClose()}
      placement="top"
      offset={10}
      containerPadding={12}
      className={styles.popover}
    >
      <Dialog aria-label={text('help_center')} className={styles.list}>
        <HelpList isReversed onClose={onClose} />
      </Dialog>
    </AppPopover>
  )
}
