import type { ReactNode } from 'react'
import styles from './TutorialGlowWidget.module.css'

/** The control that a tutorial is about swells again and again, up to its usual size. */
export const TutorialGlowWidget = ({ children }: { children: ReactNode }) => (
  <span className={styles.pulse}>{children}</span>
)
