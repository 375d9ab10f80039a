import type { VideoPlayerHelpers } from 'material_app/blocs/player/VideoPlayerHelpers.ts'
import { pageStack } from 'material_app/router/navigation.ts'
import { locator } from 'material_app/start/locator.ts'
import type { Leitner } from 'shared/models/Leitner.ts'
import { showAddedToLeitnerBanner } from '../Banners/showMiniBanner.tsx'
import { showDuplicate, tellOfWord } from './addWordToLeitner.tsx'

/** Puts the looked-up word into a box that the user has chosen, and leads back to the word. */
export async function putWordIntoBox(player: VideoPlayerHelpers, box: Leitner): Promise<void> {
  const { actions, words } = player
  const { lookedUp } = locator()
  const { word, forms } = lookedUp
  const { id: pageId } = pageStack().top
  const outcome = await lookedUp.addWordTo(box, tellOfWord(player))
  if (!outcome || player.disposed) return
  if ('holder' in outcome) return showDuplicate(player, outcome.holder, pageId)

  await words.showAdded({ forms, box })
  // The viewer may look at another word by now.
  if (actions.mediaSheetType === 'leitner' && lookedUp.word === word) actions.closeMediaSheet()
  const wordId = outcome.added?.id
  const undo = wordId ? { boxId: box.id ?? 0, wordId, onUndone: () => words.reload() } : undefined
  showAddedToLeitnerBanner(undo)
}
