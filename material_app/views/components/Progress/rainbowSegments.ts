import type { Vocab } from 'shared/models/Vocab.ts'

/** How many of the bars stand for known, for open and for skipped words. */
export interface Segments {
  readonly knew: number
  readonly toLearn: number
  readonly skipped: number
}

/** Spreads the words over the bars. Whatever kind of words there is gets one bar at least. */
export function rainbowSegments(vocab: Vocab, bars: number): Segments {
  const total = vocab.vocab_count ?? 0
  // Fewer words than bars: each word takes several.
  const scale = total < bars ? bars / total : 1
  const wordsPerBar = Math.trunc(Math.round(total * scale) / bars)
  const barsOf = (count = 0) =>
    total > 0 && bars > 0 && count > 0 ? Math.max(1, Math.trunc(Math.ceil(count * scale) / wordsPerBar)) : 0
  return {
    knew: barsOf(vocab.vocab_knew),
    toLearn: barsOf(vocab.vocab_to_learn),
    skipped: barsOf(vocab.vocab_skipped),
  }
}
