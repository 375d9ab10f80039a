/*
 * Counts how often `keepAwake` requests and releases the screen's lock, with a mock in place of
 * the browser's own.
 */
import { afterEach, expect, it, vi } from 'vitest'
import { keepAwake } from './keepAwake.ts'

const release = vi.fn(async () => undefined)
const request = vi.fn(async () => ({ release }))
Object.defineProperty(navigator, 'wakeLock', { value: { request } })
afterEach(() => vi.clearAllMocks())

it('keeps the screen on, also after the page was hidden, until it is let go', async () => {
  const letSleep = keepAwake()
  document.dispatchEvent(new Event('visibilitychange'))
  await vi.waitFor(() => expect(request).toHaveBeenCalledTimes(2))
  letSleep()
  await vi.waitFor(() => expect(release).toHaveBeenCalled())
  // Letting go has removed the listener, so this event requests no third lock.
  document.dispatchEvent(new Event('visibilitychange'))
  expect(request).toHaveBeenCalledTimes(2)
})

it('lets go of a lock that comes too late, and bears a refusal', async () => {
  // Ended before the request has answered: `take` itself must release the lock once it arrives.
  keepAwake()()
  await vi.waitFor(() => expect(release).toHaveBeenCalled())
  request.mockRejectedValueOnce(new DOMException('Low battery', 'NotAllowedError'))
  keepAwake()()
})
