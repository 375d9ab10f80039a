import { expect, it } from 'vitest'
import { SubtitleColoring } from './SubtitleColoring.ts'

const red = 0xffff0000
const blue = 0xff0000ff
const white = 0xffffffff

const found = (coloring: SubtitleColoring, line: string) =>
  coloring.findSubtitleMatches(line.split(' ')).map(({ startIndex, endIndex, text, color }) => {
    return [startIndex, endIndex, text, color]
  })

it('finds words and phrases in their colours, the longest first', () => {
  const coloring = new SubtitleColoring()
  coloring.setTokenColors(
    new Map<string, unknown>([
      ['Take', String(blue)],
      ['take off', red],
      ['hat', 'no colour'],
    ]),
  )
  coloring.setPhrases(['take off your hat', 'Take off'])
  expect(found(coloring, 'Take it , then TAKE off ! Take')).toEqual([
    [0, 0, 'Take', blue],
    [4, 5, 'TAKE off', red],
    [7, 7, 'Take', blue],
  ])
  expect(found(coloring, 'Please take off your hat')).toEqual([[1, 4, 'take off your hat', undefined]])
  expect([coloring.tokenColor('"take'), coloring.tokenColor('Take!'), coloring.tokenColor('hat')]).toEqual([
    white,
    blue,
    white,
  ])
  expect(coloring.tokenColor('take', false)).toBe(white)
  coloring.updateTokenColor('hat', red)
  expect(coloring.tokenColor('hat')).toBe(red)
})

it('keeps each phrase once and tells only of real changes', async () => {
  const coloring = new SubtitleColoring()
  let changes = 0
  coloring.subscribe(() => changes++)
  coloring.setPhrases([' Break a leg ', 'break  a leg!', '', '?'])
  await Promise.resolve()
  coloring.setPhrases(['Break a leg'])
  await Promise.resolve()
  expect(coloring.highlightPhrases).toEqual(['Break a leg'])
  expect(changes).toBe(1)
})
