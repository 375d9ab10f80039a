import { ChevronLeft, ChevronRight } from 'lucide-react'
import type { IconName } from 'material_app/assets/icons.ts'
import { useText } from 'material_app/utils/texts.ts'
import { Pressable } from '../../components/Buttons/Pressable.tsx'
import { Tooltip } from '../../components/Menus/Tooltip.tsx'
import { CustomAssetPicture } from '../../components/Pictures/CustomAssetPicture.tsx'
import styles from './StoryButtons.module.css'

interface ControlProps {
  icon: IconName
  label: string
  onPress: () => void
}

export const StoryControlButton = ({ icon, label, onPress }: ControlProps) => (
  <Tooltip message={label}>
    <Pressable onPress={onPress} semanticLabel={label} className={styles.control}>
      <CustomAssetPicture asset={icon} size={18} />
    </Pressable>
  </Tooltip>
)

export function CloseButton({ isLight = false, onPress }: { isLight?: boolean; onPress: () => void }) {
  const text = useText()
  return (
    <Tooltip message={text('close')}>
      <Pressable
        onPress={onPress}
        semanticLabel={text('close')}
        className={`${styles.control} ${isLight ? styles.light : ''}`}
      >
        <CustomAssetPicture asset="ic_clear" size={18} />
      </Pressable>
    </Tooltip>
  )
}

interface ArrowProps {
  side: -1 | 1
  /** Of the stories there. Without it there are none on this side. */
  title: string | undefined
  onPress: () => void
}

/** Beside the story. The whole strip takes the mouse; left is back in every language. */
export function ViewerArrowButton({ side, title, onPress }: ArrowProps) {
  const text = useText()
  const Icon = side === 1 ? ChevronRight : ChevronLeft
  return (
    <Pressable
      onPress={onPress}
      enabled={title !== undefined}
      semanticLabel={`${text(side === 1 ? 'next' : 'previous')}: ${title ?? ''}`}
      className={`${styles.strip} ${side === 1 ? styles.next : styles.previous}`}
    >
      <span className={styles.arrow}>
        <Icon aria-hidden size={24} strokeWidth={1.75} />
      </span>
    </Pressable>
  )
}
