/*
 * Checks that switching back restores the first address applied and leaves the other values alone.
 */
import { expect, it } from 'vitest'
import { applyEnvironment, currentEnvironment, environmentOf, switchApiEnvironment } from './Environment.ts'

const built = environmentOf({ VITE_API_BASE_URL: 'https://api.example.org/api' }, 'https://app.example.org')
const elsewhere = 'https://other.example.org/api/'

it('goes back to the address of the settings and keeps what was switched on since, but for one store', () => {
  // The first call fixes the address to return to for as long as the module lives, so it must come
  // before the others.
  applyEnvironment(built)
  applyEnvironment({ ...built, apiBaseUrl: elsewhere, affiliateEnabled: true })
  switchApiEnvironment()
  expect(currentEnvironment()).toEqual({ ...built, apiBaseUrl: 'https://api.example.org/api/', affiliateEnabled: true })

  // For this store the switch does nothing, so the other address stays.
  applyEnvironment({ ...built, apiBaseUrl: elsewhere, storeType: 'appleAppStore' })
  switchApiEnvironment()
  expect(currentEnvironment().apiBaseUrl).toBe(elsewhere)
})
