/*
 * Checks how subtitle phrases are read from loose JSON and turned into preview lines, first the
 * choice of the meaning, then the capitals of the title.
 */
import { expect, it } from 'vitest'
import { phraseToIntroPreviewItem, SubtitlePhrase, SubtitlePhraseList } from './SubtitlePhrase.ts'

it('reads the phrases of subtitles and previews those with a text', () => {
  // The 7 and the 'text' are no objects and drop out, which leaves one phrase.
  const { items } = SubtitlePhraseList.fromJson({ items: [{ phrase: ' break a leg ', occurred_at: '12' }, 7, 'text'] })
  expect(items).toMatchObject([{ occurred_at: 12 }])
  expect(SubtitlePhraseList.fromJson({ items: {} }).items).toEqual([])
  const preview = (phrase: object, persian: boolean) =>
    phraseToIntroPreviewItem(SubtitlePhrase.fromJson(phrase), persian)?.subtitle
  const both = { phrase: 'hi', meaning: 'hello', meaning_fa: 'سلام' }
  expect([preview(both, true), preview(both, false)]).toEqual(['سلام', 'hello'])
  // The blank Persian meaning is trimmed to an empty text, so `||` goes on to the English one.
  expect(preview({ phrase: 'hi', meaning: 'hello', meaning_fa: ' ' }, true)).toBe('hello')
  expect(preview({ ...both, phrase: '  ' }, true)).toBeUndefined()
})

// A headword in small letters is what permits lowering. 'LOOKED AT' has no small letter and is
// lowered whole, and 'I’M SORRY' then gets its "I" back. 'Went on' loses just its first capital,
// while 'TV show' begins with two and stays.
it.each([
  ['In front of', 'in front of', 'in front of'],
  ['Went on', 'go on', 'went on'],
  ['New York', 'New York', 'New York'],
  ['I’m afraid', 'be afraid', 'I’m afraid'],
  ['Good morning', undefined, 'Good morning'],
  ['LOOKED AT', 'look at', 'looked at'],
  ['IF I WERE YOU', 'if I were you', 'if I were you'],
  ['I’M SORRY', 'be sorry', 'I’m sorry'],
  ['TV show', 'tv show', 'TV show'],
])('writes “%s” with the headword “%s” as “%s”', (phrase, lemma, title) => {
  expect(phraseToIntroPreviewItem(SubtitlePhrase.fromJson({ phrase, lemma }), false)?.title).toBe(title)
})
