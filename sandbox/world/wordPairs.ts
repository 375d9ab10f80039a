/*
 * Makes a large vocabulary box by setting adjectives before the nouns of the dictionary.
 * Categories and words are both built from the same list of known adjectives, and the place in
 * that list ties a pair to its category. All of it is computed once, when the module loads.
 */
import type { Box, BoxWord, Category } from '../state/Box.ts'
import { describedBy, type Entry, entries, firstMeaning, lookUp } from './dictionary.ts'
import { photosNamed } from './pictures.ts'
import { photosOfWord } from './wordPictures.ts'

const adjectives =
  'big blue bright broken brown clean clear cold crazy dark full good happy heavy high important little long loose low new old perfect pink quick quiet red round sad second short silent simple small smart soft third tiny warm weak wet white wooden yellow young'

/** They count or name something, and nothing can be "yellow" about them. */
const leftOut = new Set('front fishing half kilo lot midnight mix Monday part people sunlight Tuesday'.split(' '))

const id = 13
const createdAt = '2025-02-01T08:00:00.000Z'
const photos = photosNamed('box-feelings')

/**
 * A word that the dictionary lacks is left out without an error. Categories and pairs both come
 * through here, so their places still agree.
 */
const known = (words: string): readonly Entry[] => words.split(' ').flatMap(word => lookUp(word) ?? [])

/**
 * The first adjective gets 13001, the second 13002. pairs() computes the same numbers, so both
 * must change together.
 */
const categories: readonly Category[] = known(adjectives).map((adjective, i) => ({
  id: id * 1000 + i + 1,
  name: { en: `${adjective.word} …`, fa: `… ${firstMeaning(adjective)}` },
  photos,
}))

function pairs(): readonly BoxWord[] {
  const nouns = entries.filter(({ type, word }) => type === 'noun' && !leftOut.has(word))
  // All nouns of one adjective come before the next adjective, so the cut below falls on the last
  // ones: with 200 nouns, 25 adjectives would fill the list.
  const all = known(adjectives).flatMap((adjective, i) =>
    nouns.map(noun => ({
      word: `${adjective.word} ${noun.word}`,
      translation: describedBy(firstMeaning(noun), firstMeaning(adjective)),
      type: 'phrase',
      photos: photosOfWord(noun.word),
      categoryIds: [id * 1000 + i + 1],
      createdAt,
    })),
  )
  // Numbered after the cut, from 13,000,000 without gaps.
  return all.slice(0, 5000).map((pair, place) => ({ ...pair, id: id * 1_000_000 + place }))
}

/** Long enough to show what a long list costs. */
export const pairsBox: Box = {
  id,
  isDefault: false,
  level: 'advanced',
  createdAt,
  name: { en: 'Five thousand pairs', fa: 'پنج هزار جفت‌واژه' },
  photos,
  categories,
  words: pairs(),
  ratings: new Map([[0, 5]]),
}
