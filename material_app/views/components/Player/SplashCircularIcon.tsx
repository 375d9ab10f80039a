import type { IconName } from 'material_app/assets/icons.ts'
import { type TextKey, useText } from 'material_app/utils/texts.ts'
import { Pressable } from '../Buttons/Pressable.tsx'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import styles from './SplashCircularIcon.module.css'

interface Props {
  icon: IconName
  label: TextKey
  /** Of a button that has another place in each layout: see `Pressable`. */
  name?: string
  onTap: () => void
  size?: number
  /** A button that stays pressed: whether it is now. */
  isSelected?: boolean
  isDimmed?: boolean
}

/** An icon on the player's bars. */
export function SplashCircularIcon({ icon, label, name, onTap, size = 22, isSelected, isDimmed }: Props) {
  const text = useText()
  return (
    <Pressable
      onPress={onTap}
      semanticLabel={text(label)}
      name={name}
      isSelected={isSelected}
      enabled={!isDimmed}
      className={styles.icon}
    >
      <CustomAssetPicture asset={icon} size={size} />
    </Pressable>
  )
}
