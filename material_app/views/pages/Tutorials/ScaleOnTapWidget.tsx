import { type CSSProperties, type ReactNode, useState } from 'react'
import { Pressable } from 'react-aria-components'
import styles from '../../components/Buttons/smallButtons.module.css'

interface Props {
  onTap: () => void
  pressedScale?: number
  /** In milliseconds. */
  duration?: number
  curve?: string
  semanticLabel?: string
  children: ReactNode
}

/** Gives way a little under the finger. */
export function ScaleOnTapWidget({ onTap, pressedScale = 0.95, duration = 100, curve = 'ease-out', ...props }: Props) {
  const [isPressed, setPressed] = useState(false)
  const style = { scale: isPressed ? pressedScale : 1, '--scale-time': `${duration}ms`, '--scale-curve': curve }
  return (
    <Pressable onPressChange={setPressed} onPress={() => onTap()}>
      {/* biome-ignore lint/a11y/useSemanticElements: the content may hold blocks, which a button may not */}
      <div
        role="button"
        tabIndex={0}
        aria-label={props.semanticLabel}
        className={styles.scaled}
        style={style as CSSProperties}
      >
        {props.children}
      </div>
    </Pressable>
  )
}
