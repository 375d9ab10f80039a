import { useSyncExternalStore } from 'react'
import { cleanTextForSpeech, TTSUtils } from 'shared/platform/speech.ts'

/** Whether this text can be heard on this device, whose voices may come some time after the page. */
export const useCanSay = (text: string): boolean =>
  useSyncExternalStore(TTSUtils.follow, () => TTSUtils.hasVoice && cleanTextForSpeech(text) !== '')
