import { useScreen } from 'material_app/utils/responsive.ts'
import { useText } from 'material_app/utils/texts.ts'
import { useEffect } from 'react'
import { Dialog, Modal, ModalOverlay } from 'react-aria-components'
import { useDismissNames } from '../Menus/useDismissNames.ts'
import styles from './HelpCenter.module.css'
import { HelpList } from './HelpList.tsx'
import { helpPlace, spotlightPath } from './helpPlace.ts'
import type { HelpCenterFrame } from './showHelpCenter.tsx'

interface Props extends HelpCenterFrame {
  /** The id of the help button, which stays sharp while the page around it blurs. */
  targetKey: string
}

export function MobileHelpCenterOverLay({ isOpen, onClose, targetKey }: Props) {
  const text = useText()
  const screen = useScreen()
  const dismissNames = useDismissNames()
  // A phone that is turned on its side may show another header, without this button.
  useEffect(() => {
    if (isOpen && !document.getElementById(targetKey)) onClose()
  })
  const button = document.getElementById(targetKey)?.getBoundingClientRect()
  if (!button) return null
  return (
    <ModalOverlay
      isOpen={isOpen}
      inert={!isOpen}
      isDismissable
      onOpenChange={isOpen => isOpen || onClose()}
      className={styles.spotlight}
    >
      <div className={styles.backdrop} style={{ clipPath: spotlightPath(button, screen) }} />
      <Modal ref={dismissNames} className={styles.column} style={helpPlace(button, screen)}>
        <Dialog aria-label={text('help_center')} className={styles.list}>
          <HelpList onClose={onClose} />
        </Dialog>
      </Modal>
    </ModalOverlay>
  )
}
