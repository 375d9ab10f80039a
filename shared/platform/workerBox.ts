/**
 * The boxes of `boxes.ts` for the service worker, one step at a time: it comes anew with each release and does without
 * their library.
 */
export const inWorkerBox = <T>(name: string, step: (store: IDBObjectStore) => IDBRequest<T>): Promise<T> =>
  new Promise((resolve, reject) => {
    const opening = indexedDB.open(name)
    opening.onupgradeneeded = () => opening.result.createObjectStore(name)
    opening.onerror = () => reject(opening.error)
    opening.onsuccess = () => {
      const database = opening.result
      const transaction = database.transaction(name, 'readwrite')
      const request = step(transaction.objectStore(name))
      transaction.oncomplete = () => resolve(request.result)
      transaction.onabort = () => reject(transaction.error)
      // An open one would stand in the way of the app when it clears the device.
      database.close()
    }
  })
