/*
 * Checks the circle at rest, on the way, on both sides of the halfway point and just before the
 * end.
 */
import { expect, it } from 'vitest'
import { concentricCircle } from './concentricCircle.ts'

it.each([
  ['rests behind the button', 0, { radius: 31, offset: 1, showsNext: true }],
  ['has its left edge on the way to the middle of the button', 0.25, { radius: 211, offset: 196, showsNext: true }],
  ['fills everything right of the button', 0.5, { radius: 32798, offset: 32798, showsNext: true }],
  ['leaves the old colour on its left', 0.5000001, { radius: 32798, offset: -32798, showsNext: false }],
  ['shrinks back into the button', 0.9999999, { radius: 31, offset: -1, showsNext: false }],
])('%s', (_, progress, circle) => {
  const { radius, offset, showsNext } = concentricCircle(progress)
  // At 0.25 the radius is about 211.02 and the offset 196.02, so both are rounded before they are
  // compared.
  expect({ radius: Math.round(radius), offset: Math.round(offset), showsNext }).toEqual(circle)
})
