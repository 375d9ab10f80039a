/*
 * Tells the viewer that the word box is empty and offers a single button to accept that. It holds
 * no state and doesn't close itself: the parent decides when it is shown and must take it away in
 * onClose.
 */
import { useText } from 'material_app/utils/texts.ts'
import { FilledButtonTavikComponent } from '../Buttons/FilledButtonTavikComponent.tsx'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import styles from './EmptyWordboxDialog.module.css'

/** No word of this film is in the box yet. */
export function EmptyWordboxDialog({ onClose }: { onClose: () => void }) {
  const text = useText()
  return (
    <div className={styles.dialog}>
      <p className={styles.message}>
        <CustomAssetPicture asset="ic_word_box" />
        {text('wordbox_empty')}
      </p>
      <FilledButtonTavikComponent
        label={text('ok')}
        leading={<CustomAssetPicture asset="ic_single_accept" size={18} />}
        width={Number.POSITIVE_INFINITY}
        size="large"
        onPressed={onClose}
      />
    </div>
  )
}
