/*
 * Holds the film on a selected word, shows its translation in a sheet and offers to keep it. The
 * button in that sheet runs add, which closes the sheet itself once the word is kept or another is
 * wanted. That lets the waiting showTutorialWord go on and decide whether the film plays again.
 */
import type { LearnTutorialChatBloc } from 'material_app/blocs/tutorials/LearnTutorialChatBloc.ts'
import { pageStack } from 'material_app/router/navigation.ts'
import { selectedText, type WordSelection } from 'playdeck/domain/captions/wordSelection.ts'
import { showOfflineModeBanner } from '../../components/Banners/showMiniBanner.tsx'
import { DuplicateWordErrorDialog } from '../../components/Leitner/DuplicateWordErrorDialog.tsx'
import type { Close } from '../../components/Sheets/overlays.ts'
import { showAdaptiveDialog } from '../../components/Sheets/showAdaptiveDialog.ts'
import { AddToLeitnerButton } from '../../components/Translate/AddToLeitnerButton.tsx'
import { showWordTranslation } from '../../components/Words/showWordTranslation.tsx'

type Way = 'added' | 'another'

/** The film waits while its viewer reads what these words mean, and for good once they are kept. */
export async function showTutorialWord(tutorial: LearnTutorialChatBloc, selection: WordSelection): Promise<void> {
  const { videoController: controller } = tutorial
  if (!navigator.onLine) {
    controller.captions.letGo()
    return showOfflineModeBanner()
  }
  controller.captions.select(selection)
  controller.pause()
  await showWordTranslation<Way>(selectedText(selection), selection.line.text, close => (
    <AddToLeitnerButton isTutorial onTap={() => void add(tutorial, close)} />
  ))
  controller.captions.select(undefined)
  // The tutorial may have been disposed while the sheet was open; its player is then left alone.
  if (!tutorial.disposed && !tutorial.hasWord) void controller.play()
}

async function add(tutorial: LearnTutorialChatBloc, close: Close<Way>): Promise<void> {
  // Read before the wait: the dialog belongs to the page where the button was pressed, even if
  // another page is on top when the answer comes.
  const { id: pageId } = pageStack().top
  const added = await tutorial.words.addToLinkedLeitner()
  if (!added) return
  if ('added' in added) {
    close('added')
    // The sheet may have been closed before the answer came.
    return tutorial.handleWordAdded()
  }
  const { holder } = added
  const content = (closeDialog: Close<Way>) => (
    <DuplicateWordErrorDialog leitner={holder} onClose={closeDialog} onTryAnother={() => closeDialog('another')} />
  )
  const way = await showAdaptiveDialog<Way>(content, { pageId })
  // A dialog closed without a choice leaves the sheet open.
  if (way) close(way)
}
