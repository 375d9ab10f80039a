/*
 * Runs the loop of pending links against a mocked sheet, with the remembered store between them.
 * The order of the mock's calls shows which sheets were opened.
 */
import { remembered } from 'material_app/router/remembered.ts'
import { features } from 'material_app/start/features.ts'
import { expect, it, vi } from 'vitest'
import { showPendingSharedBoxSheet } from './useShellStart.ts'

const [first, second] = ['/leitners/12/shared-by/abc', '/leitners/13/shared-by/abc']

it('offers shared boxes one after the other, again only those that were tapped again, and forgets any other link', async () => {
  /** What is tapped while each sheet is open. */
  const taps = [first, second]
  // The inner call stands for a change of the stack under an open sheet. It returns at once, and
  // the outer loop finds the new link.
  const openSharedBox = vi.fn(async () => {
    const destination = taps.shift()
    if (destination) remembered.add({ destination })
    await showPendingSharedBoxSheet()
  })
  Object.assign(features, { openSharedBox })
  remembered.add({ destination: first })
  await showPendingSharedBoxSheet()
  // The first link comes twice because it was tapped again in its own sheet.
  expect(openSharedBox.mock.calls).toEqual([[first], [first], [second]])

  remembered.add({ destination: '/home/settings' })
  await showPendingSharedBoxSheet()
  expect(openSharedBox).toHaveBeenCalledTimes(3)
  expect(remembered.read().destination).toBeUndefined()
})

it('offers a box again when the phone has dropped the app meanwhile', async () => {
  const openSharedBox = vi.fn(async () => undefined).mockRejectedValueOnce(new Error('dropped'))
  Object.assign(features, { openSharedBox })
  remembered.add({ destination: first })
  // A link is taken from offeredBox only after its sheet has resolved, so the failure leaves it
  // for the second call, and the third finds nothing.
  await expect(showPendingSharedBoxSheet()).rejects.toThrow('dropped')
  await showPendingSharedBoxSheet()
  await showPendingSharedBoxSheet()
  expect(openSharedBox.mock.calls).toEqual([[first], [first]])
})
