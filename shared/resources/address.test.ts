/*
 * Pins down how addresses are built: escaped path segments, the joining of base, path and query,
 * and the way each kind of query value is written.
 */
import { expect, it } from 'vitest'
import { addressOf, path, queryTextOf } from './address.ts'

it('escapes what is put into a path and refuses what would lead out of it', () => {
  expect(path`movies/${7}/rate`).toBe('movies/7/rate')
  expect(path`stories/${'a/b?c'}`).toBe('stories/a%2Fb%3Fc')
  for (const value of ['', '.', '..']) expect(() => path`stories/${value}`).toThrow('not a path segment')
})

it.each([
  ['v1/user/profile', undefined, 'https://api.example.org/api/v1/user/profile'],
  ['v1/leitner-box//leitners/3', undefined, 'https://api.example.org/api/v1/leitner-box/leitners/3'],
  ['https://cdn.example.org/more?x=1', { page: 2 }, 'https://cdn.example.org/more?x=1&page=2'],
])('%s is found at its address', (pathText, query, address) => {
  expect(addressOf('https://api.example.org/api/', pathText, query)).toBe(address)
})

it('writes each kind of query value as the backend reads it', () => {
  // Cutting the last code unit of the emoji leaves half a surrogate pair, on which plain
  // `encodeURIComponent` throws; U+FFFD, `%EF%BF%BD`, is expected instead. Brackets within a key
  // are escaped, while those added for a nested object stay bare.
  const query = {
    search_key: 'صبح &',
    name: 'half 👍'.slice(0, -1),
    ids: [1, 2],
    level: null,
    type: undefined,
    filter: { a: 'x' },
    'sections[]': ['s'],
  }
  expect(queryTextOf(query)).toBe(
    `search_key=${encodeURIComponent('صبح &')}&name=half%20%EF%BF%BD&ids=1&ids=2&level&filter[a]=x&sections%5B%5D=s`,
  )
})
