import { pageOf } from '../../models/PageAbleContent.ts'
import type { ApiClientProvider } from '../ApiClientProvider.ts'

type Listed<T> = Parameters<typeof pageOf<T>>[0]

export const SearchClient = (api: ApiClientProvider) => ({
  /**
   * A page of the list behind an address that an answer gave, such as the `more_url` of a section. The address has a
   * query of its own, over which `queries` go.
   */
  searchByUrl: <T>(
    url: string,
    queries: Readonly<Record<string, string | number>>,
    type: Listed<T>,
    search?: string,
  ) => {
    const [address = '', ownQuery] = url.split('?')
    const query = new URLSearchParams(ownQuery)
    for (const [key, value] of Object.entries(queries)) query.set(key, String(value))
    if (search !== undefined) query.set('search', search)
    return api.send('GET', `${address.replace(',', '')}?${query}`, pageOf(type))
  },
})
