/*
 * Turns a tap on caption words into a lookup and the sheet that shows it. Offline, it only
 * releases the captions and shows a banner.
 */
import type { VideoPlayerHelpers } from 'material_app/blocs/player/VideoPlayerHelpers.ts'
import { hasDrawer } from 'material_app/models/PlayerLayout.ts'
import { locator } from 'material_app/start/locator.ts'
import { selectedText, type WordSelection } from 'playdeck/domain/captions/wordSelection.ts'
import { showOfflineModeBanner } from '../Banners/showMiniBanner.tsx'

/** The viewer wants to know what these words mean: the film waits, and a sheet tells. */
export async function handleWordTap(player: VideoPlayerHelpers, selection: WordSelection): Promise<void> {
  const { lookedUp } = locator()
  const { actions, controller } = player
  if (!navigator.onLine) {
    controller.captions.letGo()
    return showOfflineModeBanner()
  }
  player.tapWords(selection)
  void lookedUp.translate({
    word: selectedText(selection),
    contextText: selection.line.text,
    isFromDialog: !hasDrawer(actions.layout),
    playerSessionId: player.events.playerSessionId,
  })
  // Returning to an existing sheet ends here, so the lookup just begun is not cancelled.
  // Otherwise, the lookup and the selection are cleared after the awaited toggle.
  if (actions.returnToMediaSheet('translate')) return
  await actions.toggleMediaSheet('translate')
  lookedUp.cancel()
  controller.captions.select(undefined)
}
