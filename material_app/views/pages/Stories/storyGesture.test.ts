/*
 * Feeds rows of pointer steps to `followFinger` and compares the events that come out, written as
 * short strings. No browser and no clock are needed, since each step brings its own time.
 */
import { expect, it } from 'vitest'
import { followFinger, type StoryGesture, type StoryPointer } from './storyGesture.ts'

type Step = readonly [StoryPointer['do'], x: number, y: number, at: number]

/** On a story of 400 × 800 pixels. */
function eventsOf(steps: readonly Step[]): string[] {
  // Each step gets the gesture the last one returned, as the function itself remembers nothing.
  let gesture: StoryGesture = {}
  return steps.flatMap(([act, x, y, at]) => {
    const [next, ...events] = followFinger(gesture, { do: act, x, y, at }, { width: 400, height: 800 })
    gesture = next
    return events.map(event => {
      // The one number or axis an event carries, if it has any.
      const detail = 'way' in event ? event.way : 'speed' in event ? event.speed : 'axis' in event ? event.axis : ''
      return `${event.is} ${detail}`.trim()
    })
  })
}

// Shares are of 400 pixels across and 800 down. The swipe from 280 to 220 gives -60 / 400 = -0.15,
// and its 40 pixels in the last 40 milliseconds make a speed of -1000 a second. The held story
// counts from 160, where it was grabbed, so 120 gives -0.1.
it.each<[string, readonly Step[], readonly string[]]>([
  [
    'a tap of an unsteady finger',
    [
      ['press', 220, 9, 0],
      ['move', 210, 9, 50],
      ['release', 205, 9, 90],
    ],
    ['press', 'forward', 'lift'],
  ],
  [
    'a tap on the left',
    [
      ['press', 190, 9, 0],
      ['release', 190, 9, 90],
    ],
    ['press', 'back', 'lift'],
  ],
  [
    'a long press',
    [
      ['press', 190, 9, 0],
      ['wait', 190, 9, 500],
      ['release', 190, 9, 700],
    ],
    ['press', 'hold', 'lift'],
  ],
  [
    'a swipe counts from its first touch, and flicks',
    [
      ['press', 280, 9, 0],
      ['move', 260, 9, 20],
      ['move', 220, 9, 60],
      ['release', 220, 9, 70],
    ],
    ['press', 'grab x', 'drag -0.05', 'drag -0.15', 'drop -1000', 'lift'],
  ],
  [
    'a finger that has rested doesn’t flick, nor does it hold any more',
    [
      ['press', 9, 100, 0],
      ['move', 9, 140, 20],
      ['move', 9, 180, 60],
      ['wait', 9, 180, 500],
      ['release', 9, 180, 900],
    ],
    ['press', 'grab y', 'drag 0', 'drag 0.05', 'drop 0', 'lift'],
  ],
  [
    'a held story is dragged from where it is',
    [
      ['press', 200, 9, 0],
      ['wait', 200, 9, 500],
      ['move', 160, 9, 600],
      ['move', 120, 9, 700],
      ['cancel', 0, 0, 710],
    ],
    ['press', 'hold', 'grab x', 'drag 0', 'drag -0.1', 'dropNowhere', 'lift'],
  ],
])('%s', (_, steps, events) => {
  expect(eventsOf(steps)).toEqual(events)
})
