import { type PageQuery, pageOf } from '../../models/PageAbleContent.ts'
import { SearchItem } from '../../models/SearchItem.ts'
import { SlidersResponse } from '../../models/Section.ts'
import type { Query } from '../address.ts'
import { area } from '../area.ts'

export const SearchRootClient = area('v1/search/', ({ get }) => ({
  /** `filter` narrows the results to a type, a genre or a level. */
  searchRoot: (page: PageQuery, search_key: string, filter: Query = {}) =>
    get('', pageOf(SearchItem), { query: { search_key, ...filter, ...page } }),
  getSearchBox: () => get('box', SlidersResponse),
}))
