import { list, text } from './fields.ts'
import { dictionaryText, looseInt } from './looseFields.ts'
import { type RecordOf, record } from './record.ts'

/** A phrase or word that occurs in the subtitles of a media. */
export const SubtitlePhrase = record('SubtitlePhrase', {
  phrase: text,
  lemma: text,
  type: text,
  meaning: dictionaryText,
  meaning_fa: dictionaryText,
  occurred_at: looseInt,
})
export type SubtitlePhrase = RecordOf<typeof SubtitlePhrase>

const phrases = list(SubtitlePhrase).or([])

export const SubtitlePhraseList = record('SubtitlePhraseList', { items: phrases })
export type SubtitlePhraseList = RecordOf<typeof SubtitlePhraseList>

export const SubtitleWordsWorld = record('SubtitleWordsWorld', { words: phrases, phrases })
export type SubtitleWordsWorld = RecordOf<typeof SubtitleWordsWorld>

/** A line of the preview before a video. */
export interface VideoIntroPreviewItem {
  readonly title: string
  readonly subtitle: string
  /** The two are keys of texts, not texts to show as they are. */
  readonly isTranslationKey: boolean
}

/** As a dictionary writes it: where it was heard a sentence may have begun with it, or all was written in capitals. */
function withoutSentence(phrase: string, lemma: string): string {
  if (!/^\p{Ll}/u.test(lemma)) return phrase
  if (!/\p{Ll}/u.test(phrase)) return phrase.toLowerCase().replace(/\bi\b/g, 'I')
  return /^I\b|^\p{Lu}{2}/u.test(phrase) ? phrase : phrase.charAt(0).toLowerCase() + phrase.slice(1)
}

export function phraseToIntroPreviewItem(
  { phrase = '', lemma = '', meaning = '', meaning_fa = '' }: SubtitlePhrase,
  preferPersianMeaning: boolean,
): VideoIntroPreviewItem | undefined {
  const title = withoutSentence(phrase.trim(), lemma.trim())
  const [english, persian] = [meaning.trim(), meaning_fa.trim()]
  const subtitle = preferPersianMeaning ? persian || english : english || persian
  return title ? { title, subtitle, isTranslationKey: false } : undefined
}
