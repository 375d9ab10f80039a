import { useText } from 'material_app/utils/texts.ts'
import { Pressable } from '../Buttons/Pressable.tsx'
import type { Command } from '../Menus/CommandMenu.tsx'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import styles from './CoverCircle.module.css'

/** A command on the cover of a box or a category. */
export function CoverCircle({ icon, label, run }: Command) {
  const text = useText()
  return (
    <Pressable onPress={run} semanticLabel={text(label)} className={styles.circle}>
      <CustomAssetPicture asset={icon} size={20} />
    </Pressable>
  )
}
