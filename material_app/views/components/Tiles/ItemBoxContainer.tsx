import { type TextKey, useText } from 'material_app/utils/texts.ts'
import type { ReactNode } from 'react'
import { AnimatedSize } from '../Transitions/AnimatedSize.tsx'
import styles from './ItemBoxContainer.module.css'
import { LabeledIconTile, type LabeledIconTileProps } from './LabeledIconTile.tsx'

interface Props {
  title: TextKey
  /** Told apart by their titles. */
  items: readonly LabeledIconTileProps[]
  /** How long the box takes to grow with a new row, in milliseconds. */
  duration: number
}

/** Rows that belong together, under their common title. */
export const ItemBoxContainer = ({ title, items, duration }: Props) => (
  <RowBox title={title}>
    <AnimatedSize duration={duration}>
      {items.map(item => (
        <LabeledIconTile key={item.title} {...item} />
      ))}
    </AnimatedSize>
  </RowBox>
)

/** The same box for rows of another kind. */
export function RowBox({ title, children }: { title?: TextKey; children: ReactNode }) {
  const text = useText()
  return (
    <section>
      {title && <h3 className={styles.title}>{text(title)}</h3>}
      <div className={styles.box}>{children}</div>
    </section>
  )
}
