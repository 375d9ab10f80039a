import { ChevronLeft, ChevronRight } from 'lucide-react'
import type { IconName } from 'material_app/assets/icons.ts'
import { useText } from 'material_app/utils/texts.ts'
import { Pressable, type PressableProps } from '../../components/Buttons/Pressable.tsx'
import { Tooltip } from '../../components/Menus/Tooltip.tsx'
import { CustomAssetPicture } from '../../components/Pictures/CustomAssetPicture.tsx'
import styles from './StoryButtons.module.css'

/** One that is clicked must not hold the stories, as one does that is reached by keyboard. */
const StoryPressable = (props: PressableProps) => <Pressable {...props} takesFocus={false} />

interface ControlProps {
  icon: IconName
  label: string
  onPress: () => void
}

export const StoryControlButton = ({ icon, label, onPress }: ControlProps) => (
  <Tooltip message={label}>
    <StoryPressable onPress={onPress} semanticLabel={label} className={styles.control}>
      <CustomAssetPicture asset={icon} size={18} />
    </StoryPressable>
  </Tooltip>
)

export function CloseButton({ isLight = false, onPress }: { isLight?: boolean; onPress: () => void }) {
  const text = useText()
  return (
    <Tooltip message={text('close')}>
      <StoryPressable
        onPress={onPress}
        semanticLabel={text('close')}
        className={`${styles.control} ${isLight ? styles.light : ''}`}
      >
        <CustomAssetPicture asset="ic_clear" size={18} />
      </StoryPressable>
    </Tooltip>
  )
}

interface ArrowProps {
  side: -1 | 1
  /** Of the stories there. Without it there are none on this side. */
  name: string | undefined
  onPress: () => void
}

/** Beside the story. The whole strip takes the mouse; left is back in every language. */
export function ViewerArrowButton({ side, name, onPress }: ArrowProps) {
  const text = useText()
  const Icon = side === 1 ? ChevronRight : ChevronLeft
  return (
    <StoryPressable
      onPress={onPress}
      enabled={name !== undefined}
      semanticLabel={`${text(side === 1 ? 'next' : 'previous')}: ${name ?? ''}`}
      className={`${styles.strip} ${side === 1 ? styles.next : styles.previous}`}
    >
      <span className={styles.arrow}>
        <Icon aria-hidden size={24} strokeWidth={1.75} />
      </span>
    </StoryPressable>
  )
}
