import { textStore, withSafeBox } from './deviceStores.ts'
import { inOneTab } from './tabs.ts'
import { workerStores } from './workerStores.ts'

/** What the service worker has kept for the app. Of all tabs one gets it, once. */
export const takeFromWorker = (name: keyof typeof workerStores): Promise<ReadonlyMap<string, string>> =>
  inOneTab(workerStores[name], () =>
    withSafeBox(textStore(workerStores[name]), async store => {
      const entries = await store.entries()
      for (const key of entries.keys()) await store.delete(key)
      return entries
    }),
  )
