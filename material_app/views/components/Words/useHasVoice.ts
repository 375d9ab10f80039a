import { useSyncExternalStore } from 'react'
import { TTSUtils } from 'shared/platform/speech.ts'

/** Whether this device can speak English. Its voices may come some time after the page. */
export const useHasVoice = (): boolean => useSyncExternalStore(TTSUtils.follow, () => TTSUtils.hasVoice)
