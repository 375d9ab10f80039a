/*
 * Lays out one mini banner. Unstacked, it can have something leading and a closing button beside
 * its text; stacked, it shows neither, while actions appear in both forms.
 */
import type { MiniBanner } from 'material_app/models/MiniBanner.ts'
import { TapTavikComponent } from '../Buttons/TapTavikComponent.tsx'
import styles from './Banners.module.css'
import { thenDismissed } from './showMiniBanner.tsx'

export function MiniBannerStrip({ banner }: { banner: MiniBanner }) {
  // The closing button hides the banner before onClose runs, so onClose may show another one, as
  // undoing an added word does.
  const { content, leading, actions, closeIcon, onClose, stacked } = banner
  return (
    <div className={styles.mini} data-stacked={stacked || undefined}>
      {!stacked && leading}
      <p className={styles.message}>
        <bdi>{content}</bdi>
      </p>
      {actions && <div className={styles.actions}>{actions}</div>}
      {!stacked && closeIcon && (
        <TapTavikComponent onTap={thenDismissed(() => onClose?.())} padding="0 16px" color="#000" borderRadius={8}>
          {closeIcon}
        </TapTavikComponent>
      )}
    </div>
  )
}
