/*
 * Checks which bars remain after a tap, depending on the layout, the pinning and whether the
 * picture is upright.
 */
import { expect, it } from 'vitest'
import { barsAfterTap, shownBars } from './PlayerBars.ts'

it.each([
  ['page', true, false, [false, true]],
  ['page', false, false, [false, false]],
  ['upright', true, true, [true, true]],
  ['upright', false, true, [false, false]],
  ['desktop', true, true, [true, true]],
  ['desktop', true, false, [false, true]],
] as const)(
  'keeps what is pinned after a tap on a %s: %s, upright: %s',
  (layout, isPinned, isPictureUpright, shown) => {
    // Both bars must show at first: with either hidden, a tap would bring back both.
    const bars = barsAfterTap(shownBars, { layout, isPinned, isPictureUpright, mayHide: true })
    expect([bars.top, bars.panel]).toEqual(shown)
  },
)
