/*
 * Checks that titles are matched by word stems once `plainName` has evened them out, so capitals,
 * plural endings and Arabic forms of Persian letters don't matter.
 */
import { expect, it } from 'vitest'
import { VideoRootItem, videoRootItemType } from './VideoRootItem.ts'

it.each([
  ['سریال‌ها', 'episode'],
  ['سريال ها', 'episode'],
  ['TV Series', 'episode'],
  ['همهٔ فیلم‌ها', 'movie'],
  ['MOVIES', 'movie'],
  ['كانالها', 'stream'],
  ['News', undefined],
  [undefined, undefined],
])('knows by its title %s what a tile of the video root opens', (title, kind) => {
  expect(videoRootItemType(VideoRootItem.fromJson({ has_content: true, title }))).toBe(kind)
})
