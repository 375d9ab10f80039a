import { type BoxKind, withSafeBox } from '../../platform/boxes.ts'

const box: BoxKind<number> = {
  name: 'offlineVideoProgressCacheV1',
  read: stored => Number.parseInt(String(stored), 10) || 0,
  write: seconds => seconds,
}

/** Where the viewer stands in the films on the device, in whole seconds. The keys are those of the media. */
export const OfflineVideoProgressCache = {
  get: async (key: string): Promise<number> => (await withSafeBox(box, places => places.get(key))) ?? 0,
  entries: () => withSafeBox(box, places => places.entries()),
  save: (key: string, seconds: number) => withSafeBox(box, places => places.put(key, seconds)),
  delete: (key: string) => withSafeBox(box, places => places.delete(key)),
  clearAll: () => withSafeBox(box, places => places.clear()),
}
