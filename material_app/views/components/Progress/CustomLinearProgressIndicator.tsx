import { useLanguage } from 'material_app/utils/texts.ts'
import type { CSSProperties } from 'react'
import styles from './CustomLinearProgressIndicator.module.css'

interface Props {
  /** From 0 to 1. */
  value: number
  showPercent?: boolean
}

/** A bar that grows to its value when it first shows. It follows the reading direction. */
export function CustomLinearProgressIndicator({ value, showPercent }: Props) {
  const label = value.toLocaleString(useLanguage(), { style: 'percent' })
  return (
    <div
      role="img"
      aria-label={label}
      className={styles.track}
      data-marked={showPercent || undefined}
      style={{ '--value': value } as CSSProperties}
    >
      <div className={styles.fill}>
        {showPercent && (
          <span className={styles.marker}>
            <span className={styles.bubble}>{label}</span>
          </span>
        )}
      </div>
    </div>
  )
}
