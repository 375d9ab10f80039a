import { isPersianLanguageCode } from 'playdeck/domain/captions/captionLanguages.ts'
import type { ActiveCaption } from 'shared/models/Subtitle.ts'

/** The player has room for the captions of two languages. */
export const mostCaptions = 2

/** The active captions after a tap on this one. Of two languages Persian stands last. */
export function toggledCaptions(active: readonly ActiveCaption[], tapped: ActiveCaption): readonly ActiveCaption[] {
  const others = active.filter(({ language }) => language !== tapped.language)
  if (others.length < active.length) return others
  if (active.length >= mostCaptions) return active
  return isPersianLanguageCode(active[0]?.language ?? '') ? [tapped, ...active] : [...active, tapped]
}
