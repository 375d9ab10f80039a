/*
 * Checks which line is current, and which stand before and after it, as the position plays on,
 * jumps or is stepped. Small hand-made tracks cover gaps, overlaps and equal starts; a long
 * generated one compares the manager with a plain search. Each line's text is its own times, so
 * that expected values can be read directly.
 */
import { expect, it } from 'vitest'
import { seededRandom } from '../../testing/seededRandom.ts'
import type { SubtitleData } from './SubtitleData.ts'
import { SubtitleManager } from './SubtitleManager.ts'

const line = (start: number, end: number, index: number): SubtitleData => {
  const text = `${start}-${end}`
  return { index, start, end, text }
}

function managerOf(...times: [start: number, end: number][]): SubtitleManager {
  const manager = new SubtitleManager()
  // The index has to equal the place in the array, because the manager finds neighbours through
  // it.
  manager.setLines(
    times.map(([start, end], index) => line(start, end, index)),
    'en',
  )
  return manager
}

const shown = ({ previous, current, next }: SubtitleManager) => [previous?.text, current?.text, next?.text]

it('knows the line on screen and its neighbours', () => {
  const manager = managerOf([1, 2], [3, 4], [4, 5])
  const places = [0, 1, 2, 2.5, 3.5, 4.5, 9, 1.5].map(position => {
    const hasChanged = manager.moveTo(position)
    return [position, hasChanged, ...shown(manager)]
  })
  // An end still counts as on screen: at 2 nothing changes, at 2.5 the line has become the
  // previous one. The last step jumps back from 9.
  expect(places).toEqual([
    [0, true, undefined, undefined, '1-2'],
    [1, true, undefined, '1-2', '3-4'],
    [2, false, undefined, '1-2', '3-4'],
    [2.5, true, '1-2', undefined, '3-4'],
    [3.5, true, '1-2', '3-4', '4-5'],
    [4.5, true, '3-4', '4-5', undefined],
    [9, true, '4-5', undefined, undefined],
    [1.5, true, undefined, '1-2', '3-4'],
  ])
})

it('hides no line behind one whose end is wrong', () => {
  const manager = managerOf([0, 3600], [2, 3], [6, 7])
  const texts = [1, 2.5, 4, 6.5].map(position => {
    manager.moveTo(position)
    return manager.current?.text
  })
  expect(texts).toEqual(['0-3600', '2-3', '0-3600', '6-7'])
})

it('stays with the line that was stepped to, although another one begins with it', () => {
  const manager = managerOf([1, 3], [1, 4], [5, 6])
  manager.moveTo(2)
  const [first] = manager.lines
  if (first) manager.show(first)
  // Both lines have begun at 1.001 and the later would win, but the chosen one has not ended.
  expect(manager.moveTo(1.001)).toBe(false)
  expect(shown(manager)).toEqual([undefined, '1-3', '1-4'])
})

it('finds the same line by playing and by jumping', () => {
  const random = seededRandom(5)
  const starts = Array.from({ length: 200 }, (_, i) => i * 3)
  // Starts are 3 seconds apart and lengths vary, so lines can outlast later ones.
  const manager = managerOf(...starts.map((start): [number, number] => [start, start + 1 + random(9)]))
  for (let round = 0; round < 2000; round++) {
    // Mostly the position creeps on by thirds of a second; otherwise it leaps, and the next small
    // step leaps back.
    const position = random(4) ? round / 3 : random(620)
    const expected = manager.lines.findLast(({ start, end }) => start <= position && position <= end)
    manager.moveTo(position)
    expect(manager.current, String(position)).toBe(expected)
  }
})
