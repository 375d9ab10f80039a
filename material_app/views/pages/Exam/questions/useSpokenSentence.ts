import { locator } from 'material_app/start/locator.ts'
import { useSpeaker } from 'material_app/views/components/Words/useSpeaker.ts'
import { useEffect, useEffectEvent, useRef } from 'react'
import { cleanTextForSpeech } from 'shared/platform/speech.ts'
import type { QuestionProps } from './QuestionProps.ts'

/** Reads the sentence of a question once by itself, and again when the exam is no longer muted. */
export function useSpokenSentence(sentence: string, { cannotListen }: QuestionProps): void {
  const speak = useSpeaker()
  const { sounds } = locator()
  // Effects run again when the page of the exam returns to the screen.
  const wasRead = useRef(false)
  const read = useEffectEvent(() => {
    // Browsers let a page speak only after it was touched.
    const isAllowed = navigator.userActivation?.hasBeenActive !== false
    const isUnwanted = cannotListen || sounds.isMuted || !sounds.autoPlaySentenceEnabled
    if (!isAllowed || isUnwanted || !cleanTextForSpeech(sentence)) return
    sounds.onMuteHint?.()
    speak(sentence)
    wasRead.current = true
  })
  useEffect(() => {
    const replay = () => read()
    sounds.onReplaySentence = replay
    if (!wasRead.current) replay()
    return () => {
      // The next question may have set its own by then.
      if (sounds.onReplaySentence === replay) sounds.onReplaySentence = undefined
    }
  }, [sounds])
}
