/** How many slides one slide lies from the current one; behind it the way is negative. In a ring the shorter way counts. */
export function slideOffset(slide: number, count: number, current: number, isRing: boolean): number {
  if (!isRing) return slide - current
  const way = (((slide - current) % count) + count) % count
  return way > count / 2 ? way - count : way
}

/** Of the places at which an item stands in a ring, the one with the shortest way. */
export const nearestCopy = (item: number, items: number, current: number, slides: number): number =>
  (slides + current + slideOffset(item, items, current, true)) % slides

/** How often the items must stand in a ring, so that it is never seen to end. */
export const copiesInRing = (items: number, share: number): number =>
  items > 1 ? Math.ceil((1 / share + 1) / items) : 1
