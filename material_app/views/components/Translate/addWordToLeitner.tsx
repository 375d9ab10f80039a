import type { TellOfWord } from 'material_app/blocs/learning/TranslateBloc.ts'
import type { VideoPlayerHelpers } from 'material_app/blocs/player/VideoPlayerHelpers.ts'
import { currentRootSegment, pageStack, pushRoute } from 'material_app/router/navigation.ts'
import { locator } from 'material_app/start/locator.ts'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { isLost } from 'shared/blocs/bloc/Outcome.ts'
import type { Leitner } from 'shared/models/Leitner.ts'
import { showWordNotAddedBanner } from '../Banners/showMiniBanner.tsx'
import { DuplicateWordErrorDialog } from '../Leitner/DuplicateWordErrorDialog.tsx'
import type { Close } from '../Sheets/overlays.ts'
import { showAdaptiveDialog } from '../Sheets/showAdaptiveDialog.ts'
import { scheduleFlyAnimation } from '../WordFlight/scheduleFlyAnimation.ts'

/** Puts the looked-up word into the box of the film: the sheet leaves, and the word flies into the box. */
export async function addWordToLeitner(player: VideoPlayerHelpers): Promise<void> {
  const { actions, media, words } = player
  const { lookedUp } = locator()
  const { word, forms } = lookedUp
  const title = media.currentMedia
  // A press on the sheet that is leaving already.
  if (!title || actions.mediaSheetType !== 'translate') return
  const { id: pageId } = pageStack().top
  const added = await words.addToLinkedLeitner(tellOfWord(player))
  if (!added || player.disposed) return
  if ('holder' in added) {
    // Another device may have added it.
    words.reload()
    return showDuplicate(player, added.holder, pageId)
  }

  actions.setWordFlying(true)
  const arrival = scheduleFlyAnimation({ word }).then(() => actions.setWordFlying(false))
  // The viewer may look at another word by now.
  if (actions.mediaSheetType === 'translate' && lookedUp.word === word) actions.closeMediaSheet()
  await words.showAdded({ forms, box: added.box, title, arrival })
}

/** Whoever watches on by the time an answer is given up is told in passing which word it was about. */
export function tellOfWord({ actions }: VideoPlayerHelpers): TellOfWord {
  const { lookedUp } = locator()
  const { word } = lookedUp
  const { mediaSheetId } = actions
  return async trouble => {
    const isThere = actions.mediaSheetId === mediaSheetId && lookedUp.word === word
    if (!isThere && isLost(trouble) && !trouble.failure.isKnown) return showWordNotAddedBanner(word)
    Bloc.tellUser(trouble)
    return false
  }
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
