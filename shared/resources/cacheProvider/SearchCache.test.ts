/*
 * Checks the order of recent searches, that each is kept once, and that entries of other shapes
 * can be read or are passed over.
 */
import { beforeEach, expect, it } from 'vitest'
import { SearchItem } from '../../models/SearchItem.ts'
import { type StoreKind, withSafeBox } from '../../platform/deviceStores.ts'
import { SearchCache } from './SearchCache.ts'

/**
 * The same store without conversion, so tests can plant values that `SearchCache` itself would not
 * write.
 */
const anything: StoreKind<unknown> = { name: 'searchBox', read: stored => stored, write: value => value }

beforeEach(SearchCache.clear)

it('gives the newest search first', async () => {
  // Writing 4 again moves it to the front. The ids are chosen so that neither numeric nor text
  // order gives the expected list.
  for (const id of [30, 4, 200, 4]) await SearchCache.writeItem(SearchItem.create({ id, type: 'movie' }))
  expect((await SearchCache.readAll()).map(({ id }) => id)).toEqual([4, 200, 30])
})

it('gives a new search before those from when the clock was days ahead', async () => {
  // Three days ahead: the next search must be timed after this, not by the clock.
  const ahead = Date.now() + 3 * 86_400_000
  await withSafeBox(anything, store => store.put('ahead', { id: 5, type: 'movie', searched_at: ahead }))
  await SearchCache.writeItem(SearchItem.create({ id: 6, type: 'movie' }))
  expect((await SearchCache.readAll()).map(({ id }) => id)).toEqual([6, 5])
})

it('keeps each search once, and reads what other releases wrote', async () => {
  const film = SearchItem.create({
    id: 3,
    type: 'movie',
    photos: [{ url: 'poster.webp', ratio: 'vertical', index: 0, sizes: undefined }],
  })
  await SearchCache.writeItem(film)
  await SearchCache.writeItem(film)
  expect(await SearchCache.readAll()).toEqual([film])

  await withSafeBox(anything, store =>
    store.putAll({ old: { id: 4, type: 'movie', more: 1 }, damaged: { id: 'four' } }),
  )
  // The entry without `searched_at` counts as time 0 and comes last; the one whose id is no number
  // is left out.
  expect(await SearchCache.readAll()).toEqual([film, SearchItem.create({ id: 4, type: 'movie' })])

  await SearchCache.deleteItem('3-movie-movies/3')
  expect((await SearchCache.readAll()).map(({ id }) => id)).toEqual([4])
})
