import { isEnglishLanguageCode, isPersianLanguageCode } from 'playdeck/domain/captions/captionLanguages.ts'
import type { ActiveCaption } from 'shared/models/Subtitle.ts'
import type { TextOf } from 'shared/utils/texts.ts'

/** The name of a caption's language. Rare ones go by the name that the backend gives them. */
export function captionLanguageName({ language, label }: ActiveCaption, text: TextOf<'english' | 'persian'>): string {
  if ([language, label].some(isPersianLanguageCode)) return text('persian')
  return [language, label].some(isEnglishLanguageCode) ? text('english') : label
}
