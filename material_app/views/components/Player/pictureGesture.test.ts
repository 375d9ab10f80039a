/*
 * Sends rows of pointer steps through `followPicture` and compares the effects, in order, with
 * those expected. The gesture that one step returns is handed to the next, which is how taps and
 * drags are recognised. Steps without an effect leave nothing in the result, and volume changes
 * stand there as bare numbers.
 */
import type { PlayerLayout } from 'material_app/models/PlayerLayout.ts'
import { expect, it } from 'vitest'
import { followPicture, type PictureGesture, type PicturePointer } from './pictureGesture.ts'

/**
 * `travel` and `isUpright` are given by hand and not worked out from the places; left out, they
 * are 0 and true.
 */
type Step = readonly [PicturePointer['do'], x: number, y: number, at: number, travel?: number, isUpright?: boolean]

/** All that a row of pointer steps does on a picture that takes half of the screen's height. */
function effectsOf(layout: PlayerLayout, steps: readonly Step[]) {
  let gesture: PictureGesture = {}
  return steps.flatMap(([act, x, y, at, travel = 0, isUpright = true]) => {
    // `y` grows downwards and height upwards: y 0 is height 1, y 1 is 0.5. So a move from y 0.6 to
    // 0.3 changes the volume by 0.15, half the way on the picture.
    const [next, effect] = followPicture(gesture, { do: act, x, y, height: 1 - y / 2, at, travel, isUpright }, layout)
    gesture = next
    return effect ? [effect.do === 'changeVolume' ? Number(effect.by.toFixed(2)) : effect.do] : []
  })
}

/**
 * Taps are timed by their release: two that start at 0 and 200 end at 60 and 260, which is within
 * `doubleTapTime`; 0 and 500 are too far apart.
 */
const tapAt = (x: number, at: number, y = 0.5): Step[] => [
  ['press', x, y, at],
  ['release', x, y, at + 60],
]

// In the trembling drag, the move of 4 pixels is ignored and the press stays the starting point,
// so the next one gives the whole 0.1 from y 0.8 to 0.6. In the level drag the starting point
// moves along to y 0.7, so turning up to 0.3 gives 0.2 and not 0.25.
it.each<[string, PlayerLayout, Step[], unknown[]]>([
  ['a tap in the middle', 'page', tapAt(0.5, 0), ['toggleBars']],
  ['a tap in the middle of a filled window', 'filled', tapAt(0.5, 0), ['togglePlay']],
  ['a tap beside it', 'filled', tapAt(0.3, 0), ['toggleBars']],
  ['a double tap on the left', 'page', [...tapAt(0.1, 0), ...tapAt(0.1, 200)], ['waitForSecondTap', 'seekBack']],
  [
    'two slow taps on the right',
    'page',
    [...tapAt(0.9, 0), ...tapAt(0.9, 500)],
    ['waitForSecondTap', 'waitForSecondTap'],
  ],
  ['taps on both sides', 'page', [...tapAt(0.1, 0), ...tapAt(0.9, 200)], ['waitForSecondTap', 'waitForSecondTap']],
  ['two quick clicks on a desktop', 'desktop', [...tapAt(0.1, 0), ...tapAt(0.1, 200)], ['toggleBars', 'toggleBars']],
  [
    'a drag up, with the finger trembling first',
    'page',
    [
      ['press', 0.5, 0.8, 0],
      ['move', 0.5, 0.79, 20, 4],
      ['move', 0.5, 0.6, 40, 60],
      ['move', 0.5, 0.3, 60, 150],
      ['release', 0.5, 0.3, 80, 150],
    ],
    [0.1, 0.15],
  ],
  [
    'a click whose mouse slips sideways',
    'desktop',
    [
      ['press', 0.3, 0.8, 0],
      ['move', 0.31, 0.79, 20, 14, false],
      ['release', 0.31, 0.79, 40, 14, false],
    ],
    [],
  ],
  [
    'a level drag that turns upwards',
    'page',
    [
      ['press', 0.5, 0.8, 0],
      ['move', 0.7, 0.7, 20, 100, false],
      ['move', 0.7, 0.3, 40, 180],
      ['move', 0.9, 0.2, 60, 220, false],
      ['release', 0.9, 0.2, 80, 220, false],
    ],
    [0.2, 0.05],
  ],
  [
    'a drag on an upright picture',
    'upright',
    [
      ['press', 0.5, 0.8, 0],
      ['move', 0.5, 0.3, 60, 150],
      ['release', 0.5, 0.3, 80, 150],
    ],
    [],
  ],
  [
    'a press that the browser takes away',
    'page',
    [
      ['press', 0.5, 0.8, 0],
      ['cancel', 0.5, 0.8, 60],
      ['release', 0.5, 0.8, 80],
    ],
    [],
  ],
])('%s', (_, layout, steps, effects) => {
  expect(effectsOf(layout, steps)).toEqual(effects)
})
