/** Runs in the browser, which has none of its own: an English voice as phones have it, named late. */
export function giveVoice(): void {
  let voices: readonly { readonly lang: string }[] | undefined
  let spoken: SpeechSynthesisUtterance | undefined
  let timer: ReturnType<typeof setTimeout>
  const value = Object.assign(new EventTarget(), {
    speaking: false,
    pending: false,
    getVoices() {
      // The first call starts the wait and gets an empty list. That list is truthy, so further
      // calls within the 300 ms start no second timer.
      if (!voices) {
        setTimeout(() => {
          voices = [{ lang: 'en-US' }]
          value.dispatchEvent(new Event('voiceschanged'))
        }, 300)
      }
      voices ??= []
      return voices
    },
    speak(utterance: SpeechSynthesisUtterance) {
      spoken = utterance
      value.speaking = true
      utterance.dispatchEvent(new Event('start'))
      timer = setTimeout(() => {
        value.speaking = false
        utterance.dispatchEvent(new Event('end'))
      }, 500)
    },
    cancel() {
      // Cancelling in silence sends no event. Otherwise the timer is cleared first, so an
      // interrupted utterance gets `error` and never `end` as well.
      if (!value.speaking) return
      clearTimeout(timer)
      value.speaking = false
      spoken?.dispatchEvent(Object.assign(new Event('error'), { error: 'interrupted' }))
    },
  })
  // The browser's own property is read-only, so a plain assignment would not replace it.
  Object.defineProperty(globalThis, 'speechSynthesis', { configurable: true, value })
}
