import type { MiniBanner } from '../../../models/MiniBanner.ts'
import { TapTavikComponent } from '../Buttons/TapTavikComponent.tsx'
import styles from './Banners.module.css'

interface Props {
  banner: MiniBanner
  onDismiss: () => void
}

export function MiniBannerStrip({ banner, onDismiss }: Props) {
  const { content, leading, actions, closeIcon, onClose, stacked } = banner
  const act = () => {
    onDismiss()
    onClose?.()
  }
  return (
    <div className={styles.mini} data-stacked={stacked || undefined}>
      {!stacked && leading}
      <p className={styles.message}>
        <bdi>{content}</bdi>
      </p>
      {actions && <div className={styles.actions}>{actions}</div>}
      {!stacked && closeIcon && (
        <TapTavikComponent onTap={act} padding="0 16px" color="#000" borderRadius={8}>
          {closeIcon}
        </TapTavikComponent>
      )}
    </div>
  )
}
