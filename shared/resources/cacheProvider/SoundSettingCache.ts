import { textBox, withSafeBox } from '../../platform/deviceStores.ts'
import { parseBoolText } from './storedTexts.ts'

const box = textBox('SoundSettingBox')

const read = async (key: string) => parseBoolText(await withSafeBox(box, sounds => sounds.get(key)), true)
const write = (key: string, value: boolean) => withSafeBox(box, sounds => sounds.put(key, String(value)))

/** The sounds of the learning screens. */
export const SoundSettingCache = {
  readAutoPlaySentence: () => read('autoPlaySentenceState'),
  writeAutoPlaySentence: (value: boolean) => write('autoPlaySentenceState', value),
  readAnswerFeedback: () => read('answerFeedbackState'),
  writeAnswerFeedback: (value: boolean) => write('answerFeedbackState', value),
  markUpdatedFromSettings: () => write('updatedFromSettings', true),
  clear: () => withSafeBox(box, sounds => sounds.clear()),
}
