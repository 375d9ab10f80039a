import type { RefObject } from 'react'
import { Dialog, Modal, ModalOverlay } from 'react-aria-components'
import { useScreen } from '../../../utils/responsive.ts'
import { useText } from '../../../utils/texts.ts'
import styles from './HelpCenter.module.css'
import { HelpEntries } from './HelpEntries.tsx'
import { helpPlace, spotlightPath } from './helpPlace.ts'

interface Props {
  onClose: () => void
  /** The help button, which stays sharp while the page around it blurs. */
  target: RefObject<HTMLElement | null>
}

export function MobileHelpCenterOverLay({ onClose, target }: Props) {
  const text = useText()
  const screen = useScreen()
  const button = target.current?.getBoundingClientRect()
  if (!button) return null
  return (
    <ModalOverlay isOpen isDismissable onOpenChange={isOpen => isOpen || onClose()} className={styles.spotlight}>
      <div className={styles.backdrop} style={{ clipPath: spotlightPath(button, screen) }} />
      <Modal className={styles.column} style={helpPlace(button, screen)}>
        <Dialog aria-label={text('help_center')} className={styles.list}>
          <HelpEntries onClose={onClose} />
        </Dialog>
      </Modal>
    </ModalOverlay>
  )
}
