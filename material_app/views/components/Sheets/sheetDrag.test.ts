import { expect, it } from 'vitest'
import { closesSheet, sheetOffset } from './sheetDrag.ts'

it.each([
  ['a flick down', 40, 1.2, true],
  ['a flick up from far below', 300, -1, false],
  ['a slow drag beyond the middle', 210, 0.1, true],
  ['a slow drag short of the middle', 190, 0.1, false],
  ['a flick down that ends above', -5, 1, false],
])('%s of a sheet 400 high: closes %s', (_, offset, speed, closes) => {
  expect(closesSheet({ offset, speed, height: 400 })).toBe(closes)
})

it('follows the finger down and resists it upwards', () => {
  expect(sheetOffset(120)).toBe(120)
  expect(sheetOffset(-100)).toBe(-10)
})
