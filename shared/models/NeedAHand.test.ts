/*
 * Checks the three ids taken from the link of a help item, where 0 stands for a missing one.
 */
import { expect, it } from 'vitest'
import { helpVideoIds, NeedAHand } from './NeedAHand.ts'

it.each([
  ['channels/12/playlists/34/videos/56', [12, 34, 56]],
  ['channels/12/playlists', [12, 0, 0]],
  [undefined, [0, 0, 0]],
])('finds the help video of %s', (url, ids) => {
  // `Object.values` follows the order of the keys, so that order counts here too.
  expect(Object.values(helpVideoIds(NeedAHand.fromJson({ url })))).toEqual(ids)
})
