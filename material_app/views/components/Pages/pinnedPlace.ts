/** How far below the upper edge a bar stays, and how far it gives way when the reader scrolls on. */
export interface Reach {
  readonly offset: number
  readonly travel: number
}

/** What the scroll area says at a scroll step. All distances in pixels. */
export interface Step {
  readonly scrolled: number
  /** That of all the content. */
  readonly height: number
  /** Where in the content the bar would lie if it did not stay on the screen. */
  readonly home: number
}

export interface PinnedPlace extends Step {
  /** How far below its home the bar lies. */
  readonly place: number
  /** The reader scrolled on last, not back. */
  readonly isForward: boolean
}

const lowestPlace = ({ scrolled, home }: Step, { offset }: Reach) => scrolled - home + offset

/** Where a bar that lies at this place is seen: it never leaves the part of the screen that it has. */
export function shownPlace(place: number, step: Step, reach: Reach): number {
  const lowest = lowestPlace(step, reach)
  return Math.max(0, Math.min(lowest, Math.max(lowest - reach.travel, place)))
}

/** The bar moves with the content as far as it can. */
export function placeAfterStep(before: PinnedPlace, step: Step, reach: Reach): PinnedPlace {
  const scrolled = step.scrolled - before.scrolled
  const grown = step.height - before.height
  // When something above gets another height, the browser scrolls by as much, and what is read keeps its place: that is
  // no step of the reader. But for readers who scroll down, it is mostly the end of the page that grows.
  const growth = before.isForward && scrolled !== grown ? 0 : grown
  const moved = scrolled - growth
  // What grows above the bar has moved its home as well.
  const growthBelowHome = growth && growth - (step.home - before.home)
  const place = shownPlace(before.place + growthBelowHome, step, reach)
  return { ...step, place, isForward: moved === 0 ? before.isForward : moved > 0 }
}

/** No half of a bar stays when the scrolling has ended. */
export function placeAtRest(now: PinnedPlace, reach: Reach): PinnedPlace {
  const lowest = lowestPlace(now, reach)
  const isHalf = now.place > lowest - reach.travel && now.place < lowest
  return isHalf ? { ...now, place: Math.max(0, now.isForward ? lowest - reach.travel : lowest) } : now
}
