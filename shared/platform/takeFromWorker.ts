import { textBox, withSafeBox } from './deviceStores.ts'
import { inOneTab } from './tabs.ts'
import { workerBoxes } from './workerStores.ts'

/** What the service worker has kept for the app. Of all tabs one gets it, once. */
export const takeFromWorker = (name: keyof typeof workerBoxes): Promise<ReadonlyMap<string, string>> =>
  inOneTab(workerBoxes[name], () =>
    withSafeBox(textBox(workerBoxes[name]), async box => {
      const entries = await box.entries()
      for (const key of entries.keys()) await box.delete(key)
      return entries
    }),
  )
