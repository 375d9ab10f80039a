/** Where a finger or mouse was, and when: in pixels and milliseconds. */
export interface TrailPoint {
  readonly x: number
  readonly y: number
  readonly at: number
}

/** A finger that has rested for so long before it leaves doesn't flick, in milliseconds. */
const flickTime = 100

const recent = (trail: readonly TrailPoint[], at: number) => trail.filter(point => at - point.at <= flickTime)

/** The last moments of a movement. */
export const trailTo = (point: TrailPoint, trail: readonly TrailPoint[] = []): readonly TrailPoint[] => [
  ...recent(trail, point.at),
  point,
]

/** How fast it was in its last moments before it left, in pixels a second. */
export function speedOf(trail: readonly TrailPoint[], axis: 'x' | 'y', leftAt: number): number {
  const moments = recent(trail, leftAt)
  const [first, last] = [moments[0], moments.at(-1)]
  if (!first || !last || last.at === first.at) return 0
  return ((last[axis] - first[axis]) / (last.at - first.at)) * 1000
}
