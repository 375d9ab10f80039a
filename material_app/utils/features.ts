import { type ComponentType, createElement } from 'react'
import type { HeaderFeatures } from '../views/components/AppBars/headerFeatures.ts'
import { openHelpCenter } from '../views/components/HelpCenter/showHelpCenter.tsx'
import { showAdaptiveDialog } from '../views/components/Sheets/showAdaptiveDialog.ts'

/** Pages that wide screens show in front of the page from which they are opened. */
export type SidePage = 'account' | 'settings' | 'notifications'

/** What the frame of the app takes from the features inside it. What is missing neither shows nor happens. */
export interface Features extends HeaderFeatures {
  readonly sidePages: { readonly [name in SidePage]?: ComponentType }
  /** Offers the box that somebody shared by this link. Resolves when the user has decided. */
  readonly openSharedBox?: (link: string) => Promise<void>
}

export const features: Features = {
  sidePages: {},
  openHelpCenter,
  openMenu: async () => {
    const { UserItemsSheet } = await import('../views/components/UserItemsSheet/UserItemsSheet.tsx')
    await showAdaptiveDialog(() => createElement(UserItemsSheet))
  },
}
