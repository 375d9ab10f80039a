/*
 * Lists actions as rows of an icon and a title in a sheet that closes itself on a choice. The
 * opener passes the items with their callbacks; nothing is reported back about which one was
 * taken.
 */
import type { IconName } from 'material_app/assets/icons.ts'
import { useText } from 'material_app/utils/texts.ts'
import { TapTavikComponent } from '../Buttons/TapTavikComponent.tsx'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import styles from './OptionsSheet.module.css'
import { TitledSheet } from './TitledSheet.tsx'
import { useCloseSheet } from './useCloseSheet.ts'

export interface OptionSheetItem {
  /**
   * Also the React key of its row, so two items of one sheet can't share a title.
   */
  readonly title: string
  readonly icon: IconName
  readonly onTap: () => void
}

/** What else can be done with an item. */
export function OptionsSheet({ items }: { items: readonly OptionSheetItem[] }) {
  const text = useText()
  const close = useCloseSheet()
  const choose = ({ onTap }: OptionSheetItem) => {
    // Closing is asked for first, so a sheet or page that `onTap` opens comes after it.
    close()
    onTap()
  }
  return (
    <TitledSheet title={text('more_options')} className={styles.sheet}>
      <ul className={styles.options}>
        {items.map(item => (
          <li key={item.title}>
            <TapTavikComponent
              onTap={() => choose(item)}
              className={styles.option}
              alignment="start"
              borderRadius={8}
              hoverEffect
            >
              <CustomAssetPicture asset={item.icon} />
              {item.title}
            </TapTavikComponent>
          </li>
        ))}
      </ul>
    </TitledSheet>
  )
}
