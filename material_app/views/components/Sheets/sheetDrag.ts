/** Where a finger has left a sheet. Distances in pixels, downwards; speed in pixels a second. */
export interface Release {
  readonly offset: number
  readonly speed: number
  /** Of the sheet at its highest. */
  readonly height: number
}

/**
 * Where the sheet settles, of the places offered from the top down; nowhere: it closes. A flick leads to the next place
 * in its direction, a slow drag to the nearest one, unless it was meant to close the sheet.
 */
export function restOfSheet({ offset, speed, height }: Release, rests: readonly number[] = [0]): number | undefined {
  if (speed > 500) return rests.find(rest => rest > offset)
  if (speed < -500) return rests.findLast(rest => rest < offset) ?? rests[0]
  const lowest = rests.at(-1) ?? 0
  // A sheet that has been pulled down to a lower place already needs no long way any more.
  const end = lowest > 0 ? lowest + height / 10 : height / 2
  if (offset > end) return undefined
  return rests.toSorted((a, b) => Math.abs(a - offset) - Math.abs(b - offset))[0]
}

/** A sheet follows the finger down, and gives way a little when it is pulled up. */
export const sheetOffset = (dragged: number): number => (dragged >= 0 ? dragged : -Math.sqrt(-dragged))
