/*
 * Puts a title bar over an exam and lays a close button on it. The bar's own back button is turned
 * off, so leaving goes through `onClose`, where the caller decides what it takes to end the exam.
 */
import { useText } from 'material_app/utils/texts.ts'
import { SimpleHeader } from '../../components/AppBars/SimpleHeader.tsx'
import { AppIconButton } from '../../components/Buttons/AppIconButton.tsx'
import { CustomAssetPicture } from '../../components/Pictures/CustomAssetPicture.tsx'
import styles from './LearningHeader.module.css'

/** The bar over an exam, with the way out of it. */
export function LearningHeader({ onClose }: { onClose: () => void }) {
  const text = useText()
  return (
    <div className={styles.header}>
      <SimpleHeader title={text('learning')} actions={[]} isInnerPage showBack={false} />
      <div className={styles.close}>
        <AppIconButton
          icon={<CustomAssetPicture asset="ic_clear" />}
          semanticLabel={text('close')}
          onPressed={onClose}
        />
      </div>
    </div>
  )
}
