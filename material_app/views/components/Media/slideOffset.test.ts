/*
 * Pins down the ring arithmetic with small numbers: signed distances, how often items must repeat,
 * and which copy is nearest.
 */
import { expect, it } from 'vitest'
import { copiesInRing, nearestCopy, slideOffset } from './slideOffset.ts'

// With five slides and 4.5 as the current place, slide 2 is exactly half a ring away and stays at
// 2.5, while slide 3 would be 3.5 ahead and so counts as -1.5.
it('knows how far each slide is from the current one', () => {
  const offsets = (current: number, isRing: boolean) => [0, 1, 2, 3, 4].map(at => slideOffset(at, 5, current, isRing))
  expect(offsets(0, false)).toEqual([0, 1, 2, 3, 4])
  expect(offsets(2, false)).toEqual([-2, -1, 0, 1, 2])
  expect(offsets(0, true)).toEqual([0, 1, 2, -2, -1])
  expect(offsets(4.5, true).map(offset => Number(offset.toFixed(1)))).toEqual([0.5, 1.5, 2.5, -1.5, -0.5])
})

it.each([
  [1, 0.34, 1],
  [2, 0.34, 2],
  [9, 0.34, 1],
  [2, 0.5, 2],
])('closes a ring of %i items, each with %f of the width, by showing them %i times', (items, share, copies) => {
  expect(copiesInRing(items, share)).toBe(copies)
})

it.each([
  // Three titles that stand twice …
  [0, 3, 2, 6, 3],
  [2, 3, 0, 6, 5],
  // … and two that stand four times.
  [1, 2, 4, 8, 5],
  [0, 2, 7, 8, 0],
])('finds item %i of %i from slide %i of %i at slide %i', (item, items, current, slides, slide) => {
  expect(nearestCopy(item, items, current, slides)).toBe(slide)
})
