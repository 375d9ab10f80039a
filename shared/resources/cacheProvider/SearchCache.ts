import type { Json } from '../../models/fields.ts'
import { parseJsonInt } from '../../models/looseFields.ts'
import { SearchItem, searchItemKey } from '../../models/SearchItem.ts'
import { type StoreKind, withSafeBox } from '../../platform/deviceStores.ts'

interface Search {
  readonly item: SearchItem
  /** The store lists its values by their keys, so each carries its own time. */
  readonly time: number
}

const store: StoreKind<Search> = {
  name: 'searchBox',
  read: stored => ({ item: SearchItem.fromJson(stored), time: parseJsonInt((stored as Json).searched_at) ?? 0 }),
  write: ({ item, time }) => ({ ...SearchItem.toJson(item), searched_at: time }),
}

let lastTime = 0

/** The recent searches, under the keys of `searchItemKey`. */
export const SearchCache = {
  /** It becomes the newest, also where the clock was ahead when others were stored. */
  writeItem: (item: SearchItem): Promise<void> =>
    withSafeBox(store, async searches => {
      const times = [...(await searches.entries()).values()].map(({ time }) => time)
      lastTime = Math.max(Date.now(), ...[lastTime, ...times].map(time => time + 1))
      await searches.put(searchItemKey(item), { item, time: lastTime })
    }),

  /** The newest first: whoever keeps only a few drops the last. */
  async readAll(): Promise<readonly SearchItem[]> {
    const searches = [...(await withSafeBox(store, held => held.entries())).values()]
    return searches.sort((a, b) => b.time - a.time).map(({ item }) => item)
  },

  deleteItem: (key: string) => withSafeBox(store, searches => searches.delete(key)),
  clear: () => withSafeBox(store, searches => searches.clear()),
}
