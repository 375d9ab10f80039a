import type { ActiveCaption, Subtitle } from 'shared/models/Subtitle.ts'
import {
  activeCaptionOf,
  isEnglishLanguageCode,
  isPersianLanguageCode,
  parseActiveCaptions,
} from './captionLanguages.ts'

/**
 * The captions to show with a media: those that the viewer chose before, as far as the media has them, or else English
 * and Persian. `tracks` are the subtitles of the source that plays, by their language.
 */
export function mergeSubtitleCaptions(
  subtitles: readonly Subtitle[] = [],
  stored: readonly ActiveCaption[],
  tracks?: ReadonlyMap<string, unknown>,
): readonly ActiveCaption[] {
  const languages = tracks ? [...tracks.keys()] : subtitles.map(({ language }) => language)
  if (!languages.length) return stored
  const kept = parseActiveCaptions(languages, subtitles, stored)
  return englishFirst(kept.length ? kept : firstChoice(subtitles))
}

function firstChoice(subtitles: readonly Subtitle[]): readonly ActiveCaption[] {
  const known = [isEnglishLanguageCode, isPersianLanguageCode].flatMap(
    isSpoken => subtitles.find(({ language }) => isSpoken(language)) ?? [],
  )
  return (known.length ? known : subtitles.slice(0, 2)).map(activeCaptionOf)
}

function englishFirst(captions: readonly ActiveCaption[]): readonly ActiveCaption[] {
  const english = captions.find(({ language }) => isEnglishLanguageCode(language))
  return english ? [english, ...captions.filter(caption => caption !== english)] : captions
}
