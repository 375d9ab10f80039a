import type { CSSProperties, ReactNode } from 'react'
import styles from './DialogContainer.module.css'

interface Props {
  /** In pixels; narrow screens keep a margin. */
  width: number
  padding?: CSSProperties['padding']
  children: ReactNode
}

/** The frame of dialogs that float over a blurred page. Shown with `showAppDialog`. */
export const DialogContainer = ({ width, padding = '0 12px', children }: Props) => (
  <div data-floating className={styles.container} style={{ width, padding }}>
    {children}
  </div>
)
