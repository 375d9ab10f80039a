import type { ReactNode } from 'react'
import styles from './KitPage.module.css'

/** A row of one piece in its states, or of pieces that belong together. */
export const KitSection = ({ title, children }: { title: string; children: ReactNode }) => (
  <section className={styles.section}>
    <h2 lang="en" className={styles.title}>
      {title}
    </h2>
    <div className={styles.row}>{children}</div>
  </section>
)

interface PieceProps {
  name: string
  /** What it is for, where another one looks much alike. */
  use?: string
  /** As wide as on a phone. Otherwise it has its own width. */
  isWide?: boolean
  children: ReactNode
}

/** One piece with its name below. */
export const Piece = ({ name, use, isWide, children }: PieceProps) => (
  <figure className={styles.piece} data-wide={isWide || undefined}>
    {children}
    <figcaption lang="en" className={styles.name}>
      <b>{name}</b>
      {use && `: ${use}`}
    </figcaption>
  </figure>
)
