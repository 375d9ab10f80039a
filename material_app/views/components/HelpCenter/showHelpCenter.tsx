import type { ReactNode } from 'react'
import { overlays } from '../Sheets/overlays.ts'
import { MobileHelpCenterOverLay } from './MobileHelpCenterOverLay.tsx'

export interface HelpCenterFrame {
  readonly isOpen: boolean
  readonly onClose: () => void
}

/** Resolves once the menu has been left: like a sheet, it also closes by the way back. */
export const showHelpCenter = (frame: (state: HelpCenterFrame) => ReactNode, pageId?: string): Promise<void> =>
  overlays.show<void>(onClose => ({ kind: 'menu', content: isOpen => frame({ isOpen, onClose }) }), pageId)

/** The help centre of a page header, beside the button with this id. */
export const openHelpCenter = (targetKey: string, pageId?: string): Promise<void> =>
  showHelpCenter(state => <MobileHelpCenterOverLay {...state} targetKey={targetKey} />, pageId)
