import { Pressable } from '../Buttons/Pressable.tsx'
import styles from './PlaybackSheetOptionTile.module.css'

interface Props {
  label: string
  selected: boolean
  onTap: () => void
}

/** A choice of the player: a tap takes it and closes the sheet. */
export const PlaybackSheetOptionTile = ({ label, selected, onTap }: Props) => (
  <Pressable onPress={onTap} isSelected={selected} className={styles.option}>
    <span dir="auto">{label}</span>
    <span className={styles.mark} data-selected={selected || undefined} />
  </Pressable>
)
