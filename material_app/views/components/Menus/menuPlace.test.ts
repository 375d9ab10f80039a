/*
 * Checks the corner that menuPlace picks on a screen of 400 by 800, with plain numbers and no
 * rendering.
 */
import { expect, it } from 'vitest'
import { menuPlace } from './menuPlace.ts'

const menu = { width: 200, height: 160 }
const screen = { width: 400, height: 800 }
const free = { left: 0, top: 0, right: 400, bottom: 800 }
const button = (left: number, top: number) => ({ left, top, right: left + 40 })

// At 350 the right side is nearer, so the right edges meet: 390 - 200 = 190. At 180 both sides
// have 180 left, and the direction decides: 180, or 220 - 200 = 20.
it.each([
  ['near the left edge', button(10, 100), 'ltr', { x: 10, y: 100 }],
  ['near the right edge', button(350, 100), 'ltr', { x: 190, y: 100 }],
  ['in the middle of an English page', button(180, 100), 'ltr', { x: 180, y: 100 }],
  ['in the middle of a Persian page', button(180, 100), 'rtl', { x: 20, y: 100 }],
  ['near the bottom', button(10, 780), 'rtl', { x: 10, y: 640 }],
  ['partly scrolled off the top', button(10, -20), 'ltr', { x: 10, y: 0 }],
] as const)('%s', (_, anchor, direction, place) => {
  expect(menuPlace(anchor, menu, screen, free, direction)).toEqual(place)
})

it('pushes a wide menu in from the edge, and begins one that is too large at the top left', () => {
  // The last x that fits is 400 - 280 = 120. The last y would be 800 - 900 = -100, and the upper
  // edge wins.
  expect(menuPlace(button(150, 100), { width: 280, height: 900 }, screen, free, 'ltr')).toEqual({ x: 120, y: 0 })
  expect(menuPlace(button(150, 100), { width: 500, height: 900 }, screen, free, 'rtl')).toEqual({ x: 0, y: 0 })
})

it('keeps off a notch and the bar below', () => {
  const notched = { left: 44, top: 30, right: 400, bottom: 780 }
  expect(menuPlace(button(0, 0), menu, screen, notched, 'ltr')).toEqual({ x: 44, y: 30 })
  // The lowest top is 780 - 160 = 620.
  expect(menuPlace(button(350, 780), menu, screen, notched, 'ltr')).toEqual({ x: 190, y: 620 })
})
