import { expect, it } from 'vitest'
import { phraseToIntroPreviewItem, SubtitlePhrase, SubtitlePhraseList } from './SubtitlePhrase.ts'

it('reads the phrases of subtitles and previews those with a text', () => {
  const { items } = SubtitlePhraseList.fromJson({ items: [{ phrase: ' break a leg ', occurred_at: '12' }, 7, 'text'] })
  expect(items).toMatchObject([{ occurred_at: 12 }])
  expect(SubtitlePhraseList.fromJson({ items: {} }).items).toEqual([])
  const preview = (phrase: object, persian: boolean) =>
    phraseToIntroPreviewItem(SubtitlePhrase.fromJson(phrase), persian)?.subtitle
  const both = { phrase: 'hi', meaning: 'hello', meaning_fa: 'سلام' }
  expect([preview(both, true), preview(both, false)]).toEqual(['سلام', 'hello'])
  expect(preview({ phrase: 'hi', meaning: 'hello', meaning_fa: ' ' }, true)).toBe('hello')
  expect(preview({ ...both, phrase: '  ' }, true)).toBeUndefined()
})
