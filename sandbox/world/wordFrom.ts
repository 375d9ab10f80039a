import type { BoxWord } from '../state/Box.ts'
import { lookUp, senseOf } from './dictionary.ts'
import { photosOfWord } from './wordPictures.ts'

type Taught = Omit<BoxWord, 'id' | 'categoryIds' | 'createdAt'>

/** What the dictionary knows of a word, as a box keeps it: with one meaning, and only what belongs to that. */
export function wordFrom(text: string, chosen?: string): Taught {
  const entry = lookUp(text)
  if (!entry) return { word: text, translation: chosen ?? '', photos: photosOfWord(text) }
  const { translation, meaning, type } = senseOf(entry, chosen)
  return { word: entry.word, translation, meaning, type, photos: photosOfWord(entry.word, translation) }
}

/** "apple, glass=لیوان": a word that a box teaches in another meaning than its first one has that behind it. */
export const wordsFrom = (list: string): readonly Taught[] =>
  list.split(', ').map(item => {
    const [word = '', chosen] = item.split('=')
    return wordFrom(word, chosen)
  })
