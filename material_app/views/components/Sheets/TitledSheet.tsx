import type { ReactNode } from 'react'
import { SheetToolbar } from './SheetToolbar.tsx'
import styles from './TitledSheet.module.css'

interface Props {
  title: ReactNode
  /** Without it the sheet just closes. */
  onClose?: () => void
  /** Stays below the content: the button that saves it, for example. */
  footer?: ReactNode
  /** The style of the whole. Its `--inset` is the space at the sides. */
  className?: string
  children: ReactNode
}

/** The frame of most sheets: a title with the way out, and under it content that scrolls. */
export const TitledSheet = ({ title, onClose, footer, className = '', children }: Props) => (
  <div className={`${styles.sheet} ${className}`}>
    <div className={styles.title}>
      <SheetToolbar title={title} onClose={onClose} padding="16px 0" />
    </div>
    <div className={styles.content}>{children}</div>
    {footer && <footer className={styles.footer}>{footer}</footer>}
  </div>
)
