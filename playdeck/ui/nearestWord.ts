/** A finger need not hit a word exactly. */
const reach = 16

/** The place of the word at a point of the screen, or of the nearest one within reach. */
export function nearestWord(line: HTMLElement, x: number, y: number): number | undefined {
  let best: { at: number; distance: number } | undefined
  for (const word of line.querySelectorAll<HTMLElement>('[data-at]')) {
    // A long word may be broken into two lines.
    for (const { left, right, top, bottom } of word.getClientRects()) {
      const distance = Math.hypot(Math.max(left - x, 0, x - right), Math.max(top - y, 0, y - bottom))
      if (distance <= reach && (!best || distance < best.distance)) best = { at: Number(word.dataset.at), distance }
    }
  }
  return best?.at
}
