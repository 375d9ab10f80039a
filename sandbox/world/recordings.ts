import type { Cue } from '../studio/story.ts'
import { type Entry, longestPhrase, lookUp, tokensOf } from './dictionary.ts'
import { cut, type Footage, filmedStory, ratioOf, wholeStory } from './footage.ts'

/** A word or phrase of the subtitles: where it is first heard, and in which form. */
export interface Heard {
  readonly form: string
  readonly entry: Entry
  readonly second: number
}

/** Footage that films, episodes and channel videos play, with what is said in it. */
export interface Recording extends Footage {
  /** Both by their headwords. */
  readonly words: ReadonlyMap<string, Heard>
  readonly phrases: ReadonlyMap<string, Heard>
  /** The headwords of both. */
  readonly vocabulary: ReadonlySet<string>
}

function listen(cues: readonly Cue[]) {
  const words = new Map<string, Heard>()
  const phrases = new Map<string, Heard>()
  for (const { en, start } of cues) {
    const hear = (form: string) => {
      const entry = lookUp(form)
      const heard = entry?.type === 'phrase' ? phrases : words
      if (entry && !heard.has(entry.word)) heard.set(entry.word, { form, entry, second: Math.floor(start) })
    }
    // No phrase goes on behind a comma.
    for (const forms of en.split(/[^\p{L}’'\s-]+/u).map(tokensOf)) {
      for (const from of forms.keys()) {
        for (let length = 1; length <= longestPhrase; length++) hear(forms.slice(from, from + length).join(' '))
      }
    }
  }
  return { words, phrases, vocabulary: new Set([...words.keys(), ...phrases.keys()]) }
}

const withWords = (footage: Footage): Recording => ({ ...footage, ...listen(footage.cues) })

export const recordingOfStory = (slug: string): Recording => {
  const { duration, cues } = filmedStory(slug)
  return withWords({ slug, stretches: [wholeStory(slug)], cues, duration: Math.round(duration), ratio: ratioOf(slug) })
}

export const recordingOf = (...footage: Parameters<typeof cut>): Recording => withWords(cut(...footage))
