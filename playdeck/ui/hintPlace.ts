/**
 * Finds the centre for a small dot beside a word. Eight places around the word are tried in a
 * fixed order, those towards the next word first within each kind, and the first that fits the
 * area and clears the other boxes wins. If none does, a place close to the word's corner is pushed
 * into the area, even if it covers something.
 */
export interface Point {
  readonly x: number
  readonly y: number
}

export interface Rectangle {
  readonly left: number
  readonly top: number
  readonly right: number
  readonly bottom: number
}

const around = ({ x, y }: Point, reach: number): Rectangle => ({
  left: x - reach,
  top: y - reach,
  right: x + reach,
  bottom: y + reach,
})

/**
 * Boxes that merely share an edge don't overlap.
 */
const overlap = (a: Rectangle, b: Rectangle) =>
  a.left < b.right && b.left < a.right && a.top < b.bottom && b.top < a.bottom

const lies = (inner: Rectangle, { width, height }: Size) =>
  inner.left >= 0 && inner.top >= 0 && inner.right <= width && inner.bottom <= height

interface Size {
  readonly width: number
  readonly height: number
}

const radius = 7
const distance = 10

/** Where the hint's dot stands beside a word without covering another one. `ahead` is the way to the next word. */
export function hintPlace(word: Rectangle, ahead: Point, others: readonly Rectangle[], area: Size): Point {
  // No movement along an axis counts as right or down.
  const [lead, trail] = ahead.x >= 0 ? [word.right, word.left] : [word.left, word.right]
  const [near, far] =
    ahead.y >= 0 ? [word.bottom + distance, word.top - distance] : [word.top - distance, word.bottom + distance]
  const middle = { x: (word.left + word.right) / 2, y: (word.top + word.bottom) / 2 }
  const places: readonly Point[] = [
    { x: lead, y: word.bottom + distance },
    { x: lead, y: word.top - distance },
    { x: trail, y: word.bottom + distance },
    { x: trail, y: word.top - distance },
    { x: word.right + distance, y: middle.y },
    { x: word.left - distance, y: middle.y },
    { x: middle.x, y: near },
    { x: middle.x, y: far },
  ]
  // The extra pixel keeps a gap to other words. The word itself can't rule a place out: 10 away
  // less 8 leaves 2.
  const free = places.find(
    place => lies(around(place, radius), area) && !others.some(other => overlap(around(place, radius + 1), other)),
  )
  // With 100 as `most`, 98 becomes 93. Below 14 the upper bound stays at 7, so the result is 7.
  const within = (value: number, most: number) => Math.min(Math.max(value, radius), Math.max(radius, most - radius))
  return (
    free ?? {
      x: within(ahead.x >= 0 ? word.right + radius : word.left - radius, area.width),
      y: within(ahead.y >= 0 ? word.bottom + radius : word.top - radius, area.height),
    }
  )
}
