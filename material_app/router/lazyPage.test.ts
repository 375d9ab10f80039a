import { expect, it, vi } from 'vitest'
import { fetchPage, lazyPage, readyPage } from './lazyPage.ts'

const Film = () => null

it('is fetched again after it could not be had, and then shows without waiting', async () => {
  const load = vi.fn(async () => ({ default: Film })).mockRejectedValueOnce(new Error('offline'))
  const page = lazyPage(load)
  await fetchPage(page)
  expect(readyPage(page)).toBe(page)
  await fetchPage(page)
  expect(readyPage(page)).toBe(Film)
})
