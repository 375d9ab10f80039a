/*
 * Covers the small models behind help, introduction and subtitles: ids taken from a path, a tile
 * recognised by its title, the intro slides, and phrases in two languages.
 */
import { expect, it } from 'vitest'
import { introItems } from './IntroList.ts'
import { helpVideoIds, NeedAHand } from './NeedAHand.ts'
import { phraseToIntroPreviewItem, SubtitlePhrase, SubtitlePhraseList } from './SubtitlePhrase.ts'
import { VideRootItem, videRootItemType } from './VideRootItem.ts'

// Ids that the path lacks become 0, as does a missing path as a whole.
it.each([
  ['channels/12/playlists/34/videos/56', [12, 34, 56]],
  ['channels/12/playlists', [12, 0, 0]],
  [undefined, [0, 0, 0]],
])('finds the help video of %s', (url, ids) => {
  expect(Object.values(helpVideoIds(NeedAHand.fromJson({ url })))).toEqual(ids)
})

it('knows by its title what a tile of the video root opens', () => {
  // Stands in for the translations: 'series_box' has a Persian title, and other keys come back
  // unchanged. The tile is recognised by comparing its title with the translated one, so 'News'
  // matches nothing.
  const translate = (key: string) => ({ series_box: 'سریال‌ها' })[key] ?? key
  const item = VideRootItem.fromJson({ has_content: true, title: 'سریال‌ها' })
  expect(videRootItemType(item, translate)).toBe('episode')
  expect(videRootItemType({ title: 'News' }, translate)).toBeUndefined()
})

it('introduces the app on three slides', () => {
  expect(introItems(key => key, 'https://static.example')[2]).toMatchObject({
    title: 'third_intro_title',
    image_tablet: 'https://static.example/assets/intro/slides-2025/slide_3_tablet.png',
  })
})

it('reads the phrases of subtitles and previews those with a text', () => {
  // Entries that aren't objects are dropped, and the time '12' becomes a number.
  const { items } = SubtitlePhraseList.fromJson({ items: [{ phrase: ' break a leg ', occurred_at: '12' }, 7, 'text'] })
  expect(items).toMatchObject([{ occurred_at: 12 }])
  expect(SubtitlePhraseList.fromJson({ items: {} }).items).toEqual([])
  const preview = (phrase: object, persian: boolean) =>
    phraseToIntroPreviewItem(SubtitlePhrase.fromJson(phrase), persian)?.subtitle
  const both = { phrase: 'hi', meaning: 'hello', meaning_fa: 'سلام' }
  expect([preview(both, true), preview(both, false)]).toEqual(['سلام', 'hello'])
  // A blank Persian meaning counts as missing, so the preview falls back to the English one.
  expect(preview({ phrase: 'hi', meaning: 'hello', meaning_fa: ' ' }, true)).toBe('hello')
  // Without a visible phrase there is no preview at all, even though both meanings exist.
  expect(preview({ ...both, phrase: '  ' }, true)).toBeUndefined()
})
