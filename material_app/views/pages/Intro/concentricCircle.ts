/** How far the circle has grown halfway, as a power of two, and its radius at rest. */
const fullGrowth = 15
const restRadius = 30

interface ConcentricCircle {
  readonly radius: number
  /** How far right of the button its centre lies. */
  readonly offset: number
  /** In the first half of the way the circle shows the next page's colour, in the second what is left of the old one. */
  readonly showsNext: boolean
}

/**
 * The circle between two pages, in pixels. It grows out of the button until it fills all that lies right of it, then
 * the old colour shrinks from the left back into the button.
 */
export function concentricCircle(progress: number): ConcentricCircle {
  const showsNext = progress <= 0.5
  const growth = 2 * fullGrowth * (showsNext ? progress : 1 - progress)
  const radius = 2 ** growth + restRadius
  const offset = radius - restRadius * (1 - growth / fullGrowth)
  return { radius, offset: showsNext ? offset : -offset, showsNext }
}
