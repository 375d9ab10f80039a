import { expect, it } from 'vitest'
import { barsAfterTap, shownBars } from './PlayerBars.ts'

it.each([
  ['page', true, [false, true]],
  ['page', false, [false, false]],
  ['upright', true, [true, true]],
  ['upright', false, [false, false]],
] as const)('keeps what is pinned after a tap on a %s: %s', (layout, isPinned, shown) => {
  const bars = barsAfterTap(shownBars, { layout, isPinned, mayHide: true })
  expect([bars.top, bars.panel]).toEqual(shown)
})
