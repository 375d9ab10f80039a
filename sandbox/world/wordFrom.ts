import type { BoxWord } from '../state/Box.ts'
import { lookUp } from './dictionary.ts'
import { photosOfWord } from './wordPictures.ts'

/** What the dictionary knows of a word, as a box keeps it. */
export function wordFrom(headword: string): Omit<BoxWord, 'id' | 'categoryIds' | 'createdAt'> {
  const { word = headword, translations: [translation = ''] = [], meaning, type } = lookUp(headword) ?? {}
  return { word, translation, meaning, type, photos: photosOfWord(word) }
}
