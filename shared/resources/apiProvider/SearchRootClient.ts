import { pageOf } from '../../models/PageAbleContent.ts'
import { SearchItem } from '../../models/SearchItem.ts'
import { SlidersResponse } from '../../models/Section.ts'
import type { Query } from '../address.ts'
import { area } from '../area.ts'

export const SearchRootClient = area('v1/search/', ({ get }) => ({
  searchRoot: (search_key: string, queries: Query) =>
    get('', pageOf(SearchItem), { query: { search_key, ...queries } }),
  getSearchBox: () => get('box', SlidersResponse),
}))
