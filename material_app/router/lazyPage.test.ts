/*
 * Checks how the code of lazy pages is fetched ahead, with loaders that fail, succeed or never
 * answer.
 */
import { expect, it, vi } from 'vitest'
import { fetchAllPages, fetchPage, lazyPage, readyPage } from './lazyPage.ts'

const Film = () => null

it('is fetched again after it could not be had, and then shows without waiting', async () => {
  const load = vi.fn(async () => ({ default: Film })).mockRejectedValueOnce(new Error('offline'))
  const page = lazyPage(load)
  await fetchPage(page)
  // After a failure a new lazy page stands in, so opening it asks again.
  expect(readyPage(page)).not.toBe(Film)
  await fetchPage(page)
  expect(readyPage(page)).toBe(Film)
})

it('fetches all pages one after the other, the likely ones first, past those that fail or stand still', async () => {
  vi.useFakeTimers()
  const order: string[] = []
  const fetch = async (name: string, film?: typeof Film) => {
    order.push(`${name} asked`)
    await Promise.resolve()
    if (!film) throw new Error('offline')
    order.push(`${name} there`)
    return { default: film }
  }
  // Registered first but asked third, after the two given ones. The page of the test above is
  // fetched too, but writes nothing to `order`.
  lazyPage(() => fetch('account', Film))
  const likely = lazyPage(() => fetch('film'))
  // Never settles: only the pause, run out by the fake timers, lets the next one begin.
  const stalled = lazyPage(() => new Promise<never>(() => order.push('exam asked')))
  lazyPage(() => fetch('box', Film))
  const fetching = fetchAllPages([stalled, likely])
  await vi.runAllTimersAsync()
  await fetching
  expect(order).toEqual(['exam asked', 'film asked', 'account asked', 'account there', 'box asked', 'box there'])
})
