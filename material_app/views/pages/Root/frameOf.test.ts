/*
 * Pins the frame of typical addresses, from tab roots to pages that lie over a player.
 */
import { expect, it } from 'vitest'
import { frameOf } from './frameOf.ts'

// The last route that names a frame decides: over the same player, the knowledge map brings the
// margins back, while leitnerBank leaves the whole screen.
it.each([
  ['/home', 'navigation'],
  ['/leitnerRoot/?x=1', 'navigation'],
  ['/home/settings', 'margins'],
  ['/home/videoPlayer/bW92aWU6NQ==', 'screen'],
  ['/home/videoPlayer/bW92aWU6NQ==/leitnerBank', 'screen'],
  ['/home/videoPlayer/bW92aWU6NQ==/knowledgeMap/3', 'margins'],
  ['/leitnerRoot/exam', 'width'],
  ['/mockExam?type=type1', 'outside'],
  ['/learnTutorialLeitner', 'screen'],
  ['/learnTutorialChat/videoPlayer/bW92aWU6NQ==', 'screen'],
])('%s gets the frame "%s"', (address, frame) => {
  expect(frameOf(address, true)).toBe(frame)
})

it('keeps the margins of an exam until it shows its result', () => {
  expect(frameOf('/leitnerRoot/exam')).toBe('margins')
})
