import { list, text } from './fields.ts'
import { looseInt } from './looseFields.ts'
import { type RecordOf, record } from './record.ts'

/** A phrase or word that occurs in the subtitles of a media. */
export const SubtitlePhrase = record('SubtitlePhrase', {
  phrase: text,
  lemma: text,
  type: text,
  meaning: text,
  meaning_fa: text,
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

export function phraseToIntroPreviewItem(
  { phrase = '', meaning = '', meaning_fa = '' }: SubtitlePhrase,
  preferPersianMeaning: boolean,
): VideoIntroPreviewItem | undefined {
  const title = phrase.trim()
  const [english, persian] = [meaning.trim(), meaning_fa.trim()]
  const subtitle = preferPersianMeaning ? persian || english : english || persian
  return title ? { title, subtitle, isTranslationKey: false } : undefined
}
