export interface WordBox {
  /** The word's place in its line. */
  readonly at: number
  readonly box: DOMRect
}

/** Where the words of a line lie on the screen. A long one may be broken into two rows. */
export const wordBoxes = (line: HTMLElement): readonly WordBox[] =>
  [...line.querySelectorAll<HTMLElement>('[data-at]')].flatMap(word =>
    [...word.getClientRects()].map(box => ({ at: Number(word.dataset.at), box })),
  )

/** A finger need not hit a word exactly. */
const reach = 16

/** The place of the word at a point of the screen, or of the nearest one within reach. */
export function nearestWord(words: readonly WordBox[], x: number, y: number): number | undefined {
  let best: { at: number; distance: number } | undefined
  for (const { at, box } of words) {
    const distance = Math.hypot(Math.max(box.left - x, 0, x - box.right), Math.max(box.top - y, 0, y - box.bottom))
    if (distance <= reach && (!best || distance < best.distance)) best = { at, distance }
  }
  return best?.at
}
