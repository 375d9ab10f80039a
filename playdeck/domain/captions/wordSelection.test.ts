/*
 * Plays rows of pointer steps through followPointer and compares the words selected at the end,
 * then checks how selectedText writes them. The steps come from a helper that turns a position
 * into a word, so the numbers in the table decide which word, phrase or line is touched.
 */
import { expect, it } from 'vitest'
import type { SubtitleData } from './SubtitleData.ts'
import { followPointer, type PointerStep, selectedText, type WordPress } from './wordSelection.ts'

const line: SubtitleData = { index: 0, start: 1, end: 2, text: 'Please, take off "your hat" now' }
/**
 * A separate object, because lines are compared by identity and not by their text.
 */
const other: SubtitleData = { ...line, index: 1 }

/** The words stand 50 apart; "take off" is a phrase. Below 100 stands the other line. */
function at(step: PointerStep['do'], x: number, y = 0): PointerStep {
  const place = Math.floor(x / 50)
  const [from, to] = place === 1 || place === 2 ? [1, 2] : [place, place]
  const word = place < 6 ? { line: y > 100 ? other : line, at: place, from, to } : undefined
  return { do: step, x, y, word }
}

// At 110 the pointer is on "off", whose phrase spans words 1 to 2. Moves of up to 18 remain a tap.
// Once a press is a drag it stays one, so going back to 110 selects "off" alone. A step on the
// other line, or on no word, keeps what was selected.
it.each<[string, PointerStep[], string | undefined]>([
  ['a tap selects the word', [at('press', 10), at('release', 12)], 'Please'],
  ['a tap selects a phrase as a whole', [at('press', 110), at('move', 115), at('release', 112)], 'take off'],
  ['a tap between two words selects nothing', [at('press', 45), at('release', 55)], undefined],
  ['a tap beside the line selects nothing', [at('press', 400), at('release', 400)], undefined],
  [
    'a drag selects word by word',
    [at('press', 110), at('move', 160), at('move', 210), at('release', 210)],
    'off your hat',
  ],
  ['and backwards', [at('press', 210), at('move', 110), at('release', 110)], 'off your hat'],
  ['and back to where it began', [at('press', 110), at('move', 160), at('move', 110), at('release', 110)], 'off'],
  ['and keeps to its line', [at('press', 10), at('move', 60), at('move', 210, 200), at('release', 400)], 'Please take'],
  ['a press that was taken away selects nothing', [at('press', 10), at('move', 60), at('cancel', 60)], undefined],
])('%s', (_, steps, text) => {
  // The press goes from step to step as the reducer's state; a cancel sets it back to undefined.
  const press = steps.reduce<WordPress | undefined>(followPointer, undefined)
  expect(press?.selection && selectedText(press.selection)).toBe(text)
})

it('looks one word up as a dictionary has it, and several as they were said', () => {
  const text = "Let's see my brother's car, nothin' else"
  const selected = (from: number, to: number) => selectedText({ line: { ...line, text }, from, to })
  expect([selected(0, 0), selected(3, 3), selected(5, 5)]).toEqual(["Let's", 'brother', 'nothing'])
  expect(selected(2, 4)).toBe("my brother's car")
})
