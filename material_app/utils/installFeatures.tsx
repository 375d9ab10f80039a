/*
 * Fills the shared `features` object with working implementations, so that code can call a feature
 * without importing the views behind it. Most of them import their view only when called, which
 * keeps it out of the first load.
 */
import { openHelpCenter } from '../views/components/HelpCenter/showHelpCenter.tsx'
import { UserAvatar } from '../views/components/Pictures/UserAvatar.tsx'
import { showAdaptiveDialog } from '../views/components/Sheets/showAdaptiveDialog.ts'
import { type Features, features } from './features.ts'
import { locator } from './locator.ts'

const built: Partial<Features> = {
  avatar: radius => <UserAvatar radius={radius} />,
  createCategory: async leitnerId => {
    const { editCategory } = await import('../views/components/Categories/editCategory.ts')
    return editCategory(leitnerId)
  },
  openHelpCenter,
  openSharedBox: async link => {
    const { openSharedBox } = await import('../views/components/Leitner/IncomeShareLeitnerSheet.tsx')
    await openSharedBox(link)
  },
  openMenu: async () => {
    const { UserItemsSheet } = await import('../views/components/UserItemsSheet/UserItemsSheet.tsx')
    await showAdaptiveDialog(() => <UserItemsSheet />)
  },
  startExam: async (start, from) => {
    const { startExam } = await import('../views/pages/Exam/startExam.tsx')
    await startExam(start, from)
  },
}

/** Puts the features that exist into their places. */
export function installFeatures(): void {
  // installAppBlocs has to run first: until then the locator has no user or connection to follow.
  const { notifications, user, connection } = locator()
  notifications.follow(user, connection)
  // Writes into the existing object, so modules that already imported `features` see the
  // additions.
  Object.assign(features, built, { notifications })
}
