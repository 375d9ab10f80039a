/*
 * Holds the colour pickers to fixed results from the palette.
 */
import { expect, it } from 'vitest'
import { boxColors, wordColors } from './coverColors.ts'

it('picks a box’s colours by its place and its name', () => {
  expect(boxColors(0, 'ab')).toEqual({ letters: 0xff5c5f65, background: 0xffffcf2b })
  // The remainder of -1 stays negative, and at() counts it from the end.
  expect(boxColors(-1, '')).toEqual(boxColors(6, ''))
  expect(boxColors(3, 'one'), 'of two shades always the first').toMatchObject({ background: 0xfffcdec4 })
})

it('picks a word’s colours by its id', () => {
  expect(wordColors(9)).toEqual({ letters: 0xffffcf2b, background: 0xff99cda9 })
})
