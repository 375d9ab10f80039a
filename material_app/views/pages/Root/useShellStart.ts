import type { PageStack } from 'material_app/router/PageStack.ts'
import { isSharedLeitnerLink } from 'material_app/router/redirects.ts'
import { remembered } from 'material_app/router/remembered.ts'
import { features } from 'material_app/start/features.ts'
import { takeTappedNotices } from 'material_app/start/handleNotificationTap.ts'
import { locator } from 'material_app/start/locator.ts'
import { useEffect } from 'react'
import { tappedNotices } from 'shared/platform/tappedNotices.ts'
import { useReturn } from '../../components/Lists/useReturn.ts'

/** What the app does once the tabs are on the screen. */
export function useShellStart(stack: PageStack, isOpen: boolean): void {
  useEffect(() => {
    if (!isOpen) return
    // The page comes first.
    const timer = setTimeout(() => {
      readAccount()
      void locator().notifications.fetchNotificationTypes()
    }, 5000)
    // A link may come at any time, also from inside the app.
    const unsubscribe = stack.subscribe(showPendingSharedBoxSheet)
    showPendingSharedBoxSheet()
    const stopFollowing = tappedNotices.follow(takeTappedNotices)
    void takeTappedNotices()
    return () => {
      stopFollowing()
      clearTimeout(timer)
      unsubscribe()
    }
  }, [stack, isOpen])
  useReturn(readAccount)
}

/** Its name and picture may be new since it was used on another device. */
function readAccount(): void {
  const { user } = locator()
  if (user.token) void user.getUser({ quiet: true })
}

let isShowing = false

/** Redirects keep the link of a shared box until there is a page for its sheet to lie on. */
export async function showPendingSharedBoxSheet(): Promise<void> {
  if (isShowing) return
  isShowing = true
  try {
    // Another link, or the same one again, may be tapped while the sheet is open.
    for (let link = pendingSharedBox(); link; link = pendingSharedBox()) {
      await features.openSharedBox(link)
      remembered.take('offeredBox')
    }
  } finally {
    isShowing = false
  }
}

function pendingSharedBox(): string | undefined {
  const link = remembered.take('destination')
  if (link && isSharedLeitnerLink(link)) remembered.add({ offeredBox: link })
  return remembered.read().offeredBox
}
