/** Runs in the browser, which has none of its own: an English voice as phones have it, named late. */
export function giveVoice(): void {
  let speaking: SpeechSynthesisUtterance | undefined
  let timer: ReturnType<typeof setTimeout>
  let isAsked = false
  let voices: readonly { readonly lang: string }[] = []

  class Voice extends EventTarget {
    get speaking(): boolean {
      return speaking !== undefined
    }

    readonly pending = false

    getVoices() {
      if (!isAsked) {
        isAsked = true
        setTimeout(() => {
          voices = [{ lang: 'en-US' }]
          this.dispatchEvent(new Event('voiceschanged'))
        }, 300)
      }
      return voices
    }

    speak(utterance: SpeechSynthesisUtterance): void {
      speaking = utterance
      utterance.dispatchEvent(new Event('start'))
      timer = setTimeout(() => {
        speaking = undefined
        utterance.dispatchEvent(new Event('end'))
      }, 500)
    }

    cancel(): void {
      clearTimeout(timer)
      const broken = speaking
      speaking = undefined
      broken?.dispatchEvent(Object.assign(new Event('error'), { error: 'interrupted' }))
    }
  }
  Object.defineProperty(globalThis, 'speechSynthesis', { configurable: true, value: new Voice() })
}
