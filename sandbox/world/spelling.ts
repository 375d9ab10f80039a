import type { WordCheckResponse, WordSuggestion } from 'shared/models/Translate.ts'
import { type Entry, entries, lookUp, senseOf } from './dictionary.ts'

const suggestionsOf = (entry: Entry): readonly WordSuggestion[] =>
  entry.translations.map(translation => ({
    word: entry.word,
    type: senseOf(entry, translation).type,
    translation,
  }))

/** How many letters must change to make one word of the other. */
function distance(a: string, b: string): number {
  let row = Array.from({ length: b.length + 1 }, (_, i) => i)
  for (let i = 1; i <= a.length; i++) {
    const next = [i]
    for (let j = 1; j <= b.length; j++) {
      const change = (row[j - 1] ?? 0) + (a[i - 1] === b[j - 1] ? 0 : 1)
      next.push(Math.min(change, (row[j] ?? 0) + 1, (next[j - 1] ?? 0) + 1))
    }
    row = next
  }
  return row[b.length] ?? 0
}

/**
 * What the backend thinks of a typed word. The dictionary is small: a word that it lacks can be kept as it was typed,
 * as long as it looks like one.
 */
export function checkWord(typed: string): WordCheckResponse {
  const word = typed.trim().toLowerCase()
  const known = lookUp(word)
  if (known) return { word, status: 'valid', data: suggestionsOf(known) }
  if (word.length > 40 || !/^(?=.*[aeiouy])[a-z]{2,}([ '-][a-z]+)*$/.test(word)) {
    return { word, status: 'invalid_word', data: [] }
  }
  const similar = entries.filter(entry => word.length > 3 && distance(word, entry.word.toLowerCase()) === 1)
  const asTyped = { word, type: '', translation: '' }
  return {
    word,
    status: similar.length ? 'invalid_spell' : 'valid',
    data: [...similar.flatMap(entry => suggestionsOf(entry).slice(0, 1)), asTyped],
  }
}
