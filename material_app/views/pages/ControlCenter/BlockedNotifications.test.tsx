/*
 * Follows the notice from blocked to allowed with the push service and the token lookup mocked, so
 * the browser's real permission plays no part.
 */
import { FirebaseProvider } from 'material_app/utils/firebase/FirebaseProvider.ts'
import { pushService } from 'shared/platform/pushService.ts'
import { expect, it, vi } from 'vitest'
import { page } from 'vitest/browser'
import { render } from 'vitest-browser-react'
import { BlockedNotifications } from './BlockedNotifications.tsx'

it('tells that the browser blocks notifications until it no longer does', async () => {
  vi.spyOn(pushService, 'isRefused').mockReturnValue(true)
  const onAllowed = vi.spyOn(pushService, 'onAllowed').mockResolvedValue()
  const findDeviceToken = vi.spyOn(FirebaseProvider, 'findDeviceToken').mockResolvedValue()
  await render(<BlockedNotifications />)
  const notice = page.getByRole('heading', { name: 'notifications_are_blocked' })
  await expect.element(notice).toBeVisible()
  // Stands in for the browser's change of permission by calling the callback that the component
  // registered last.
  onAllowed.mock.lastCall?.[0]()
  await expect.element(notice).not.toBeInTheDocument()
  // The callback that hides the notice also looks up the token, and it must do so a single time.
  expect(findDeviceToken).toHaveBeenCalledOnce()
  // Effects run again each time the page shows: none may leave its listener behind.
  expect(onAllowed.mock.lastCall?.[1]?.aborted).toBe(true)
})
