/*
 * Shows the box that holds a word already and offers ways on from there. The dialog only calls the
 * handlers it is given, and these also decide which buttons appear. showHolder puts it into an
 * adaptive dialog, where a button closes it with a value, and acts on that value afterwards.
 * Closed without one, it leads to nothing further.
 */
import { currentRootSegment, hasPage, pushRoute } from 'material_app/router/navigation.ts'
import { useText } from 'material_app/utils/texts.ts'
import type { Leitner } from 'shared/models/Leitner.ts'
import { ButtonPair } from '../Buttons/ButtonPair.tsx'
import { ElevatedButtonTavikComponent } from '../Buttons/ElevatedButtonTavikComponent.tsx'
import { OutlineButtonTavikComponent } from '../Buttons/OutlineButtonTavikComponent.tsx'
import type { Close } from '../Sheets/overlays.ts'
import { SheetToolbar } from '../Sheets/SheetToolbar.tsx'
import { showAdaptiveDialog } from '../Sheets/showAdaptiveDialog.ts'
import styles from './DuplicateWordErrorDialog.module.css'
import { LeitnerItem } from './LeitnerItem.tsx'

interface Props {
  /** The box that has the word already. */
  leitner: Leitner
  /**
   * Also stands in for onTryAnother where that isn't given.
   */
  onClose: () => void
  onGoToLeitner?: () => void
  /** Given where a film waits. */
  onContinueWatching?: () => void
  /** Where none does. */
  onTryAnother?: () => void
}

/** A word can't be added twice: this is where it is. */
export function DuplicateWordErrorDialog({
  leitner,
  onClose,
  onContinueWatching,
  onGoToLeitner,
  onTryAnother = onClose,
}: Props) {
  const text = useText()
  // The button to the box needs both a handler and an address that hasPage accepts, such as
  // /home/userLeitners/7 for box 7 under the root home. A box without an id is looked up as 0.
  const canGo = onGoToLeitner && hasPage(`/${currentRootSegment()}/userLeitners/${leitner.id ?? 0}`)
  return (
    <div className={styles.dialog}>
      <SheetToolbar title={text('leitner')} onClose={onClose} padding="16px 0 0" />
      <p className={styles.message}>{text('word_existence_error_dialog_title')}</p>
      <LeitnerItem leitner={leitner} />
      <ButtonPair>
        {onContinueWatching ? (
          <>
            {canGo && <ElevatedButtonTavikComponent label={text('go_to_leitner')} onPressed={onGoToLeitner} />}
            <OutlineButtonTavikComponent label={text('continue_watching')} onPressed={onContinueWatching} />
          </>
        ) : (
          <>
            <ElevatedButtonTavikComponent label={text('try_another_word')} onPressed={onTryAnother} />
            {canGo && <OutlineButtonTavikComponent label={text('watch_leitner')} onPressed={onGoToLeitner} />}
          </>
        )}
      </ButtonPair>
    </div>
  )
}

/** The box that has the word already: the user goes there, or takes another word. */
export async function showHolder(leitner: Leitner, onRestart: () => void, pageId: string): Promise<void> {
  // No onContinueWatching is given here, so the dialog shows the pair that begins with trying
  // another word.
  const content = (close: Close<'box' | 'restart'>) => (
    <DuplicateWordErrorDialog
      leitner={leitner}
      onClose={close}
      onTryAnother={() => close('restart')}
      onGoToLeitner={() => close('box')}
    />
  )
  const way = await showAdaptiveDialog<'box' | 'restart'>(content, { pageId })
  if (way === 'restart') onRestart()
  // This must stay the same address that canGo asks about, or the button could show for a page
  // that the push doesn't reach.
  if (way === 'box') await pushRoute(`/${currentRootSegment()}/userLeitners/${leitner.id ?? 0}`)
}
