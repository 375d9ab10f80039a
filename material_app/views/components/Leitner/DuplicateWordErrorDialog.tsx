import { currentRootSegment, isBuilt } from 'material_app/router/navigation.ts'
import { useText } from 'material_app/utils/texts.ts'
import type { Leitner } from 'shared/models/Leitner.ts'
import { ButtonPair } from '../Buttons/ButtonPair.tsx'
import { ElevatedButtonTavikCompoent } from '../Buttons/ElevatedButtonTavikCompoent.tsx'
import { OutlineButtonTavikComponent } from '../Buttons/OutlineButtonTavikComponent.tsx'
import { SheetToolbar } from '../Sheets/SheetToolbar.tsx'
import styles from './DuplicateWordErrorDialog.module.css'
import { LeitnerItem } from './LeitnerItem.tsx'

interface Props {
  /** The box that has the word already. */
  leitner: Leitner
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
  const canGo = onGoToLeitner && isBuilt(`/${currentRootSegment()}/userLeitners/${leitner.id ?? 0}`)
  return (
    <div className={styles.dialog}>
      <SheetToolbar title={text('leitner')} onClose={onClose} padding="16px 0 0" />
      <p className={styles.message}>{text('word_existence_error_dialog_title')}</p>
      <LeitnerItem leitner={leitner} />
      <ButtonPair>
        {onContinueWatching ? (
          <>
            {canGo && <ElevatedButtonTavikCompoent label={text('go_to_leitner')} onPressed={onGoToLeitner} />}
            <OutlineButtonTavikComponent label={text('continue_watching')} onPressed={onContinueWatching} />
          </>
        ) : (
          <>
            <ElevatedButtonTavikCompoent label={text('try_another_word')} onPressed={onTryAnother} />
            {canGo && <OutlineButtonTavikComponent label={text('watch_leitner')} onPressed={onGoToLeitner} />}
          </>
        )}
      </ButtonPair>
    </div>
  )
}
