import { useEffect, useRef } from 'react'
import { TTSUtils } from 'shared/platform/speech.ts'

/** Reads aloud for one view, and falls silent with it. */
export function useSpeaker(): typeof TTSUtils.speakWithRate {
  const end = useRef<() => void>(undefined)
  useEffect(() => () => end.current?.(), [])
  return (text, options) => {
    end.current = TTSUtils.speakWithRate(text, options)
    return end.current
  }
}
