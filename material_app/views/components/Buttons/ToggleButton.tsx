/*
 * Offers two controls that show an on or off state, a chip with a label and a lone icon, both
 * built on `TapTavikComponent`. Neither keeps the state itself: it comes in as `isSelected`, and a
 * tap only tells the caller, who has to pass the new value back.
 */
import type { IconName } from 'material_app/assets/icons.ts'
import { useText } from 'material_app/utils/texts.ts'
import type { CSSProperties, ReactNode } from 'react'
import { LoadingWidget } from '../Loading/LoadingWidget.tsx'
import { CustomAssetPicture } from '../Pictures/CustomAssetPicture.tsx'
import styles from './smallButtons.module.css'
import { TapTavikComponent } from './TapTavikComponent.tsx'

interface ToggleButtonProps {
  icon: ReactNode
  label?: string
  isSelected: boolean
  /**
   * Swaps the label and icon for a spinner. It isn't handed to the tap area, so taps still reach
   * `onTap`.
   */
  isLoading?: boolean
  selectedColor?: string
  /** Where the label alone doesn't say what is pressed. */
  semanticLabel?: string
  /** Gets the present state: the caller decides what comes next. */
  onTap: (isSelected: boolean) => void
}

/** A chip with two states, such as a like with its count. */
export function ToggleButton(props: ToggleButtonProps) {
  // The empty default keeps the label out of the chip, as an empty string is falsy below, and
  // still gives the translation a string to insert. `trim` then removes a space left at either end
  // of the name.
  const { icon, label = '', isSelected, isLoading, selectedColor = 'var(--primary)', onTap } = props
  const text = useText()
  return (
    <TapTavikComponent
      onTap={() => onTap(isSelected)}
      borderRadius={24}
      semanticLabel={props.semanticLabel ?? text('toggle_button', { label }).trim()}
      isSelected={isSelected}
    >
      <span
        className={styles.pill}
        data-selected={isSelected || undefined}
        style={{ '--pill-color': selectedColor } as CSSProperties}
      >
        {isLoading ? (
          <LoadingWidget radius={7} strokeWidth={2} usePrimaryColor />
        ) : (
          <>
            {label && <span>{label}</span>}
            {icon}
          </>
        )}
      </span>
    </TapTavikComponent>
  )
}

interface ToggleIconButtonProps {
  icon: IconName
  isSelected: boolean
  semanticLabel: string
  onTap: () => void
}

/**
 * `isSelected` goes to the tap area even when false, which marks this as a toggle for screen
 * readers. In the `data-` attribute false becomes undefined, because React would otherwise write
 * the text "false" and a selector for the bare attribute would match.
 */
export const ToggleIconButton = ({ icon, isSelected, semanticLabel, onTap }: ToggleIconButtonProps) => (
  <TapTavikComponent onTap={onTap} borderRadius={8} semanticLabel={semanticLabel} isSelected={isSelected}>
    <span className={styles.toggle} data-selected={isSelected || undefined}>
      <CustomAssetPicture asset={icon} />
    </span>
  </TapTavikComponent>
)
