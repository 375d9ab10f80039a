import type { TextKey } from 'material_app/utils/texts.ts'
import { AnimatedSize } from '../Transitions/AnimatedSize.tsx'
import { LabeledIconTile, type LabeledIconTileProps } from './LabeledIconTile.tsx'
import { RowFrame } from './RowFrame.tsx'

interface Props {
  title: TextKey
  /** Told apart by their titles. */
  items: readonly LabeledIconTileProps[]
  /** How long the box takes to grow with a new row, in milliseconds. */
  duration: number
}

/** Rows that belong together, under their common title. */
export const ItemBoxContainer = ({ title, items, duration }: Props) => (
  <RowFrame title={title}>
    <AnimatedSize duration={duration}>
      {items.map(item => (
        <LabeledIconTile key={item.title} {...item} />
      ))}
    </AnimatedSize>
  </RowFrame>
)
