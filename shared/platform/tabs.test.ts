/*
 * Checks `inOneTab` against a browser without locks, one that refuses them and one that grants
 * them.
 */
import { afterEach, expect, it, vi } from 'vitest'
import { inOneTab } from './tabs.ts'

afterEach(() => vi.unstubAllGlobals())

const refused = new DOMException('The request was denied.', 'SecurityError')

it.each([
  ['knows no locks', undefined],
  ['refuses them', { request: () => Promise.reject(refused) }],
  ['grants one', { request: (_: string, __: unknown, begin: () => Promise<unknown>) => begin() }],
])('work is done once where the browser %s, and says itself why it failed', async (_, locks) => {
  vi.stubGlobal('navigator', { locks })
  const work = vi.fn(async () => 'done')
  expect(await inOneTab('work', work)).toBe('done')
  // The work now fails with the very error of a refused lock: taking one for the other would run
  // it a third time.
  work.mockRejectedValueOnce(refused)
  await expect(inOneTab('work', work)).rejects.toBe(refused)
  expect(work).toHaveBeenCalledTimes(2)
})
