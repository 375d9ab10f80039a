/*
 * Turns the help entries into rows of icon and translated label, where a press first closes the
 * list through onClose and then runs the entry's own act.
 */
import { useText } from 'material_app/utils/texts.ts'
import { TapTavikComponent } from '../Buttons/TapTavikComponent.tsx'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import styles from './HelpCenter.module.css'
import { helpEntries } from './helpEntries.ts'

interface Props {
  onClose: () => void
  isReversed?: boolean
}

export function HelpList({ onClose, isReversed = false }: Props) {
  const text = useText()
  const entries = helpEntries()
  const choose = (act: () => void) => {
    onClose()
    act()
  }
  // toReversed makes a copy, so the array from helpEntries keeps its order. Labels serve as keys
  // and must differ from each other.
  return (isReversed ? entries.toReversed() : entries).map(({ label, icon, act }) => (
    <TapTavikComponent key={label} onTap={() => choose(act)} borderRadius={99} className={styles.entry}>
      <span className={styles.icon}>
        <CustomAssetPicture asset={icon} />
      </span>
      <span className={styles.label}>{text(label)}</span>
    </TapTavikComponent>
  ))
}
