import { SearchItem, searchItemKey } from '../../models/SearchItem.ts'
import { recordBox, withSafeBox } from '../../platform/boxes.ts'

const box = recordBox('searchBox', SearchItem)

/** The recent searches, under the keys of `searchItemKey`. */
export const SearchCache = {
  writeItem: (item: SearchItem) => withSafeBox(box, items => items.put(searchItemKey(item), item)),
  readAll: async (): Promise<readonly SearchItem[]> => [...(await withSafeBox(box, items => items.entries())).values()],
  deleteItem: (key: string) => withSafeBox(box, items => items.delete(key)),
  clear: () => withSafeBox(box, items => items.clear()),
}
