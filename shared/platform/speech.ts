import { pause } from '../utils/pause.ts'
import { SentryUtils } from '../utils/SentryUtils.ts'

/** Nothing in browsers that can't speak. */
const engine = (): SpeechSynthesis | undefined => globalThis.speechSynthesis

/** Its language alone: which voice speaks it is for the browser to choose. The first of a list may be a joke. */
function english(): string | undefined {
  // Android writes "en_US".
  const languages = (engine()?.getVoices() ?? []).map(({ lang }) => lang.replace('_', '-'))
  return languages.find(language => language === 'en-US') ?? languages.find(language => /^en\b/i.test(language))
}

/** What an engine says that is busy or still starting. "silent" is our own word for one that says nothing at all. */
const passingTroubles: readonly string[] = ['audio-busy', 'synthesis-failed', 'synthesis-unavailable', 'silent']

let newest = 0
let quiet = Promise.resolve()

/** Some browsers swallow what is spoken right after that. */
function hush(speech: SpeechSynthesis): Promise<void> {
  if (speech.speaking || speech.pending) {
    speech.cancel()
    quiet = pause(100)
  }
  return quiet
}

/** Reads English aloud. Of several requests the newest one is heard. */
export const TTSUtils = {
  /** Voices may come some time after the page, or never. */
  get hasVoice(): boolean {
    return english() !== undefined
  },

  /** Hears when voices come or go. */
  follow(listener: () => void): () => void {
    // Older browsers have all voices from the start, and no such event.
    engine()?.addEventListener?.('voiceschanged', listener)
    return () => engine()?.removeEventListener?.('voiceschanged', listener)
  },

  /** Gives what ends it, unless something else is heard by then. `onEnd` hears when all was said, or can't be said. */
  speakWithRate(text: string, { isSlow = false, onEnd }: { isSlow?: boolean; onEnd?: () => void } = {}): () => void {
    const request = ++newest
    const end = () => {
      if (request === newest) onEnd?.()
    }
    void speak({ text: cleanTextForSpeech(text), rate: isSlow ? 0.5 : 1, onEnd: end }, request)
    return () => {
      if (request === newest) TTSUtils.stop()
    }
  },

  stop(): void {
    newest++
    const speech = engine()
    if (speech) void hush(speech)
  },
}

// iPhones stay silent until a press itself has made the page speak. An empty text is enough.
if ('standalone' in (globalThis.navigator ?? {})) {
  addEventListener('click', () => engine()?.speak(new SpeechSynthesisUtterance('')), { capture: true, once: true })
}

/** What nobody would say goes. The words around it stay apart. Signs alone say nothing. */
export function cleanTextForSpeech(text: string): string {
  const spoken = text
    .normalize('NFC')
    .replace(/[‘’]/g, "'")
    .replace(/&/g, ' and ')
    .replace(/[^\p{Script=Latin}\d\p{Sc}%°¼½¾.,!?;:'"-]+/gu, ' ')
    .trim()
  return /[\p{L}\p{N}]/u.test(spoken) ? spoken : ''
}

interface Spoken {
  readonly text: string
  readonly rate: number
  readonly onEnd: () => void
}

async function speak(spoken: Spoken, request: number, mayRetry = true): Promise<void> {
  const speech = engine()
  if (!speech || !spoken.text) return spoken.onEnd()
  if (!english()) await voiceArrives()
  const language = english()
  if (!language) return spoken.onEnd()
  if (request !== newest) return
  await hush(speech)
  if (request !== newest) return
  const trouble = await begin(speech, language, spoken)
  if (!trouble || request !== newest) return
  if (mayRetry && passingTroubles.includes(trouble)) {
    await pause(200)
    return speak(spoken, request, false)
  }
  void hush(speech)
  SentryUtils.reportException(new Error(`The device does not speak: ${trouble}`))
  spoken.onEnd()
}

/** Resolves as soon as the text is heard, or with what stands against it. */
function begin(speech: SpeechSynthesis, language: string, { text, rate, onEnd }: Spoken): Promise<string | undefined> {
  const utterance = new SpeechSynthesisUtterance(text)
  utterance.lang = language
  utterance.rate = rate
  return new Promise(resolve => {
    const timer = setTimeout(() => resolve('silent'), 5000)
    const settle = (trouble?: string) => {
      clearTimeout(timer)
      resolve(trouble)
    }
    utterance.onstart = () => {
      settle()
      // What fails after this counts as said: it is not begun again.
      utterance.onerror = onEnd
    }
    utterance.onend = () => {
      settle()
      onEnd()
    }
    utterance.onerror = ({ error }) => settle(error)
    speech.speak(utterance)
  })
}

/** Right after the app has opened, its voices may still be on their way. */
const voiceArrives = (): Promise<void> =>
  new Promise(resolve => {
    const unfollow = TTSUtils.follow(() => {
      if (english()) resolve()
    })
    setTimeout(() => {
      unfollow()
      resolve()
    }, 3000)
  })
