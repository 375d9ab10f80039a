/*
 * Runs rainbowSegments over a table of word counts and bar numbers, each row with the bars
 * expected for known, open and skipped words.
 */
import { Vocab } from 'shared/models/Vocab.ts'
import { expect, it } from 'vitest'
import { rainbowSegments } from './rainbowSegments.ts'

// In the second row a bar stands for trunc(45 / 20) = 2 words, so 5 skipped words get trunc(5 / 2)
// = 2 bars.
it.each([
  ['fewer words than bars', { total: 10, knew: 3, toLearn: 5, skipped: 1 }, 20, [6, 10, 2]],
  ['two words for each bar', { total: 45, knew: 10, toLearn: 20, skipped: 5 }, 20, [5, 10, 2]],
  ['one known word among many', { total: 4000, knew: 1 }, 20, [1, 0, 0]],
  ['no words, whatever the counts say', { total: 0, knew: 5 }, 20, [0, 0, 0]],
  ['no counts at all', {}, 20, [0, 0, 0]],
  ['no room for a single bar', { total: 10, knew: 3 }, 0, [0, 0, 0]],
])('%s', (_, { total, knew, toLearn, skipped }: Record<string, number>, bars, expected) => {
  const vocab = Vocab.create({
    vocab_count: total,
    vocab_knew: knew,
    vocab_to_learn: toLearn,
    vocab_skipped: skipped,
  })
  // Object.values gives the numbers in the order the result's properties are written, which the
  // expected arrays rely on.
  expect(Object.values(rainbowSegments(vocab, bars))).toEqual(expected)
})
