import type { Translate } from 'shared/models/Translate.ts'
import aToH from '../dictionary/a-h.json'
import iToZ from '../dictionary/i-z.json'

/** What the dictionary knows of a headword. Examples and phrases are pairs of English and Persian. */
export interface Entry {
  readonly word: string
  readonly forms: readonly string[]
  readonly type: string
  readonly pronunciation: string
  readonly translations: readonly string[]
  readonly meaning: string
  readonly synonyms: readonly string[]
  readonly antonyms: readonly string[]
  readonly examples: readonly (readonly string[])[]
  readonly phrases: readonly (readonly string[])[]
  readonly level: string
}

export const entries: readonly Entry[] = [...aToH, ...iToZ]

/** Subtitles bring quotes and commas along, and either apostrophe. */
const bare = (word: string) =>
  word
    .toLowerCase()
    .replace(/[’‘]/g, "'")
    .replace(/^[^\p{L}\p{N}]+|[^\p{L}\p{N}]+$/gu, '')

const phraseOf = (level: string, word: string, translation: string): Entry => ({
  word,
  forms: [],
  type: 'phrase',
  pronunciation: '',
  translations: [translation],
  meaning: '',
  synonyms: [],
  antonyms: [],
  examples: [],
  phrases: [],
  level,
})

/** Later ones win: a headword is never hidden by a form or phrase of another. */
const byText = new Map<string, Entry>([
  ...entries.flatMap(({ phrases, level }) =>
    phrases.map(([english = '', persian = '']) => [bare(english), phraseOf(level, english, persian)] as const),
  ),
  ...entries.flatMap(entry => entry.forms.map(form => [bare(form), entry] as const)),
  ...entries.map(entry => [bare(entry.word), entry] as const),
])

/** The headword of any form of a word, or a phrase. */
export const lookUp = (word: string): Entry | undefined => byText.get(bare(word))

type TranslationLanguage = 'farsi' | 'english'

export const translate = (entry: Entry, language: TranslationLanguage): Translate => ({
  word: entry.word,
  translations: language === 'farsi' ? entry.translations : [entry.meaning].filter(Boolean),
  pronunciation: entry.pronunciation,
  type: entry.type,
  synonyms: entry.synonyms,
  antonyms: entry.antonyms,
  types: [entry.word, ...entry.forms].map((word, i) => ({
    type: entry.type,
    word,
    pronunciation: i === 0 ? entry.pronunciation : '',
  })),
  examples: [...entry.examples, ...entry.phrases].map(([example = '', translation = '']) => ({
    example,
    translate: translation,
  })),
  from_ai: false,
})

export const headwordOf = (word: string): string => lookUp(word)?.word ?? word.trim().toLowerCase()
