/*
 * Pins where playerLayoutOf changes its answer for windows without touch or full screen: at a
 * height of 690, a width of 1024 gives 'filled', 1033 gives 'desktop'.
 */
import { expect, it } from 'vitest'
import { playerLayoutOf } from './PlayerLayout.ts'

it.each([
  [360, 640, 'page'],
  [820, 1180, 'page'],
  [1024, 768, 'page'],
  [1024, 690, 'filled'],
  [960, 600, 'filled'],
  [640, 360, 'filled'],
  [1033, 690, 'desktop'],
])('shows a wide film in a window of %s × %s without making it tiny', (width, height, layout) => {
  const window = { width, height, isPortrait: width <= height }
  expect(playerLayoutOf({ ...window, isTouch: false, isUpright: false, isFullScreen: false })).toBe(layout)
})
