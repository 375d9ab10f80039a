/*
 * Renders the top bar of a tutorial: a round button that leaves it, a title with an optional
 * second line, and the tutor's face. What leaving means is decided by the caller through onClose.
 */
import type { IconName } from 'material_app/assets/icons.ts'
import { useText } from 'material_app/utils/texts.ts'
import { TapTavikComponent } from '../../components/Buttons/TapTavikComponent.tsx'
import { CustomAssetPicture } from '../../components/Pictures/CustomAssetPicture.tsx'
import styles from './LearnTutorialChatHeader.module.css'
import { TutorFace } from './TutorFace.tsx'

export interface TutorialHead {
  onClose: () => void
  /**
   * Also settles the spoken label of the button: ic_clear, the default, is announced as 'close',
   * and whatever else is given as 'back'.
   */
  closeIcon?: IconName
  title?: string
  /** A title of its own stands alone, unless this is given too. */
  subtitle?: string
}

/** The way out of a tutorial, and who is talking. */
export function LearnTutorialChatHeader({ onClose, closeIcon = 'ic_clear', title, subtitle }: TutorialHead) {
  const text = useText()
  // With neither text given, the default title gets the default line. A title alone gets none, and
  // a subtitle wins in both cases. An empty subtitle passes the ?? as well, and then no paragraph
  // is drawn.
  const line = subtitle ?? (title === undefined ? 'راهنمای یادگیری تو' : undefined)
  return (
    <header className={styles.header}>
      <div className={styles.row}>
        <TapTavikComponent
          onTap={onClose}
          semanticLabel={text(closeIcon === 'ic_clear' ? 'close' : 'back')}
          color="currentColor"
          borderRadius="50%"
          minimumSize={{ width: 44, height: 44 }}
        >
          <CustomAssetPicture asset={closeIcon} />
        </TapTavikComponent>
        <div dir="rtl" lang="fa" className={styles.names}>
          <h1 className={styles.title}>{title ?? 'تاویک دات کام'}</h1>
          {line && <p className={styles.subtitle}>{line}</p>}
        </div>
        <TutorFace />
      </div>
    </header>
  )
}
