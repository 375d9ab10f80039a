import type { IconName } from 'material_app/assets/icons.ts'
import { type TextKey, useText } from 'material_app/utils/texts.ts'
import { Pressable } from '../Buttons/Pressable.tsx'
import { ProgressIcon } from '../Progress/ProgressIcon.tsx'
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
  /** How far it has come, from 0 to 1, while it goes on. */
  progress?: number
  color?: string
}

/** An icon on the player's bars. */
export function SplashCircularIcon({ icon, label, size = 22, progress, color, ...props }: Props) {
  const text = useText()
  return (
    <Pressable
      onPress={props.onTap}
      semanticLabel={text(label)}
      name={props.name}
      isSelected={props.isSelected}
      enabled={!props.isDimmed}
      className={styles.icon}
      style={{ color }}
    >
      <ProgressIcon asset={icon} size={size} progress={progress} />
    </Pressable>
  )
}
