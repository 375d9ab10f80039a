import { textStore, withSafeBox } from './deviceStores.ts'
import { inOneTab } from './tabs.ts'
import { workerStores } from './workerStores.ts'

/** What the service worker has kept for the app. Of all tabs one gets it, once. */
export const takeFromWorker = (name: keyof typeof workerStores): Promise<ReadonlyMap<string, string>> =>
  inOneTab(workerStores[name], () =>
    withSafeBox(textStore(workerStores[name]), async box => {
      const entries = await box.entries()
      for (const key of entries.keys()) await box.delete(key)
      return entries
    }),
  )
