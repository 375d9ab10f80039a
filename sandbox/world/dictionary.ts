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
  /** Nobody has written it: it was put together from its words. */
  readonly isGuessed?: true
}

export const entries: readonly Entry[] = [...aToH, ...iToZ]

/** Subtitles bring quotes and commas along, and either apostrophe. */
const bare = (word: string) =>
  word
    .toLowerCase()
    .replace(/[’‘]/g, "'")
    .replaceAll('&', 'and')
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

/**
 * The meaning as it stands between other words: without what tells it from others, as in "ماه (در آسمان)", and never
 * the mere sign that joins two Persian words. Nothing stands for "the".
 */
export function firstMeaning({ word, translations }: Entry): string {
  const meaning = translations.find(text => !text.startsWith('ـ')) ?? ''
  return word === 'the' ? '' : meaning.replace(/ \(.*/, '')
}

/** In Persian a thing stands before what it is like. */
function inPersianOrder(words: readonly Entry[]): readonly Entry[] {
  const ordered: Entry[] = []
  for (const word of words) {
    const isDescribed = word.type === 'noun' && ordered.at(-1)?.type === 'adjective'
    ordered.splice(ordered.length - Number(isDescribed), 0, word)
  }
  return ordered
}

/** Some words in a row, as a machine explains them. */
function guess(text: string): Entry | undefined {
  const words = text
    .replaceAll('&', 'and')
    .split(/[^\p{L}\p{N}’'-]+/u)
    .filter(Boolean)
    .map(lookUp)
  const known = words.filter(word => word !== undefined)
  if (known.length < 2 || known.length < words.length) return undefined
  const translation = inPersianOrder(known).map(firstMeaning).filter(Boolean).join(' ')
  return {
    ...phraseOf('', text.trim(), translation),
    pronunciation: `/${known.map(({ pronunciation }) => pronunciation.replaceAll('/', '')).join(' ')}/`,
    meaning: known.map(({ word, meaning }) => `${word}: ${meaning}`).join('; '),
    isGuessed: true,
  }
}

export const explain = (text: string): Entry | undefined => lookUp(text) ?? guess(text)

type TranslationLanguage = 'farsi' | 'english'

export const translate = (entry: Entry, language: TranslationLanguage): Translate => ({
  word: entry.word,
  translations: language === 'farsi' ? entry.translations : entry.meaning.split('; also: ').filter(Boolean),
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
  from_ai: entry.isGuessed ?? false,
})

export const headwordOf = (word: string): string => lookUp(word)?.word ?? word.trim().toLowerCase()
