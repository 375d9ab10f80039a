import type { ReactNode } from 'react'
import styles from './KitPage.module.css'

/** A row of one piece in its states. */
export const KitSection = ({ title, children }: { title: string; children: ReactNode }) => (
  <section className={styles.section}>
    <h2 className={styles.title}>{title}</h2>
    <div className={styles.row}>{children}</div>
  </section>
)
