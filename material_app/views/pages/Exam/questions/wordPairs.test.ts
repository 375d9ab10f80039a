/*
 * Checks the matching of words with partners, both the state after a series of taps and the tiles
 * that are laid out. `play` folds a string of taps over the state, starting from `noPairs`, so one
 * short script stands for a whole game.
 */
import { expect, it } from 'vitest'
import { choose, forgetWrong, noPairs, type Pairing, tilesOf } from './wordPairs.ts'

const words = ['in', 'at', 'sky']
/**
 * Two partners read the same, and both "in" and "at" belong to that text. Either word may
 * therefore take place 1 or 2, which is why "0c1b2a" pairs everything.
 */
const partners = ['آسمان', 'در', 'در']
const answer = new Map([
  ['in', 'در'],
  ['at', 'در'],
  ['sky', 'آسمان'],
])

/** Taps words by their places and partners by letters; "." lets the time of a wrong pair pass. */
const play = (taps: string) =>
  [...taps].reduce<Pairing>((state, tap) => {
    if (tap === '.') return forgetWrong(state)
    // A digit isn't found in "abc" and gives -1, which marks it as a tap on a word.
    const partner = 'abc'.indexOf(tap)
    const belongTogether = (word: number, place: number) => answer.get(words[word] ?? '') === partners[place]
    return partner < 0
      ? choose(state, 'word', Number(tap), belongTogether)
      : choose(state, 'partner', partner, belongTogether)
  }, noPairs)

// In "0ab." the wrong partner "a" leaves word 0 chosen, so "b" completes the pair at once. That
// also clears `wrong`, and the "." afterwards has nothing to forget.
it.each<[taps: string, pairs: string, rest: Omit<Pairing, 'pairs'>]>([
  ['0b', '0b', {}],
  ['b0', '0b', {}],
  ['0c1b2a', '0c 1b 2a', {}],
  ['01', '', { word: 1 }],
  ['ab1', '1b', {}],
  ['0b1bc', '0b 1c', {}],
  ['0b0', '0b', {}],
  ['0a', '', { word: 0, wrong: 0 }],
  ['0a.', '', {}],
  ['0ab', '0b', {}],
  ['0ab.', '0b', {}],
  ['0a2.', '', { word: 2 }],
  ['0ac.1', '0c', { word: 1 }],
])('after the taps %s the pairs are "%s"', (taps, pairs, rest) => {
  const { pairs: found, ...chosen } = play(taps)
  expect([...found].map(([word, partner]) => `${word}${'abc'[partner]}`).join(' ')).toBe(pairs)
  // `toEqual` passes over keys that are undefined, so a state with `partner: undefined` still
  // equals `{ word: 1 }`.
  expect(chosen).toEqual(rest)
})

it('has a partner for every word, and every word once', () => {
  const partnersOf = (question: string[], choices: string[]) =>
    tilesOf({ question, choices }, { in: 'در', at: 'در', lead: 'سرب', sky: 'آسمان' })
  // "in" uses up the one listed partner, although a hidden mark follows it there. "at" finds none
  // left, so a second one is added at the end. The choice that belongs to no word stays.
  expect(partnersOf(['in', 'at', 'sky'], ['در\u200f', 'آسمان', 'ابر'])).toEqual({
    words: ['in', 'at', 'sky'],
    partners: ['در\u200f', 'آسمان', 'ابر', 'در'],
  })
  // "lead" is listed twice, so the choices are set aside and the partners come from the answers
  // alone, one for each word that remains.
  expect(partnersOf(['lead', 'in', 'lead', 'at'], ['هدایت کردن', 'در', 'سرب', 'در'])).toEqual({
    words: ['lead', 'in', 'at'],
    partners: ['سرب', 'در', 'در'],
  })
})
