/*
 * Checks that a tile's kind is found by comparing its title with the translation of each key. The
 * stub translates one key and returns the others unchanged.
 */
import { expect, it } from 'vitest'
import { VideRootItem, videRootItemType } from './VideRootItem.ts'

it('knows by its title what a tile of the video root opens', () => {
  const translate = (key: string) => ({ series_box: 'سریال‌ها' })[key] ?? key
  const item = VideRootItem.fromJson({ has_content: true, title: 'سریال‌ها' })
  expect(videRootItemType(item, translate)).toBe('episode')
  expect(videRootItemType({ title: 'News' }, translate)).toBeUndefined()
})
