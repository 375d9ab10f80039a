/*
 * Checks how language codes are recognised and how stored captions are fitted to those on offer.
 * English and Persian match under any of their known names, other languages only by the very same
 * code.
 */
import { expect, it } from 'vitest'
import {
  isEnglishLanguageCode,
  isPersianLanguageCode,
  matchLanguage,
  mergeActiveCaptions,
  parseActiveCaptions,
  sameCaptionLanguages,
} from './captionLanguages.ts'

const caption = (language: string, label = language) => ({ language, label })

it.each([
  ['EN-us', 'English'],
  ['en_GB', 'English'],
  ['eng', 'English'],
  ['fa-IR', 'Persian'],
  ['Persian', 'Persian'],
  ['-en', 'neither'],
  ['de', 'neither'],
])('%s is %s', (code, language) => {
  expect([isEnglishLanguageCode(code), isPersianLanguageCode(code)]).toEqual([
    language === 'English',
    language === 'Persian',
  ])
})

it('finds the language that a media has for a stored one', () => {
  expect(matchLanguage('en', ['fa', 'en-GB', 'en'])).toBe('en')
  expect(matchLanguage('en', ['fa', 'en-GB'])).toBe('en-GB')
  expect(matchLanguage('de', ['fa', 'de-AT'])).toBeUndefined()
  // "en" and "english" both mean "eng", so the second is dropped. No subtitle describes "per", so
  // the stored label stays, and "de" is not on offer.
  const stored = [caption('en'), caption('english'), caption('fa', 'my Persian'), caption('de')]
  expect(parseActiveCaptions(['eng', 'per'], [caption('eng', 'English')], stored)).toEqual([
    caption('eng', 'English'),
    caption('per', 'my Persian'),
  ])
  expect(parseActiveCaptions([], [], stored)).toBe(stored)
})

it('fills the chosen captions up to two', () => {
  const chosen = [caption('en')]
  // "eng" is passed over as the language already chosen, and "de" because two are reached with
  // "fa".
  expect(mergeActiveCaptions(chosen, [caption('eng'), caption('fa'), caption('de')])).toEqual([
    caption('en'),
    caption('fa'),
  ])
  expect(sameCaptionLanguages(chosen, [caption('en', 'English')])).toBe(true)
  expect(sameCaptionLanguages(chosen, [caption('en'), caption('fa')])).toBe(false)
})
