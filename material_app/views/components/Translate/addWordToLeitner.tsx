import { addedTitle } from 'material_app/blocs/player/playedTitle.ts'
import type { VideoPlayerHelpers } from 'material_app/blocs/player/VideoPlayerHelpers.ts'
import { currentRootSegment, pageStack, pushRoute } from 'material_app/router/navigation.ts'
import { locator } from 'material_app/start/locator.ts'
import { Leitner } from 'shared/models/Leitner.ts'
import { defaultWordColor, ownWordColor, withWordColored } from 'shared/models/LeitnerColor.ts'
import { DuplicateWordErrorDialog } from '../Leitner/DuplicateWordErrorDialog.tsx'
import type { Close } from '../Sheets/overlays.ts'
import { showAdaptiveDialog } from '../Sheets/showAdaptiveDialog.ts'
import { scheduleFlyAnimation } from '../WordFlight/scheduleFlyAnimation.ts'

/** Puts the looked-up word into the box of the film: the sheet leaves, and the word flies into the box. */
export async function addWordToLeitner(player: VideoPlayerHelpers): Promise<void> {
  const { actions, media, coloring } = player
  const { translate, boxes } = locator()
  const { word } = translate
  const played = media.currentMedia
  // A press on the sheet that is leaving already.
  if (!played || actions.mediaSheetType !== 'translate') return
  const { id: pageId } = pageStack().top
  const boxOfTitle = async () => (await media.loadLinkedLeitner(played))?.id
  const added = await translate.addWord(addedTitle(played), boxOfTitle)
  if (!added || player.disposed) return
  if ('holder' in added) {
    // Another device may have added it.
    player.reloadBoxes()
    return showDuplicate(player, added.holder, pageId)
  }

  const box = added.box ?? Leitner.create({ id: actions.linkedLeitner?.id })
  const wordColor = ownWordColor(boxes.of(box) ?? box, actions.selectedLeitnerColors) ?? defaultWordColor
  // The first word of a title makes its box.
  const id = box.id ?? boxOfTitle()
  coloring.updateTokenColor(word, String(wordColor))
  actions.setWordFlying(true)
  const flight = scheduleFlyAnimation({ word })
  // The viewer may look at another word by now.
  if (actions.mediaSheetType === 'translate' && translate.word === word) actions.closeMediaSheet()
  await flight
  actions.setWordFlying(false)
  const boxId = await id
  if (media.currentMedia !== played) return
  const { linkedLeitner: { count } = { count: 0 }, selectedLeitnerColors } = actions
  const linkedLeitner = { id: boxId, count: Math.max(count + 1, box.knowledge_box?.vocab_count ?? 0) }
  media.keepLinkedLeitner(played, linkedLeitner)
  actions.change({
    linkedLeitner,
    selectedLeitnerColors: withWordColored(selectedLeitnerColors, wordColor, boxId),
  })
}

/** The box that holds the word already: the viewer goes there, or on with the film. */
export async function showDuplicate(
  { actions, controller }: VideoPlayerHelpers,
  leitner: Leitner,
  pageId: string,
): Promise<void> {
  const content = (close: Close<'box' | 'film'>) => (
    <DuplicateWordErrorDialog
      leitner={leitner}
      onClose={close}
      onContinueWatching={() => close('film')}
      onGoToLeitner={() => close('box')}
    />
  )
  const way = await showAdaptiveDialog<'box' | 'film'>(content, { pageId })
  if (way === 'box') {
    actions.exitFullScreen()
    await pushRoute(`/${currentRootSegment()}/userLeitners/${leitner.id ?? 0}`)
  } else if (way === 'film') {
    actions.closeAllSheets()
    void controller.play()
  }
}
