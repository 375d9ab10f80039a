import type { PlayerCaptions } from 'playdeck/domain/captions/PlayerCaptions.ts'
import type { SubtitleColoring } from 'playdeck/domain/captions/SubtitleColoring.ts'
import { defaultWordColor, type SelectedLeitnerColors, withWordColored } from 'shared/models/LeitnerColor.ts'
import type { Word } from 'shared/models/Word.ts'

/** What the player's page keeps of the user's boxes. */
export interface PlayerColors {
  readonly selectedLeitnerColors: SelectedLeitnerColors
  readonly coloring: SubtitleColoring
}

/**
 * A tapped word went into the default box: the subtitles show it in that box's colour. The colours with the new count
 * are for `scheduleFlyAnimation`, since the box counts the word only when it lands.
 */
export function addWordWithDefaultColor(
  { selectedLeitnerColors, coloring }: PlayerColors,
  captions: Pick<PlayerCaptions, 'select'>,
  { word }: Word,
): SelectedLeitnerColors {
  if (word) coloring.updateTokenColor(word, String(defaultWordColor))
  captions.select(undefined)
  return withWordColored(selectedLeitnerColors, defaultWordColor)
}
