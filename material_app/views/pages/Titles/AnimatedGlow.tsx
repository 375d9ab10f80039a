import type { CSSProperties, ReactNode } from 'react'
import styles from './AnimatedGlow.module.css'

interface Props {
  animate: boolean
  glowColor: string
  /** A round control. */
  children: ReactNode
}

/** Draws the eye to something that the user has not done yet. */
export const AnimatedGlow = ({ animate, glowColor, children }: Props) => (
  <span className={styles.glow} data-on={animate || undefined} style={{ '--glow': glowColor } as CSSProperties}>
    {children}
  </span>
)
