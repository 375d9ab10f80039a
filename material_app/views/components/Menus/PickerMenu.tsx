/*
 * Turns a flat list of options into a popup menu under a framed label, leaving the choice to the
 * caller, who gets the picked value and passes back the new label and selection.
 */
import { textDirectionOfText } from 'material_app/utils/textDirection.ts'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import styles from './PickerMenu.module.css'
import { TavikPopupMenuButton } from './TavikPopupMenuButton.tsx'

interface Props<T> {
  /** What is chosen now, in short. */
  label: string
  /**
   * Each option but the first gets a divider before it: A, B, C become A, divider, B, divider, C.
   */
  options: readonly { readonly value: T; readonly label: string }[]
  selected: T | undefined
  onSelected: (value: T) => void
  /**
   * When false, the attribute is left out altogether, since React would write it as the text
   * "false".
   */
  isOutlined?: boolean
}

/** Chooses what a list shows: a season, a playlist, some of the friends. */
export const PickerMenu = <T,>({ label, options, selected, onSelected, isOutlined }: Props<T>) => (
  <TavikPopupMenuButton
    entryBuilder={() => options.flatMap((option, index) => (index ? (['divider', option] as const) : [option]))}
    onEntrySelected={onSelected}
    initialValue={selected}
    anchorMode="under"
    anchorOffset={{ x: 0, y: 8 }}
    constraints={{ minWidth: 150, maxHeight: 450 }}
    menuShape={{ border: '1px solid var(--primary)', borderRadius: 12 }}
    tooltipMessage=""
  >
    <span className={styles.face} data-outlined={isOutlined || undefined}>
      <bdi dir={textDirectionOfText(label)}>{label}</bdi>
      <CustomAssetPicture asset="ic_arrow_down" size={20} />
    </span>
  </TavikPopupMenuButton>
)
