/*
 * Checks the three ways through `askForNotifications`: push isn't available, the user agrees, or
 * the user refuses and gets the sheet with the explanation. The push service and the token lookup
 * are replaced by spies, so no real permission prompt comes up.
 */
import { renderPages } from 'material_app/testing/renderPages.tsx'
import { FirebaseProvider } from 'material_app/utils/firebase/FirebaseProvider.ts'
import { pushService } from 'shared/platform/pushService.ts'
import { beforeEach, expect, it, vi } from 'vitest'
import { page } from 'vitest/browser'
import { askForNotifications } from './askForNotifications.tsx'

const askPermission = vi.spyOn(pushService, 'askPermission')
const isAvailable = vi.spyOn(pushService, 'isAvailable')
const findDeviceToken = vi.spyOn(FirebaseProvider, 'findDeviceToken')
beforeEach(() => {
  vi.clearAllMocks()
  // The default for the tests; the first one overrides it.
  isAvailable.mockReturnValue(true)
  // The push service may take its time.
  findDeviceToken.mockReturnValue(new Promise(() => undefined))
})

it('asks for nothing that this build or browser cannot do', async () => {
  isAvailable.mockReturnValue(false)
  await askForNotifications()
  expect(askPermission).not.toHaveBeenCalled()
})

it('waits for no token after a yes', async () => {
  askPermission.mockResolvedValue(true)
  // The token promise above never settles, so this line would hang if the token were awaited.
  await askForNotifications()
  expect(findDeviceToken).toHaveBeenCalledOnce()
})

it('tells after a no how to take it back, and hears when that has happened', async () => {
  askPermission.mockResolvedValue(false)
  vi.spyOn(pushService, 'isRefused').mockReturnValue(true)
  const onAllowed = vi.spyOn(pushService, 'onAllowed').mockResolvedValue()
  await renderPages({ '/home': () => 'Home' })
  // Not awaited: the promise stays open as long as the sheet does.
  void askForNotifications()
  await expect.element(page.getByRole('dialog', { name: 'notifications_are_blocked' })).toBeVisible()
  expect(findDeviceToken).not.toHaveBeenCalled()
  // Runs the handler that was passed to `onAllowed`, as if the permission had been granted later.
  onAllowed.mock.lastCall?.[0]()
  expect(findDeviceToken).toHaveBeenCalledOnce()
})
