import type { IconName } from 'material_app/assets/icons.ts'
import { useResponsiveValue } from 'material_app/utils/responsive.ts'
import { Pressable } from '../Buttons/Pressable.tsx'
import { LoadingWidget } from '../Loading/LoadingWidget.tsx'
import { Tooltip } from '../Menus/Tooltip.tsx'
import { ProgressIcon } from '../Progress/ProgressIcon.tsx'
import styles from './MediaActionButton.module.css'

interface Props {
  icon: IconName
  /** What a press does: its tooltip, and its name if it has no other. */
  label: string
  /** Set on a mark, which is called the same whether it is set or not. */
  semanticLabel?: string
  onTap: () => void
  isSelected?: boolean
  isLoading?: boolean
  /** How far it has come, from 0 to 1, while it goes on. */
  progress?: number
}

/** A round button in the head of a title or a box. */
export function MediaActionButton(props: Props) {
  const { icon, label, semanticLabel, onTap, isSelected, isLoading, progress } = props
  const size = useResponsiveValue({ mobile: 24, tablet: 32, desktop: 32 })
  return (
    <Tooltip message={label}>
      <Pressable
        onPress={onTap}
        isLoading={isLoading}
        loadingWidget={<LoadingWidget radius={10} strokeWidth={4} color="currentColor" />}
        semanticLabel={semanticLabel ?? label}
        isSelected={semanticLabel === undefined ? undefined : isSelected}
        className={`${styles.button} ${isSelected ? styles.selected : ''}`}
      >
        <ProgressIcon asset={icon} size={size} progress={progress} />
      </Pressable>
    </Tooltip>
  )
}
