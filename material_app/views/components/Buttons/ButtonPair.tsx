import type { CSSProperties, ReactNode } from 'react'
import styles from './ButtonPair.module.css'

interface Props {
  /** Of each button, at least; in pixels. */
  height?: number
  children: ReactNode
}

/** The two answers of a dialog, side by side. Labels that are too long for that wrap. */
export const ButtonPair = ({ height = 0, children }: Props) => (
  <div className={styles.pair} style={{ '--least': `${height}px` } as CSSProperties}>
    {children}
  </div>
)
