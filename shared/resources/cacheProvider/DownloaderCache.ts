import { type StoreKind, withSafeBox } from '../../platform/deviceStores.ts'
import { preferencesStore } from './AppSettingCache.ts'

/** Files that no task needs are deleted: a list that can't be read is not an empty one. */
const tasksStore: StoreKind<string> = { ...preferencesStore, read: String, mustBeRead: true }

const read = (key: string) => withSafeBox(preferencesStore, preferences => preferences.get(key))
const write = (key: string, json: string) => withSafeBox(preferencesStore, preferences => preferences.put(key, json))

/** What the downloads share with the rest of the app, each as JSON text. */
export const DownloaderCache = {
  /** Rejects where the device can't be read. */
  readTasks: () => withSafeBox(tasksStore, tasks => tasks.get('tasksString')),
  /** Rejects where the device can't be read: then nothing was changed. */
  changeTasks: (change: (json: string | undefined) => string) =>
    withSafeBox(tasksStore, tasks => tasks.update('tasksString', change)),
  /** The colours of the words in the user's boxes, for watching without a connection. */
  readWordColors: () => read('word_color'),
  writeWordColors: (json: string) => write('word_color', json),
  clearWordColors: () => withSafeBox(preferencesStore, preferences => preferences.delete('word_color')),
}
