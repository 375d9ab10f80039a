/*
 * Checks which captions are shown, and in which order, for what a media offers, what was stored
 * and what the playing source has.
 */
import { Subtitle } from 'shared/models/Subtitle.ts'
import { expect, it } from 'vitest'
import { mergeSubtitleCaptions } from './mergeSubtitleCaptions.ts'

const subtitles = (...languages: string[]) => languages.map(language => Subtitle.fromJson({ language }))
const captions = (...languages: string[]) => languages.map(language => ({ language, label: language }))

it.each([
  ['what was chosen, as the media has it', ['en', 'fa'], ['en-US', 'fa', 'de'], undefined, ['en', 'fa']],
  ['English first', ['fa', 'de', 'en'], ['fa', 'en'], undefined, ['en', 'fa']],
  ['English and Persian when nothing was chosen', ['fa', 'de', 'en'], [], undefined, ['en', 'fa']],
  ['the first two where there is neither', ['de', 'fr', 'it'], [], undefined, ['de', 'fr']],
  ['the default where the source has not what was chosen', ['en', 'fa'], ['en'], ['fa'], ['en', 'fa']],
  ['what was chosen where nothing is on offer', [], ['de'], undefined, ['de']],
])('shows %s', (_, offered, stored, tracks, shown) => {
  // Only the keys are read, so empty objects will do. With "fa" alone in the source a stored "en"
  // finds no match, and the choice falls back to the subtitles, which include "en".
  const source = tracks && new Map(tracks.map(language => [language, {}]))
  const merged = mergeSubtitleCaptions(subtitles(...offered), captions(...stored), source)
  expect(merged.map(({ language }) => language)).toEqual(shown)
})
