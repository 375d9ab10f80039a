import type { CSSProperties, ReactNode } from 'react'
import { ScrollingText } from '../Texts/ScrollingText.tsx'
import styles from './HeaderBar.module.css'

interface Props {
  /** None when empty. */
  title: string
  isPrivateTitle?: boolean
  /** The bar of the tabs names the page too: a title that doesn't fit stays away. */
  isMainPage?: boolean
  leading: ReactNode
  actions: ReactNode
  /** The room, in pixels, that the title leaves on each side. */
  leadingWidth: number
  actionsWidth: number
}

/** The three zones of a header: left, middle and right in both languages. */
export function HeaderBar({ title, isPrivateTitle, isMainPage, leading, actions, leadingWidth, actionsWidth }: Props) {
  const room = { '--leading': `${leadingWidth}px`, '--actions': `${actionsWidth}px` } as CSSProperties
  return (
    <div dir="ltr" className={styles.bar} style={room}>
      <div className={styles.side}>{leading}</div>
      {title && (
        <h1 className={styles.title} data-private={isPrivateTitle}>
          {isMainPage ? (
            <span className={styles.whole}>
              <span>{title}</span>
            </span>
          ) : (
            <ScrollingText text={title} height={30} textAlign="center" />
          )}
        </h1>
      )}
      <div className={styles.side}>{actions}</div>
    </div>
  )
}
