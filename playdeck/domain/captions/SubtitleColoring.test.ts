/*
 * Checks which tokens of a line get a colour or are only marked, and when listeners hear of it.
 * Matches are reduced to first token, last token and colour, so a phrase without a colour shows
 * undefined.
 */
import { expect, it } from 'vitest'
import { SubtitleColoring } from './SubtitleColoring.ts'

const red = 0xffff0000
const blue = 0xff0000ff
const white = 0xffffffff

const found = (coloring: SubtitleColoring, line: string) =>
  coloring.findSubtitleMatches(line).map(({ from, to, color }) => [from, to, color])

it('finds words and phrases in their colours, the longest first', () => {
  const coloring = new SubtitleColoring()
  // Entries are applied from last to first, so blue for "Take" replaces red for "take!".
  coloring.setTokenColors(
    new Map<string, unknown>([
      ['Take', String(blue)],
      ['take off', red],
      ['take!', red],
      ["don't", red],
      ['hat', 'no colour'],
    ]),
  )
  coloring.setPhrases(['take off your hat', 'Take off', '؟'])
  // The last "Take. Off" matches only "take", since the full stop stays in the text that is looked
  // up.
  expect(found(coloring, '"Take" it… then TAKE off! Take. Off')).toEqual([
    [0, 0, blue],
    [3, 4, red],
    [5, 5, blue],
  ])
  // The longer phrase wins over the coloured "take off" inside it, and has no colour itself.
  expect(found(coloring, 'Please take off your hat')).toEqual([[1, 4, undefined]])
  expect(found(coloring, '♪Don’t take off')).toEqual([
    [0, 0, red],
    [1, 2, red],
  ])
  coloring.setPhrases(['salt & pepper', "Rock 'n' roll"])
  expect(found(coloring, 'Salt & pepper, rock ’n’ roll')).toEqual([
    [0, 2, undefined],
    [3, 5, undefined],
  ])
  expect(['take', 'Take', 'hat'].map(word => coloring.tokenColor(word))).toEqual([blue, blue, white])
  expect(coloring.tokenColor("Take's", 'Take')).toBe(blue)
  expect(coloring.tokenColor('take!', 'hat')).toBe(white)
  coloring.updateTokenColor('Hat', red)
  // White does not replace the red set just before.
  coloring.updateTokenColor('hat', white)
  expect(coloring.tokenColor('hat')).toBe(red)
})

it('keeps each phrase once and tells only of real changes', async () => {
  const coloring = new SubtitleColoring()
  let changes = 0
  coloring.subscribe(() => changes++)
  // All four entries come down to one phrase or to nothing, so the second round changes nothing.
  for (const phrases of [[' Break a leg ', 'break  a leg!', '', '?'], ['Break a leg']]) {
    coloring.setPhrases(phrases)
    await Promise.resolve()
  }
  expect(changes).toBe(1)
})
