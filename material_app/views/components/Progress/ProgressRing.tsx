import type { ReactNode } from 'react'
import styles from './ProgressRing.module.css'

interface Props {
  /** From 0 to 1. */
  value: number
  /** The width of the whole, in pixels. */
  size?: number
  color?: string
  /** What a press does. */
  children: ReactNode
}

/** A ring that fills around an icon while something goes on. */
export const ProgressRing = ({ value, size = 24, color = 'currentcolor', children }: Props) => (
  <span className={styles.place} style={{ width: size, height: size }}>
    <svg className={styles.ring} viewBox="0 0 24 24" aria-hidden="true">
      <circle cx="12" cy="12" r="10.5" className={styles.track} />
      <circle cx="12" cy="12" r="10.5" pathLength="1" strokeDasharray={`${value} 1`} style={{ stroke: color }} />
    </svg>
    {children}
  </span>
)
