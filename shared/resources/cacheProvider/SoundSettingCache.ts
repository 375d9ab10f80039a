/*
 * Keeps a few sound switches and an owner id as texts in one box on the device; the two helpers
 * turn flags into texts and back, and clearing empties the box as a whole, owner included.
 */
import { textStore, withSafeBox } from '../../platform/deviceStores.ts'
import { parseBoolText } from './storedTexts.ts'

const store = textStore('SoundSettingBox')

/**
 * A flag that is missing or damaged counts as on: only a stored "false", in whatever case, gives
 * false.
 */
const read = async (key: string) => parseBoolText(await withSafeBox(store, sounds => sounds.get(key)), true)
const write = (key: string, value: boolean) => withSafeBox(store, sounds => sounds.put(key, String(value)))

/** The sounds of the learning screens. */
export const SoundSettingCache = {
  readAutoPlaySentence: () => read('autoPlaySentenceState'),
  writeAutoPlaySentence: (value: boolean) => write('autoPlaySentenceState', value),
  readAnswerFeedback: () => read('answerFeedbackState'),
  writeAnswerFeedback: (value: boolean) => write('answerFeedbackState', value),
  markUpdatedFromSettings: () => write('updatedFromSettings', true),
  /** The user to whom the sounds belong after a session that ran out. */
  readOwner: () => withSafeBox(store, sounds => sounds.get('owner')),
  writeOwner: (userId: string) => withSafeBox(store, sounds => sounds.put('owner', userId)),
  clear: () => withSafeBox(store, sounds => sounds.clear()),
}
