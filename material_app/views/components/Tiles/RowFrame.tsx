import { type TextKey, useText } from 'material_app/utils/texts.ts'
import type { ReactNode } from 'react'
import styles from './RowFrame.module.css'

/** The box around rows of any kind that belong together. */
export function RowFrame({ title, children }: { title?: TextKey; children: ReactNode }) {
  const text = useText()
  return (
    <section>
      {title && <h2 className={styles.title}>{text(title)}</h2>}
      <div className={styles.box}>{children}</div>
    </section>
  )
}
