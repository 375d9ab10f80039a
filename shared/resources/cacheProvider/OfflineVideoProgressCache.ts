import { type StoreKind, withSafeBox } from '../../platform/deviceStores.ts'

const store: StoreKind<number> = {
  name: 'offlineVideoProgressCacheV1',
  read: stored => Number.parseInt(String(stored), 10) || 0,
  write: seconds => seconds,
}

/** Beside each place: the last one that the backend has. */
const reportedKey = (key: string) => `${key} reported`

/** Where the viewer stands in the films on the device, in whole seconds. The keys are those of the media. */
export const OfflineVideoProgressCache = {
  get: async (key: string): Promise<number> => (await withSafeBox(store, places => places.get(key))) ?? 0,

  /** 0 once the backend has the place: from then on it may know a later one, from another device. */
  getUnreported: (key: string): Promise<number> =>
    withSafeBox(store, async places => {
      const [place = 0, reported] = await Promise.all([places.get(key), places.get(reportedKey(key))])
      return place === reported ? 0 : place
    }),

  /** The backend has this place now. */
  markReported: (key: string, seconds: number): Promise<void> =>
    withSafeBox(store, async places => {
      if (await places.get(key)) await places.put(reportedKey(key), seconds)
    }),

  entries: () => withSafeBox(store, places => places.entries()),
  save: (key: string, seconds: number) => withSafeBox(store, places => places.put(key, seconds)),
  delete: (key: string) =>
    withSafeBox(store, async places => {
      for (const each of [key, reportedKey(key)]) await places.delete(each)
    }),
  clearAll: () => withSafeBox(store, places => places.clear()),
}
