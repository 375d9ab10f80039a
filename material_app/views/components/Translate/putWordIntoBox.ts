import type { VideoPlayerHelpers } from 'material_app/blocs/player/VideoPlayerHelpers.ts'
import { pageStack } from 'material_app/router/navigation.ts'
import { locator } from 'material_app/start/locator.ts'
import type { Leitner } from 'shared/models/Leitner.ts'
import { defaultWordColor, ownWordColor, withWordColored } from 'shared/models/LeitnerColor.ts'
import { showAddedToLeitnerBanner } from '../Banners/showMiniBanner.tsx'
import { showDuplicate } from './addWordToLeitner.tsx'

/** Puts the looked-up word into a box that the user has chosen, and leads back to the word. */
export async function putWordIntoBox(player: VideoPlayerHelpers, box: Leitner): Promise<void> {
  const { actions, media, coloring } = player
  const { translate, boxes } = locator()
  const { word } = translate
  const { id: pageId } = pageStack().top
  const outcome = await translate.addWordTo(box)
  if (!outcome || player.disposed) return
  if ('holder' in outcome) return showDuplicate(player, outcome.holder, pageId)

  const now = boxes.of(box) ?? box
  const boxId = now.id ?? 0
  const { selectedLeitnerColors, linkedLeitner } = actions
  const isWhiteAnyway = now.is_default || boxId === linkedLeitner?.id
  if (media.currentMedia && boxId === linkedLeitner?.id) {
    const fuller = { id: boxId, count: linkedLeitner.count + 1 }
    media.keepLinkedLeitner(media.currentMedia, fuller)
    actions.change({ linkedLeitner: fuller })
  }
  const wordColor = ownWordColor(now, selectedLeitnerColors) ?? (isWhiteAnyway ? defaultWordColor : undefined)
  if (wordColor !== undefined) {
    coloring.updateTokenColor(word, String(wordColor))
    actions.change({ selectedLeitnerColors: withWordColored(selectedLeitnerColors, wordColor, boxId) })
  }
  // The viewer may look at another word by now.
  if (actions.mediaSheetType === 'leitner' && translate.word === word) actions.closeMediaSheet()
  const wordId = outcome.added?.id
  showAddedToLeitnerBanner(wordId ? { boxId, wordId, onUndone: () => player.reloadBoxes() } : undefined)
}
