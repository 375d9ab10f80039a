/*
 * Shows an error message with a danger sign and a button to close it. Closing is left to the
 * caller through onClose.
 */
import { textDirectionOfText } from 'material_app/utils/textDirection.ts'
import { useText } from 'material_app/utils/texts.ts'
import { TapTavikComponent } from '../Buttons/TapTavikComponent.tsx'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import styles from './ErrorDialog.module.css'

/** Tells what went wrong. */
export function ErrorDialog({ message, onClose }: { message: string; onClose: () => void }) {
  const text = useText()
  // The frame is fixed to left-to-right, so its layout does not turn around with the app's
  // language. The message sets its own direction from its text, so a Persian one still reads from
  // the right.
  return (
    <div className={styles.dialog} dir="ltr">
      <span className={styles.close}>
        <TapTavikComponent onTap={onClose} semanticLabel={text('close_error_dialog')}>
          <CustomAssetPicture asset="ic_dialog_clear" size={20} />
        </TapTavikComponent>
      </span>
      <CustomAssetPicture asset="ic_linear_danger" className={styles.danger} />
      {/* Messages come in the language of the backend, whatever the app's is. */}
      <p dir={textDirectionOfText(message)} className={styles.message} data-private="letters">
        {message}
      </p>
    </div>
  )
}
