import type { Cue } from '../studio/story.ts'
import { type Entry, entries, headwordOf, lookUp } from './dictionary.ts'
import { cut, type Footage, filmedStory, ratioOf, tokensOf, wholeStory } from './footage.ts'

/** A word or phrase of the subtitles: where it is first heard, and in which form. */
export interface Heard {
  readonly form: string
  readonly entry: Entry
  readonly second: number
}

/** Footage that films, episodes and channel videos play, with what is said in it. */
export interface Recording extends Footage {
  /** By their headwords. */
  readonly words: ReadonlyMap<string, Heard>
  readonly phrases: readonly Heard[]
}

/**
 * Phrases are found whatever the form of their words: "fell asleep" is "fall asleep". Those with a gap can't be found
 * so, and an exclamation such as "Look out!" means something else inside a sentence.
 */
const knownPhrases = new Map(
  entries
    .flatMap(entry => entry.phrases)
    .flatMap(([phrase = '']) => {
      const entry = lookUp(phrase)
      const heads = tokensOf(phrase).map(headwordOf)
      return entry && heads.length > 1 && !/[…!]/.test(phrase) ? [[heads.join(' '), entry] as const] : []
    }),
)
const longestPhrase = Math.max(...[...knownPhrases.keys()].map(heads => heads.split(' ').length))

function listen(cues: readonly Cue[]) {
  const words = new Map<string, Heard>()
  const phrases = new Map<string, Heard>()
  for (const { en, start } of cues) {
    const forms = tokensOf(en)
    const heads = forms.map(headwordOf)
    const second = Math.floor(start)
    forms.forEach((form, index) => {
      const word = lookUp(form)
      if (word && !words.has(word.word)) words.set(word.word, { form, entry: word, second })
      for (let length = 2; length <= longestPhrase; length++) {
        const phrase = knownPhrases.get(heads.slice(index, index + length).join(' '))
        if (!phrase || phrases.has(phrase.word)) continue
        phrases.set(phrase.word, { form: forms.slice(index, index + length).join(' '), entry: phrase, second })
      }
    })
  }
  return { words, phrases: [...phrases.values()] }
}

const withWords = (footage: Footage): Recording => ({ ...footage, ...listen(footage.cues) })

export const recordingOfStory = (slug: string): Recording => {
  const { duration, cues } = filmedStory(slug)
  return withWords({ slug, stretches: [wholeStory(slug)], cues, duration: Math.round(duration), ratio: ratioOf(slug) })
}

export const recordingOf = (...footage: Parameters<typeof cut>): Recording => withWords(cut(...footage))
