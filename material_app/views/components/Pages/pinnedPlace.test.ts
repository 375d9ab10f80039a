/*
 * Checks the arithmetic of pinned bars with plain numbers and no rendered page. Chains of scroll
 * steps are compared by where the bar is seen on the screen, single steps by the place that comes
 * out.
 */
import { expect, it } from 'vitest'
import { type PinnedPlace, placeAfterStep, placeAtRest } from './pinnedPlace.ts'

/**
 * A bar is seen between offset - travel and offset once it is pinned: the header from -56 to 0,
 * the tabs from 0 to 56.
 */
const header = { offset: 0, travel: 56 }
const tabs = { offset: 56, travel: 56 }
const atStart = { scrolled: 0, height: 5000, home: 0, place: 0, isForward: true }

/** How far below the upper edge of the screen a bar lies after these steps of the finger. */
const positions = (reach: typeof header, home: number, steps: readonly number[]) => {
  let now: PinnedPlace = { ...atStart, home }
  return steps.map(scrolled => {
    now = placeAfterStep(now, { scrolled, height: 5000, home }, reach)
    return now.home + now.place - now.scrolled
  })
}

it.each([
  ['leaves with the content', [20, 56, 300], [-20, -56, -56]],
  ['comes back as the finger goes back', [300, 290, 250, 200], [-56, -46, -6, 0]],
  ['turns with the finger', [300, 280, 290, 285], [-56, -36, -46, -41]],
  ['lies at the top of the content', [300, 0], [-56, 0]],
])('a header %s', (_, steps, expected) => {
  expect(positions(header, 0, steps)).toEqual(expected)
})

// At 420 the lowest place is 420 - 400 + 56 = 76, seen at 400 + 76 - 420 = 56. At 330 it would be
// negative, so the bar lies at its home again, 70 below the edge.
it('makes room for the header over tabs in the middle of a page', () => {
  expect(positions(tabs, 400, [100, 380, 500, 480, 420, 330])).toEqual([300, 20, 0, 20, 56, 70])
})

it.each([
  ['on', true, -56],
  ['back', false, 0],
])('leaves no half of a header when the reader scrolled %s', (_, isForward, expected) => {
  const half = { ...atStart, scrolled: 300, place: 270, isForward }
  expect(placeAtRest(half, header).place - 300).toBe(expected)
})

// First, 28 pixels grew but only 18 were scrolled, so the reader went back by 10, and 300 + 28 is
// cut to the lowest place, 318. Then both shrink by 200: no step of the reader, and 244 becomes
// 44.
it.each([
  ['on the way back', false, 300, { scrolled: 318, height: 5028 }, 318],
  ['when the reader had scrolled on', true, 244, { scrolled: 100, height: 4800 }, 44],
])('keeps still while items above it get their real heights %s', (_, isForward, place, step, expected) => {
  const before = { ...atStart, scrolled: 300, place, isForward }
  expect(placeAfterStep(before, { ...step, home: 0 }, header)).toMatchObject({ place: expected, isForward })
})

// All 100 pixels grew above the bar and moved its home along, so none are added to its place.
it('keeps tabs at the upper edge, where the header has left, while the head above them grows', () => {
  const before = { scrolled: 300, height: 5000, home: 300, place: 0, isForward: true }
  expect(placeAfterStep(before, { scrolled: 400, height: 5100, home: 400 }, tabs).place).toBe(0)
})
