import { type PageQuery, pageOf } from '../../models/PageAbleContent.ts'
import type { ApiClientProvider } from '../ApiClientProvider.ts'
import { ownPathOf } from '../address.ts'

type Listed<T> = Parameters<typeof pageOf<T>>[0]

export const SearchClient = (api: ApiClientProvider) => ({
  /**
   * A page of the list behind an address that an answer gave, such as the `more_url` of a section. The address has a
   * query of its own, over which the page and what is searched for go.
   */
  searchByUrl: <T>(
    url: string,
    page: PageQuery,
    type: Listed<T>,
    filter: { readonly search?: string; readonly search_key?: string } = {},
  ) => {
    const { path, query } = ownPathOf(url)
    for (const [key, value] of Object.entries({ ...page, ...filter })) {
      if (value !== undefined) query.set(key, String(value))
    }
    return api.send('GET', `${path}?${query}`, pageOf(type))
  },
})
