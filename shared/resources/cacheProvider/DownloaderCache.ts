import { withSafeBox } from '../../platform/boxes.ts'
import { preferencesBox } from './AppSettingCache.ts'

const read = (key: string) => withSafeBox(preferencesBox, preferences => preferences.get(key))
const write = (key: string, json: string) => withSafeBox(preferencesBox, preferences => preferences.put(key, json))

/** What the downloads share with the rest of the app, each as JSON text. */
export const DownloaderCache = {
  readTasks: () => read('tasksString'),
  writeTasks: (json: string) => write('tasksString', json),
  /** The colours of the words in the user's boxes, for watching without a connection. */
  readWordColors: () => read('word_color'),
  writeWordColors: (json: string) => write('word_color', json),
}
