import { textBox } from '../../platform/boxes.ts'

/** Settings that the service worker reads too. */
export const preferencesBox = textBox('Preferences')
