/*
 * Draws a small box and a label inside a `CheckRow`, which takes the state, the handler and
 * `enabled`, so a press on the label counts as well.
 */
import type { CSSProperties } from 'react'
import styles from './CheckBoxComponent.module.css'
import { type CheckProps, CheckRow } from './CheckRow.tsx'

interface Props extends CheckProps {
  /**
   * Left out, no `--border-color` is set inline and the stylesheet decides.
   */
  borderColor?: string
}

/** A row with a small check box in front. */
export function CheckBoxComponent({ fillColor, borderColor, children, className = '', ...row }: Props) {
  return (
    <CheckRow {...row} className={`${styles.row} ${className}`}>
      <span className={styles.box} style={{ '--border-color': borderColor } as CSSProperties}>
        <span className={styles.fill} style={{ backgroundColor: fillColor }} />
      </span>
      <span className={styles.label}>{children}</span>
    </CheckRow>
  )
}
