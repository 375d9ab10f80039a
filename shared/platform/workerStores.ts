/** The stores that the service worker uses too. */
export const workerStores = {
  preferences: 'Preferences',
  tappedNotices: 'TappedNotices',
  endedDownloads: 'EndedDownloads',
} as const

/** What the service worker calls out to the page that shall take the tapped notices. */
export const tapCall = 'notice tapped'

/**
 * For the service worker, one step at a time. It comes anew with each release and does without `deviceStores.ts`, whose
 * library would make it half as large again.
 */
export const inWorkerStore = <T>(
  name: keyof typeof workerStores,
  step: (store: IDBObjectStore) => IDBRequest<T>,
): Promise<T> =>
  new Promise((resolve, reject) => {
    // A database that a page is deleting never opens, and a push has to be shown soon.
    setTimeout(() => reject(new Error(`"${name}" does not open`)), 2000)
    const store = workerStores[name]
    const opening = indexedDB.open(store)
    opening.onupgradeneeded = () => opening.result.createObjectStore(store)
    opening.onerror = () => reject(opening.error)
    opening.onsuccess = () => {
      const database = opening.result
      const transaction = database.transaction(store, 'readwrite')
      const request = step(transaction.objectStore(store))
      transaction.oncomplete = () => resolve(request.result)
      transaction.onabort = () => reject(transaction.error)
      // An open one would stand in the way of the app when it clears the device.
      database.close()
    }
  })
