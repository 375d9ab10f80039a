/*
 * Checks by numbers alone, without a browser, where a released sheet comes to rest and how far it
 * follows the finger.
 */
import { expect, it } from 'vitest'
import { restOfSheet, sheetOffset } from './sheetDrag.ts'

// At a height of 400 a slow drag closes beyond 200. With a lower place at 40 the limit would be 40
// + 400 / 10 = 80.
it.each<[string, number, number, readonly number[], number | undefined]>([
  ['a flick down', 40, 1200, [0], undefined],
  ['a flick up from far below', 300, -1000, [0], 0],
  ['a slow drag beyond the middle', 210, 100, [0], undefined],
  ['a slow drag short of the middle', 190, 100, [0], 0],
  ['a flick down that ends above', -5, 1000, [0], 0],
  ['a flick down to a place in between', 10, 1000, [0, 40], 40],
  ['a flick down from there', 60, 1000, [0, 40], undefined],
  ['a slow drag to the nearest place', 30, 100, [0, 40], 40],
])('%s', (_, offset, speed, rests, rest) => {
  expect(restOfSheet({ offset, speed, height: 400 }, rests)).toBe(rest)
})

it('follows the finger down and resists it upwards', () => {
  expect(sheetOffset(120)).toBe(120)
  // Upwards only the root counts: 100 pixels become 10.
  expect(sheetOffset(-100)).toBe(-10)
})
