import { openHelpCenter } from '../views/components/HelpCenter/showHelpCenter.tsx'
import { UserAvatar } from '../views/components/Pictures/UserAvatar.tsx'
import { showAdaptiveDialog } from '../views/components/Sheets/showAdaptiveDialog.ts'
import { type Features, features } from './features.ts'

const built: Partial<Features> = {
  avatar: radius => <UserAvatar radius={radius} />,
  createCategory: async leitnerId => {
    const { editCategory } = await import('../views/components/Categories/editCategory.ts')
    return editCategory(leitnerId)
  },
  openHelpCenter,
  openMenu: async () => {
    const { UserItemsSheet } = await import('../views/components/UserItemsSheet/UserItemsSheet.tsx')
    await showAdaptiveDialog(() => <UserItemsSheet />)
  },
}

/** Puts the features that exist into their places. */
export const installFeatures = (): void => void Object.assign(features, built)
