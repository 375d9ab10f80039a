/*
 * Builds trails point by point, as a drag does, and checks the speed at which the finger leaves.
 */
import { expect, it } from 'vitest'
import { speedOf, type TrailPoint, trailTo } from './trail.ts'

// The first row gives 60 pixels in 64 milliseconds, 937.5 a second. In the second, the point at 0
// is too old by 500, which leaves 60 pixels in 60 milliseconds.
it.each<[string, readonly (readonly [at: number, y: number])[], leftAt: number, speed: number]>([
  [
    'a flick that slows at its end',
    [
      [0, 0],
      [16, 24],
      [32, 48],
      [48, 58],
      [64, 60],
    ],
    70,
    937.5,
  ],
  [
    'a flick after a long, slow drag',
    [
      [0, 0],
      [500, 20],
      [520, 40],
      [560, 80],
    ],
    560,
    1000,
  ],
  [
    'a finger that has rested',
    [
      [0, 0],
      [50, 90],
    ],
    200,
    0,
  ],
  ['a single touch', [[0, 0]], 10, 0],
])('%s', (_, points, leftAt, speed) => {
  const trail = points.reduce<readonly TrailPoint[]>((trail, [at, y]) => trailTo({ x: 0, y, at }, trail), [])
  expect(speedOf(trail, 'y', leftAt)).toBe(speed)
})
