/*
 * Reads the phrases and word data of the media that `type` and `id` name, and the user's own
 * words, which are asked for without naming any media.
 */
import { UserLeitner } from '../../models/LeitnerColor.ts'
import { SubtitlePhraseList, SubtitleWordsWorld } from '../../models/SubtitlePhrase.ts'
import { area } from '../area.ts'

export const SubtitleClient = area('v1/subtitle/', ({ get }) => ({
  getSubtitlePhrases: (type: string, id: number) => get('phrases', SubtitlePhraseList, { query: { type, id } }),
  getSubtitleWordsWorld: (type: string, id: number) => get('words-world', SubtitleWordsWorld, { query: { type, id } }),
  /** The user's words with the colours of their boxes. */
  getSubtitleUserWords: () => get('words', UserLeitner),
}))
