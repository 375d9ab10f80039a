import { readFileSync } from 'node:fs'
import type { Cue } from '../studio/story.ts'
import { type Entry, entries, headwordOf, lookUp } from './dictionary.ts'
import type { Texts } from './texts.ts'

/** A word or phrase of the subtitles: where it is first heard, and in which form. */
export interface Heard {
  readonly form: string
  readonly entry: Entry
  readonly second: number
}

/** One story that was filmed. Films, episodes and channel videos play it. */
export interface Recording {
  readonly slug: string
  readonly title: Texts
  readonly description: Texts
  readonly level: string
  readonly duration: number
  readonly cues: readonly Cue[]
  /** By their headwords. */
  readonly words: ReadonlyMap<string, Heard>
  readonly phrases: readonly Heard[]
}

const read = (path: string) => JSON.parse(readFileSync(new URL(path, import.meta.url), 'utf8'))

const tokensOf = (text: string): readonly string[] => text.match(/\p{L}[\p{L}’']*/gu) ?? []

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

export function recordingOf(slug: string): Recording {
  const { title, titleFa, description, descriptionFa, level } = read(`../stories/${slug}.json`)
  const { duration, cues } = read(`../media/${slug}/story.json`)
  return {
    slug,
    title: { en: title, fa: titleFa },
    description: { en: description, fa: descriptionFa },
    level,
    duration: Math.round(duration),
    cues,
    ...listen(cues),
  }
}
