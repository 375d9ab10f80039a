/*
 * Runs the finder bloc and the search bloc against fake data managers, which each test puts into
 * the static `Bloc.mainDataManager` before it builds a bloc. The tests then drive the bloc as a
 * page would and compare either the calls that reached the fake or the items and cache entries
 * left behind.
 */
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { SearchItem } from 'shared/models/SearchItem.ts'
import { SearchCache } from 'shared/resources/cacheProvider/SearchCache.ts'
import { beforeEach, expect, it, vi } from 'vitest'
import { MediaFinderPageArgument } from '../../models/Arguments/MediaFinderPageArgument.ts'
import { asCall } from '../../testing/asCall.ts'
import { installTestBlocs } from '../../testing/installTestBlocs.ts'
import { mediaFinderBloc } from './mediaFinderBloc.ts'
import { SearchBloc } from './SearchBloc.ts'

installTestBlocs({ user: {} })

/**
 * `last_page` is 9 whatever the result holds, so an answer for an early page promises more to
 * come. `more` adds fields beside `result`, such as the `sections` of a search box.
 */
const answer = (result: readonly unknown[], total = result.length, more = {}) =>
  asCall(
    Promise.resolve({
      status: true,
      data: { result, meta: { current_page: 1, last_page: 9, per_page: 2, total }, ...more },
    }),
  )
/**
 * `search` starts loading without returning a promise. A timer fires only after the pending
 * promise callbacks have run, so the faked answers have arrived by then.
 */
const settle = () => new Promise(resolve => setTimeout(resolve))

beforeEach(SearchCache.clear)

it('asks for every page of the finder in the words of the first', async () => {
  let made = 0
  const searchByUrl = vi.fn((..._: unknown[]) =>
    answer([
      { kind: 'movie', id: ++made },
      { kind: 'movie', id: ++made },
    ]),
  )
  Bloc.mainDataManager = { searchByUrl } as never
  const argument = MediaFinderPageArgument.fromBase64(
    MediaFinderPageArgument.toBase64({ title: '', isTopRated: false, moreUrl: 'films?a=1', playlistItemType: 'movie' }),
  )
  const finder = mediaFinderBloc(argument)
  await settle()
  // The constructor has already asked for page 1 without words. The first 'se' asks for pages 1
  // and 2; the second is no new question, so only `loadNext` asks, for page 3. ' sea ' is trimmed
  // and long enough for `search_key` as well.
  for (const text of ['se', 'se', ' sea ', '']) {
    finder.search(text)
    await settle()
    await finder.list.loadNext()
  }
  const asked = searchByUrl.mock.calls.map(([url, page, , words]) => [url, (page as { page: number }).page, words])
  const both = (words: object) => [1, 2].map(page => ['films?a=1', page, words])
  expect(asked).toEqual([
    ['films?a=1', 1, {}],
    ...both({ search: 'se' }),
    ['films?a=1', 3, { search: 'se' }],
    ...both({ search: 'sea', search_key: 'sea' }),
    ...both({}),
  ])
})

it('leaves out what it can open no page for, and goes on until there is something to show', async () => {
  const found = [
    [{ type: 'person' }, { type: 'podcast' }],
    [{ type: 'episode' }, { type: 'movie' }],
    [{ type: 'series' }],
  ]
  // Page 1 holds nothing that can be opened, so one search reads on to page 2 and shows its movie.
  // `loadNext` then brings page 3: three calls in all.
  const searchRoot = vi.fn(({ page }: { page: number }) =>
    answer((found[page - 1] ?? []).map(({ type }) => SearchItem.create({ id: page, type }))),
  )
  Bloc.mainDataManager = { searchRoot, getSearchBox: () => answer([], 0, { sections: [] }) } as never
  const { results } = new SearchBloc()
  results.search('sea')
  await settle()
  expect(results.list.items.map(({ type }) => type)).toEqual(['movie'])
  await results.list.loadNext()
  expect(results.list.items.map(({ type }) => type)).toEqual(['movie', 'series'])
  expect(searchRoot).toHaveBeenCalledTimes(3)
})

it('keeps nine searches: a new one goes to the top, the oldest falls out, a known one stays', async () => {
  const { readAll, writeItem, deleteItem, clear } = SearchCache
  Bloc.mainDataManager = {
    getSearchBox: () => answer([], 0, { sections: [] }),
    getRecentSearches: readAll,
    saveRecentSearch: writeItem,
    deleteRecentSearch: deleteItem,
    clearRecentSearches: clear,
  } as never
  const search = new SearchBloc()
  const film = (id: number) => SearchItem.create({ id, type: 'movie' })
  // Before 10 is saved, nine are known and `slice(8)` picks the last, film 1, for deletion. The
  // closing 5 is known already, so it changes nothing.
  for (const id of [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 5]) await search.remember(film(id))
  const ids = [10, 9, 8, 7, 6, 5, 4, 3, 2]
  expect(search.recentSearches?.map(({ id }) => id)).toEqual(ids)
  expect((await readAll()).map(({ id }) => id)).toEqual(ids)
  await search.removeRecentSearch(film(9))
  expect(search.recentSearches?.length).toBe(8)
  await search.clearRecentSearches()
  expect(await readAll()).toEqual([])
})
