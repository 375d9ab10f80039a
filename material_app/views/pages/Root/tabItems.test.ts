/*
 * Checks that wide screens trade the hint of the download tab for one of the help centre, placed
 * last.
 */
import { expect, it } from 'vitest'
import { hintedItems } from './tabItems.ts'

it.each([
  ['phones', true, ['homeBnb', 'searchBnb', 'downloadBnb', 'videoBnb', 'leitnerBnb']],
  ['wide screens', false, ['homeBnb', 'searchBnb', 'videoBnb', 'leitnerBnb', 'helpCenter']],
])('explains the navigation of %s', (_, isPhone, ids) => {
  expect(hintedItems(isPhone).map(({ id }) => id)).toEqual(ids)
})
