/*
 * Checks which group and item firstPart falls back to when the ones asked for are empty, gone or
 * not given.
 */
import { expect, it } from 'vitest'
import { firstPart } from './KnowledgeMapBloc.ts'

/**
 * Group 1 is empty and therefore never chosen: asking for 1 and 31 skips it and finds 31 in group
 * 3.
 */
const groups = [
  { id: 1, items: [] },
  { id: 2, items: [{ id: 21 }, { id: 22 }] },
  { id: 3, items: [{ id: 31 }] },
]

it.each([
  ['the first that holds something', [], [2, 21]],
  ['a season', [3], [3, 31]],
  ['a season without episodes', [1], [2, 21]],
  ['an empty season, but an episode of another one', [1, 31], [3, 31]],
  ['an episode that is gone from its season', [2, 99], [2, 21]],
  ['an episode alone', [undefined, 22], [2, 22]],
])('begins with %s', (_, [groupId, itemId], [group, item]) => {
  expect(firstPart(groups, groupId, itemId)).toEqual({ groupId: group, itemId: item })
})

it('begins with nothing where there is nothing', () => {
  expect(firstPart([{ id: 1, items: [] }], 1)).toBeUndefined()
})
