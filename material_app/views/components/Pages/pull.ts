/** Where the ring of "pull to refresh" stays while the page loads, in pixels below the upper edge. */
export const restingPlace = 40

/** How far the ring hangs down for a finger that has been pulled so far in an area of this height. */
export const ringPlace = (pulled: number, areaHeight: number): number =>
  Math.max(0, Math.min(restingPlace * 1.5, (restingPlace * 6 * pulled) / areaHeight))
