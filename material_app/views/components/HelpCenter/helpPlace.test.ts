/*
 * Checks the place of the entries for a button of 40 by 40, above or below it and on either side.
 * The numbers come from a gap of 12, a column of 400 and a margin of 6.
 */
import { expect, it } from 'vitest'
import { helpPlace } from './helpPlace.ts'

const screen = (width: number, height: number) =>
  ({ width, height, kind: width < 834 ? 'mobile' : 'tablet', isPortrait: true, fullHeight: height }) as const
const button = (x: number, y: number) => ({ x, y, width: 40, height: 40 })

// A button at y 10 ends at 50, so top is 50 + 12 = 62. One at x 700 ends at 740, which leaves 1000
// - 740 = 260 on the right.
it.each([
  ['below a button at the top of a phone', button(300, 10), screen(400, 800), { top: 62, left: 0, right: 0 }],
  ['above a button at the bottom', button(300, 700), screen(400, 800), { bottom: 112, left: 0, right: 0 }],
  ['ending where a button on the right ends', button(700, 10), screen(1000, 800), { top: 62, width: 400, right: 260 }],
  [
    'beginning where a button on the left begins',
    button(100, 10),
    screen(1000, 800),
    { top: 62, width: 400, left: 100 },
  ],
  [
    'inside the edge beside a button at the very left',
    button(0, 10),
    screen(1000, 800),
    { top: 62, width: 400, left: 6 },
  ],
])('puts the entries %s', (_, box, size, place) => {
  expect(helpPlace(box, size)).toEqual(place)
})
