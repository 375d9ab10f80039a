import type { ReactNode } from 'react'
import { TextButtonTavikComponent } from '../Buttons/TextButtonTavikComponent.tsx'
import styles from './header.module.css'

interface Props {
  semanticLabel: string
  onPressed: () => void
  /** The page that it opens. */
  href?: string
  id?: string
  color?: string
  children: ReactNode
}

export const actionWidth = 48

/** One picture of a header that does something. */
export const HeaderAction = ({ id, children, ...button }: Props) => (
  <div id={id} className={styles.action}>
    <TextButtonTavikComponent {...button} minimumSize={{ width: 0, height: 48 }} labelWidget={children} />
  </div>
)
