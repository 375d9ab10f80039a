/*
 * Reports sign-ins under two settings and reads what they leave in the global `dataLayer`. The
 * case without a key must come first: once that list exists, it stays for the rest of the page.
 */
import { expect, it, vi } from 'vitest'
import { applyEnvironment, environmentOf } from '../utils/Environment.ts'
import { appAnalytics } from './appAnalytics.ts'

it('loads the library with the first sign-in, and only where the build has a key', () => {
  // Keeps the script element out of the page, so that nothing is fetched.
  const append = vi.spyOn(document.head, 'append').mockImplementation(() => undefined)
  const settings = { VITE_ANALYTICS: 'true', VITE_FIREBASE_MEASUREMENT_ID: '' }
  applyEnvironment(environmentOf(settings, 'https://app.example'))
  appAnalytics.reportLogin('mobile', '77')
  expect(globalThis.dataLayer).toBeUndefined()

  applyEnvironment(environmentOf({ ...settings, VITE_FIREBASE_MEASUREMENT_ID: 'G-1' }, 'https://app.example'))
  appAnalytics.reportLogin('mobile', '77')
  appAnalytics.reportLogin('mobile', '78')
  expect(append).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ src: expect.stringContaining('id=G-1') }))
  // The entries are `arguments` objects, which are spread into lists to be compared. The first
  // holds the current time and is left out.
  const told = (globalThis.dataLayer ?? []).map(command => [...(command as Iterable<unknown>)])
  expect(told[1]).toEqual(['config', 'G-1', expect.objectContaining({ page_title: 'Tavik' })])
  expect(told.slice(2, 6)).toEqual([
    ['set', { user_id: '77' }],
    ['set', 'user_properties', { status: 'Login' }],
    ['event', 'login', { method: 'mobile' }],
    ['set', { user_id: '78' }],
  ])
})
