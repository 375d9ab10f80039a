import { createElement } from 'react'
import { currentRootSegment, pushRoute } from '../router/navigation.ts'
import { showAdaptiveDialog, showAppDialog } from '../views/components/Sheets/showAdaptiveDialog.ts'
import { features, type SidePage } from './features.ts'
import { currentScreen } from './responsive.ts'

/** Opens a page of its own on phones, and in front of the current one where there is room. */
export async function openSidePage(name: SidePage): Promise<void> {
  const Page = features.sidePages[name]
  if (!Page || currentScreen().kind === 'mobile') {
    await pushRoute(`/${currentRootSegment()}/${name}`)
    return
  }
  const show = name === 'notifications' ? showAppDialog : showAdaptiveDialog
  await show(() => createElement(Page))
}

export async function openNotificationList(): Promise<void> {
  await openSidePage('notifications')
  // Some have been read by now.
  await features.notifications?.fetchNotificationTypes()
}
