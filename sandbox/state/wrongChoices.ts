import { type Entry, entries, isVerb, lookUp, phrases } from '../world/dictionary.ts'
import { mixed } from './mixed.ts'

/** A wrong answer, as whatever the question asks for. */
export interface Choice {
  readonly word: string
  readonly translation: string
  /** In Persian. */
  readonly sentence: string
}

/** What a translation says, without the preposition behind it: "رسیدن به" is "رسیدن". */
const coreOf = (translation: string) => translation.replace(/ \(.*| (به|از|با)$|ِ$/g, '').trim()

const meaningsOf = (translations: readonly string[]) =>
  translations.flatMap(translation => translation.split(/[،؛] /)).map(coreOf)

type Meant = Pick<Entry, 'word' | 'meaning' | 'translations' | 'synonyms'>

/** Whoever chooses one in place of the other is not wrong. */
function meanTheSame(one: Meant, other: Meant): boolean {
  const meanings = new Set(meaningsOf(one.translations))
  return (
    one.word === other.word ||
    (one.meaning !== '' && one.meaning === other.meaning) ||
    one.synonyms.includes(other.word) ||
    other.synonyms.includes(one.word) ||
    meaningsOf(other.translations).some(meaning => meanings.has(meaning))
  )
}

const candidates = [...entries, ...phrases].filter(({ translations }) => translations.length)

/** Three words of the same kind that mean something else. Rare kinds are filled up with other words. */
export function wrongChoices(word: string, translation: string, type: string, seed: string): readonly Choice[] {
  const { word: headword = word, meaning = '', translations = [], synonyms = [] } = lookUp(word) ?? {}
  const chosen: Meant[] = [{ word: headword, meaning, translations: [translation, ...translations], synonyms }]
  const ofKind = candidates.filter(candidate => candidate.type === type)
  const choices: Choice[] = []
  for (const list of [ofKind, entries]) {
    for (const candidate of mixed(list, seed)) {
      if (choices.length === 3) return choices
      const { word, translations, examples } = candidate
      if (!translations[0] || chosen.some(each => meanTheSame(each, candidate))) continue
      chosen.push(candidate)
      choices.push({ word, translation: translations[0], sentence: examples[0]?.[1] ?? '' })
    }
  }
  return choices
}

/** They stand in front of other verbs, and so in nearly every blank. */
const helpers = new Set(['be', 'do', 'have'])

const isOnly = (type: string) => (entry: Entry) =>
  entry.type === type &&
  !helpers.has(entry.word) &&
  entry.translations.every(translation => isVerb(translation) === (type === 'verb'))
const nouns = entries.filter(isOnly('noun')).map(({ word }) => word)
const verbs = entries.filter(isOnly('verb'))
const present = verbs.map(({ word }) => word)
const past = verbs.flatMap(({ forms }) => forms.find(form => form.endsWith('ed')) ?? [])

/** Of the same kind they would often fit, too: "I … she is right". And a play starts at ten as well as a meeting. */
const misfits: Readonly<Record<string, readonly string[]>> = { verb: nouns, 'modal verb': nouns, noun: past }

/** Three words for a sentence that lacks one. */
export const wordsForBlank = (type: string, seed: string): readonly string[] =>
  mixed(misfits[type] ?? present, seed).slice(0, 3)
