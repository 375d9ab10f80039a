/*
 * Checks that tabStorage still returns the latest text when the browser's storage is absent or
 * refuses to write.
 */
import { afterEach, expect, it, vi } from 'vitest'
import { tabStorage } from './tabStorage.ts'

afterEach(() => vi.unstubAllGlobals())

it('goes on without a storage, and with one that is full', () => {
  // Calling setItem on null throws, which sends the text to the in-memory map.
  vi.stubGlobal('sessionStorage', null)
  tabStorage.write('remembered', '{"destination":"/home/movies/5"}')
  expect(tabStorage.readRecord('remembered')).toEqual({ destination: '/home/movies/5' })

  const setItem = vi.fn(() => {
    throw new Error('full')
  })
  // Reading still works here and offers an older text, so the map has to win over the storage.
  vi.stubGlobal('sessionStorage', { getItem: () => '{"destination":"/older"}', setItem })
  tabStorage.write('remembered', '{}')
  expect(tabStorage.readRecord('remembered')).toEqual({})
})
