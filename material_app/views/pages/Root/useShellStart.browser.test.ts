import { remembered } from 'material_app/router/remembered.ts'
import { features } from 'material_app/start/features.ts'
import { expect, it, vi } from 'vitest'
import { showPendingSharedBoxSheet } from './useShellStart.ts'

it('offers shared boxes one at a time, and forgets any other link', async () => {
  const openSharedBox = vi.fn(async () => {
    // Another link comes while the offer is on the screen.
    remembered.add({ destination: '/leitners/13/shared-by/abc' })
    await showPendingSharedBoxSheet()
    expect(openSharedBox).toHaveBeenCalledTimes(1)
  })
  Object.assign(features, { openSharedBox })
  remembered.add({ destination: '/leitners/12/shared-by/abc' })
  await showPendingSharedBoxSheet()
  expect(openSharedBox).toHaveBeenCalledExactlyOnceWith('/leitners/12/shared-by/abc')
  expect(remembered.read().destination).toBe('/leitners/13/shared-by/abc')

  remembered.add({ destination: '/home/settings' })
  await showPendingSharedBoxSheet()
  expect(openSharedBox).toHaveBeenCalledTimes(1)
  expect(remembered.read().destination).toBeUndefined()
})
