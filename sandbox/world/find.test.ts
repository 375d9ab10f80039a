/*
 * Checks that matching finds titles by words or parts of them, whatever their order, case or
 * Persian spelling.
 */
import { expect, it } from 'vitest'
import { matching } from './find.ts'

const items = [
  { title: { en: 'The Fox and the Moon', fa: 'روباه و ماه' } },
  { title: { en: 'Everyday Laughs', fa: 'خنده‌های روزمره' } },
]

it.each([
  ['روباه ماه', 0],
  ['moon fox', 0],
  ['خنده هاى', 1],
  ['laugh', 1],
])('finds “%s”', (search, place) => {
  expect(matching(items, search)).toEqual([items[place]])
})

// A search of one space is trimmed to nothing, and every title includes the empty word that is
// left.
it('finds no title that has only some of the words', () => {
  expect(matching(items, 'fox laugh')).toEqual([])
  expect(matching(items, ' ')).toEqual(items)
})
