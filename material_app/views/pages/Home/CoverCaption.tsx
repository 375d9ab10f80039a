import type { ReactNode } from 'react'
import styles from './CoverPicture.module.css'

interface Props {
  children: ReactNode
  /** The one thing to do here. */
  action: ReactNode
  /** How far the user has come. */
  progress?: ReactNode
}

/** Texts over the lower edge of a wide cover, beside its button. */
export const CoverCaption = ({ children, action, progress }: Props) => (
  <span className={styles.bar}>
    <span className={styles.texts}>{children}</span>
    <span className={styles.action}>{action}</span>
    {progress && <span className={styles.progress}>{progress}</span>}
  </span>
)
