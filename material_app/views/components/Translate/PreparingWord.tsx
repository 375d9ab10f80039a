import { useText } from 'material_app/utils/texts.ts'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import styles from './PreparingWord.module.css'

/** The meaning is on its way. */
export function PreparingWord() {
  const text = useText()
  return (
    <div role="status" className={styles.preparing}>
      <span className={styles.picture}>
        <CustomAssetPicture asset="ic_leitner" size={56} />
      </span>
      {/* It stands among English words, and ends where its own language does. */}
      <span dir="auto" className={styles.text}>
        {text('preparing_word_info')}
      </span>
    </div>
  )
}
