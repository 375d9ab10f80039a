import { type TextKey, useText } from 'material_app/utils/texts.ts'
import { RadioTileGroup } from '../../components/Selection/RadioTileGroup.tsx'
import { RowFrame } from '../../components/Tiles/RowFrame.tsx'
import styles from './choices.module.css'
import { HoverRadioListTile } from './HoverRadioListTile.tsx'

interface Props<T extends string> {
  title: TextKey
  value: T
  /** The labels of what there is to choose from. */
  choices: Readonly<Record<T, string>>
  onChanged(value: T): void
}

/** The few values of a setting. What is chosen counts at once. */
export function Choices<T extends string>({ title, value, choices, onChanged }: Props<T>) {
  const text = useText()
  return (
    <RowFrame>
      <RadioTileGroup<T> label={text(title)} groupValue={value} onChanged={onChanged} className={styles.choices}>
        {Object.entries<string>(choices).map(([choice, label]) => (
          <HoverRadioListTile key={choice} value={choice} title={label} />
        ))}
      </RadioTileGroup>
    </RowFrame>
  )
}
