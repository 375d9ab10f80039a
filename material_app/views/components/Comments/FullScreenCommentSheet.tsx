import type { CommentBloc } from 'material_app/blocs/social/CommentBloc.ts'
import { useText } from 'material_app/utils/texts.ts'
import { SheetToolbar } from '../Sheets/SheetToolbar.tsx'
import { CommentInputComponent } from './CommentInputComponent.tsx'
import styles from './FullScreenCommentSheet.module.css'

/** The field right above the keyboard, where the drawer beside the picture is too low for both. */
export function FullScreenCommentSheet({ bloc, onClose }: { bloc: CommentBloc; onClose: () => void }) {
  const text = useText()
  return (
    <div className={styles.sheet}>
      <div className={styles.title}>
        <SheetToolbar title={text('comments')} compact padding="8px 0" />
      </div>
      <CommentInputComponent bloc={bloc} autofocus onSend={onClose} />
    </div>
  )
}
