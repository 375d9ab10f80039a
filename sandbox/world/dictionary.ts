import type { Translate } from 'shared/models/Translate.ts'
import aToH from '../dictionary/a-h.json'
import iToZ from '../dictionary/i-z.json'
import related from '../dictionary/related.json'

/** One meaning of a word, with what belongs to it. Examples are pairs of English and Persian, as phrases are. */
interface Sense {
  readonly translation: string
  /** The part of speech. */
  readonly type: string
  readonly meaning: string
  readonly examples: readonly (readonly string[])[]
}

/** What the dictionary knows of a headword. */
export interface Entry {
  readonly word: string
  readonly forms: readonly string[]
  readonly type: string
  readonly pronunciation: string
  readonly translations: readonly string[]
  /** What the first translation means. Others follow after "; also: ", or are told apart in `senses`. */
  readonly meaning: string
  readonly senses?: readonly Sense[]
  readonly synonyms: readonly string[]
  readonly antonyms: readonly string[]
  readonly examples: readonly (readonly string[])[]
  readonly phrases: readonly (readonly string[])[]
  readonly level: string
  /** Nobody has written it: it was put together from its words. */
  readonly isGuessed?: true
}

/** Those that have been written in full. The related words that they name have short ones. */
export const entries: readonly Entry[] = [...aToH, ...iToZ]

export const tokensOf = (text: string): readonly string[] => text.match(/\p{L}[\p{L}’']*/gu) ?? []

/** Subtitles bring quotes and commas along, and either apostrophe. */
const bare = (word: string) =>
  word
    .toLowerCase()
    .replace(/[’‘]/g, "'")
    .replaceAll('&', 'and')
    .replace(/^[^\p{L}\p{N}]+|[^\p{L}\p{N}]+$/gu, '')

type ShortEntry = Pick<Entry, 'word' | 'type' | 'translations' | 'meaning' | 'level'> & { pronunciation?: string }

const withoutMore = (entry: ShortEntry): Entry => ({
  pronunciation: '',
  forms: [],
  synonyms: [],
  antonyms: [],
  examples: [],
  phrases: [],
  ...entry,
})

const phraseOf = (level: string, word: string, translation: string, meaning = ''): Entry =>
  withoutMore({ word, type: 'phrase', translations: [translation], meaning, level })

/** Persian verbs end like this, also before a preposition: "رسیدن به". */
export const isVerb = (translation: string) => /[دت]ن(?= |$)/.test(translation)

const partsOf = (meaning: string) => meaning.split('; also: ').filter(Boolean)

/** Plurals and comparatives are what their headword is, but "answered" is no noun, and "colds" no adjective. */
function typeOfForm(form: string, { type, translations }: Entry): string {
  if (!['noun', 'adjective', 'adverb', 'exclamation'].includes(type)) return type
  if (/(ed|ing)$/.test(form) || form === 'lit') return 'verb'
  if (type === 'noun' || !/[^']s$/.test(form)) return type
  return translations.some(isVerb) ? 'verb' : 'noun'
}

/** What is left of a noun or adjective in its verb forms. */
const asVerb = (entry: Entry): Entry => ({
  ...entry,
  type: 'verb',
  forms: entry.forms.filter(form => entry.type === 'noun' || typeOfForm(form, entry) === 'verb'),
  translations: entry.translations.filter(isVerb),
  meaning: partsOf(entry.meaning)
    .filter(part => part.startsWith('to '))
    .join('; also: '),
  senses: entry.senses?.filter(({ type }) => type === 'verb'),
})

export const phrases: readonly Entry[] = entries.flatMap(({ phrases, level }) =>
  phrases.map(([english = '', persian = '']) => phraseOf(level, english, persian)),
)
const shortEntries: readonly Entry[] = related.map(withoutMore)

/** Later ones win: a headword is never hidden by a form or phrase of another. */
const byText = new Map<string, Entry>([
  ...phrases.map(phrase => [bare(phrase.word), phrase] as const),
  ...entries.flatMap(entry =>
    entry.forms.map(form => {
      const isVerbOnly = entry.type !== 'verb' && typeOfForm(form, entry) === 'verb'
      return [bare(form), isVerbOnly ? asVerb(entry) : entry] as const
    }),
  ),
  ...[...shortEntries, ...entries].map(entry => [bare(entry.word), entry] as const),
])

const headsOf = (text: string) =>
  tokensOf(text)
    .map(token => byText.get(bare(token))?.word ?? token.toLowerCase())
    .join(' ')

/**
 * Phrases are found whatever the form of their words: "fell asleep" is "fall asleep". Those with a gap can't be found
 * so, and an exclamation such as "Be quick!" means something else in another form.
 */
const phrasesByHeads = new Map(
  [...byText.values()]
    .filter(({ type, word }) => type === 'phrase' && !/[…!?]/.test(word))
    .map(phrase => [headsOf(phrase.word), phrase]),
)

/** In words. */
export const longestPhrase = Math.max(...[...phrasesByHeads.keys()].map(heads => heads.split(' ').length))

/** The headword of any form of a word, or a phrase. */
export const lookUp = (text: string): Entry | undefined => byText.get(bare(text)) ?? phrasesByHeads.get(headsOf(text))

/** The meaning that a translation stands for: without one the first. Of some the dictionary knows no more than that. */
export function senseOf(entry: Entry, translation = entry.translations[0] ?? ''): Sense {
  const { type, meaning, examples, translations, senses = [] } = entry
  const known = senses.find(sense => sense.translation === translation)
  if (known) return known
  if (translations.indexOf(translation) <= 0) {
    return { translation, type, meaning: partsOf(meaning)[0] ?? '', examples }
  }
  const isVerbHere = isVerb(translation) && type !== 'modal verb'
  return { translation, type: isVerbHere ? 'verb' : type, meaning: '', examples: [] }
}

/** Begins with the meaning that a box teaches. */
export function taughtAs(entry: Entry, translation: string): Entry {
  const { senses, translations } = entry
  if (translations.indexOf(translation) <= 0) return entry
  const taught = senseOf(entry, translation)
  return {
    ...entry,
    type: taught.type,
    translations: [translation, ...translations.filter(each => each !== translation)],
    meaning: [taught.meaning, entry.meaning].filter(Boolean).join('; also: '),
    senses: senses?.filter(sense => sense !== taught),
    examples: [...taught.examples, ...entry.examples],
  }
}

/**
 * The meaning as it stands between other words: one, without what tells it from others, as in "ماه (در آسمان)", and
 * never the mere sign that joins two Persian words. Nothing stands for "the".
 */
export function firstMeaning({ word, translations }: Entry): string {
  const meaning = translations.find(text => !text.startsWith('ـ')) ?? ''
  return word === 'the' ? '' : meaning.replace(/ \(.*|[،؛] .*/, '')
}

/** A thing and what follows it, joined as they are spoken: "خانهٔ من", "صدای من". */
export const describedBy = (thing: string, description: string): string =>
  `${thing.replace(/(?<=[^اوی])ه$/, 'هٔ').replace(/(?<=[او])$/, 'ی')} ${description}`

/** "مالِ من" */
const ownersMark = 'مالِ '
const ownerIn = ({ translations }: Entry) =>
  translations.find(text => text.startsWith(ownersMark))?.slice(ownersMark.length)

/** What a thing is of, or whose it is: a box of metal is "فلزی". */
function asDescription(entry: Entry): string {
  const meaning = firstMeaning(entry)
  return ownerIn(entry) ?? entry.translations.find(text => text === `${meaning}ی`) ?? meaning
}

/** Adjectives whose translation stands before the thing. */
const leading = new Set(['same', 'whole'])

type Said = readonly [text: string, entry: Entry]

const isAboutNext = ([text, entry]: Said) =>
  entry.type === 'noun' ||
  (entry.type === 'adjective' && !leading.has(entry.word)) ||
  ownerIn(entry) !== undefined ||
  (entry.type === 'name' && /['’]s$/.test(text))

/** In Persian a thing stands before what it is like and whose it is: "my night train" is "قطار شب من". */
function inPersian(words: readonly Said[]): string {
  const end = words.findIndex(word => !isAboutNext(word))
  const run = end === -1 ? words : words.slice(0, end)
  const thing = run.findLastIndex(([, { type }]) => type === 'noun')
  const described = run
    .slice(0, thing + 1)
    .map(([, entry], i) => (i === thing ? firstMeaning(entry) : asDescription(entry)))
    .filter(Boolean)
    .reduceRight((joined, each) => (joined ? describedBy(joined, each) : each), '')
  const next = words[thing + 1]
  if (!next) return described
  const rest = [firstMeaning(next[1]), inPersian(words.slice(thing + 2))]
  return [described, ...rest].filter(Boolean).join(' ')
}

/** Some words in a row, as a machine explains them. */
function guess(text: string): Entry | undefined {
  const words = text
    .replaceAll('&', 'and')
    .split(/[^\p{L}\p{N}’'-]+/u)
    .filter(Boolean)
  const known: Said[] = []
  while (words.length) {
    // Phrases in it keep their meaning.
    let length = Math.min(longestPhrase, words.length)
    while (length > 1 && !lookUp(words.slice(0, length).join(' '))) length--
    const said = words.splice(0, length).join(' ')
    const entry = lookUp(said)
    if (!entry) return undefined
    known.push([said, entry])
  }
  if (known.length < 2) return undefined
  const meaning = known.map(([, { word, meaning }]) => `${word}: ${meaning}`).join('; ')
  const sounds = known.map(([, { pronunciation }]) => pronunciation.replaceAll('/', ''))
  return {
    ...phraseOf('', text.trim(), inPersian(known), meaning),
    pronunciation: sounds.every(Boolean) ? `/${sounds.join(' ')}/` : '',
    isGuessed: true,
  }
}

export const explain = (text: string): Entry | undefined => lookUp(text) ?? guess(text)

type TranslationLanguage = 'farsi' | 'english'

export function translate(entry: Entry, language: TranslationLanguage): Translate {
  const { word, forms, type, pronunciation, senses = [] } = entry
  const meanings = [...partsOf(entry.meaning), ...senses.map(({ meaning }) => meaning)]
  const examples = [...entry.examples, ...senses.flatMap(({ examples }) => examples), ...entry.phrases]
  return {
    word,
    translations: language === 'farsi' ? entry.translations : meanings,
    pronunciation,
    type,
    synonyms: entry.synonyms,
    antonyms: entry.antonyms,
    types: [
      { type, word, pronunciation },
      ...forms.map(form => ({ type: typeOfForm(form, entry), word: form, pronunciation: '' })),
    ],
    examples: examples.map(([example = '', translation = '']) => ({ example, translate: translation })),
    from_ai: entry.isGuessed ?? false,
  }
}

export const headwordOf = (word: string): string => lookUp(word)?.word ?? word.trim().toLowerCase()
