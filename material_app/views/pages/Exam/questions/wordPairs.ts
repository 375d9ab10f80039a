import type { WordPairs } from 'shared/models/ExamItem.ts'
import type { MatchingWordsModel } from 'shared/models/ExamQuestion.ts'
import { readsTheSame } from 'shared/utils/texts.ts'

/** Tiles are told by their places: two words may have partners that read the same. */
export interface Pairing {
  /** The partner of each word that has found its own. */
  readonly pairs: ReadonlyMap<number, number>
  readonly word?: number
  readonly partner?: number
  /** The partner of a wrong pair, while that is shown. Its word stays chosen, for another try. */
  readonly wrong?: number
}

export const noPairs: Pairing = { pairs: new Map() }

export type Side = 'word' | 'partner'

export const isPaired = ({ pairs }: Pairing, side: Side, place: number): boolean =>
  side === 'word' ? pairs.has(place) : [...pairs.values()].includes(place)

/** With the second side, the pair is tried. */
export function choose(
  state: Pairing,
  side: Side,
  place: number,
  belongTogether: (word: number, partner: number) => boolean,
): Pairing {
  if (isPaired(state, side, place)) return state
  const { pairs, word, partner }: Pairing = { ...state, [side]: place }
  if (word === undefined || partner === undefined) return { pairs, word, partner }
  return belongTogether(word, partner) ? { pairs: new Map(pairs).set(word, partner) } : { pairs, word, wrong: partner }
}

/** The wrong pair has been seen. What was chosen since then stays. */
export const forgetWrong = (state: Pairing): Pairing => (state.wrong === undefined ? state : { pairs: state.pairs })

/**
 * The tiles of both sides. A word that is listed twice, with two meanings, has only one of them in the answer: the other
 * one would be called wrong.
 */
export function tilesOf({ question = [], choices = [] }: Partial<MatchingWordsModel>, answer: WordPairs) {
  const words = [...new Set(question)]
  const partners = words.map(word => answer[word] ?? '')
  return { words, partners: words.length < question.length ? partners : withEach(partners, choices) }
}

/** Every word needs a tile of its own, also where two share a partner that is listed once. */
function withEach(partners: readonly string[], choices: readonly string[]): readonly string[] {
  const free = [...choices]
  const missing = partners.filter(partner => {
    const place = free.findIndex(choice => readsTheSame(choice, partner))
    if (place >= 0) free.splice(place, 1)
    return place < 0
  })
  return [...choices, ...missing]
}
