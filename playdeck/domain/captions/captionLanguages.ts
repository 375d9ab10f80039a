import { type ActiveCaption, displayLabel, type Subtitle } from 'shared/models/Subtitle.ts'

const english: ReadonlySet<string> = new Set(['en', 'eng', 'english'])
const persian: ReadonlySet<string> = new Set(['fa', 'fas', 'per', 'farsi', 'persian'])

/** "EN-us" and "en_GB" are "en". */
const languageCodeOf = (code: string): string => code.trim().toLowerCase().split(/[-_]/, 1)[0] ?? ''

export const isEnglishLanguageCode = (code: string): boolean => english.has(languageCodeOf(code))
export const isPersianLanguageCode = (code: string): boolean => persian.has(languageCodeOf(code))

/** For the `lang` of a line: files name their language in several ways. */
export const pageLanguageOf = (code: string): string =>
  isEnglishLanguageCode(code) ? 'en' : isPersianLanguageCode(code) ? 'fa' : code

/** The language on offer that is meant by a code: "eng" is as good as "en". */
export function matchLanguage(code: string, languages: readonly string[]): string | undefined {
  if (languages.includes(code)) return code
  const isSame = [isEnglishLanguageCode, isPersianLanguageCode].find(test => test(code))
  return isSame && languages.find(isSame)
}

export const activeCaptionOf = (subtitle: Pick<Subtitle, 'language' | 'label'>): ActiveCaption => ({
  language: subtitle.language,
  label: displayLabel(subtitle),
})

export const sameCaptionLanguages = (stored: readonly ActiveCaption[], chosen: readonly ActiveCaption[]): boolean =>
  stored.length === chosen.length && stored.every(({ language }, i) => language === chosen[i]?.language)

/** Fills the chosen captions up to two with stored ones of other languages. */
export function mergeActiveCaptions(
  chosen: readonly ActiveCaption[],
  stored: readonly ActiveCaption[],
): ActiveCaption[] {
  const merged = [...chosen]
  for (const caption of stored) {
    const languages = merged.map(({ language }) => language)
    if (merged.length < 2 && !matchLanguage(caption.language, languages)) merged.push(caption)
  }
  return merged
}

/** The stored captions in the languages and with the labels that a media has for them. */
export function parseActiveCaptions(
  languages: readonly string[],
  subtitles: readonly Pick<Subtitle, 'language' | 'label'>[],
  stored: readonly ActiveCaption[],
): readonly ActiveCaption[] {
  if (!languages.length) return stored
  const found = new Map<string, ActiveCaption>()
  for (const caption of stored) {
    const language = matchLanguage(caption.language, languages)
    if (!language || found.has(language)) continue
    const subtitle = subtitles.find(offered => offered.language === language)
    found.set(language, subtitle ? activeCaptionOf(subtitle) : { language, label: caption.label })
  }
  return [...found.values()]
}
