import { type BoxKind, withSafeBox } from '../../platform/deviceStores.ts'
import { preferencesBox } from './AppSettingCache.ts'

/** Files that no task needs are deleted: a list that can't be read is not an empty one. */
const tasksBox: BoxKind<string> = { ...preferencesBox, read: String, mustBeRead: true }

const read = (key: string) => withSafeBox(preferencesBox, preferences => preferences.get(key))
const write = (key: string, json: string) => withSafeBox(preferencesBox, preferences => preferences.put(key, json))

/** What the downloads share with the rest of the app, each as JSON text. */
export const DownloaderCache = {
  /** Rejects where the device can't be read. */
  readTasks: () => withSafeBox(tasksBox, tasks => tasks.get('tasksString')),
  /** The same: then nothing has changed. */
  changeTasks: (change: (json: string | undefined) => string) =>
    withSafeBox(tasksBox, tasks => tasks.update('tasksString', change)),
  /** The colours of the words in the user's boxes, for watching without a connection. */
  readWordColors: () => read('word_color'),
  writeWordColors: (json: string) => write('word_color', json),
  clearWordColors: () => withSafeBox(preferencesBox, preferences => preferences.delete('word_color')),
}
