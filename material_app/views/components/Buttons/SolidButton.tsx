/*
 * Turns a look, a size and optional colours into class names and custom properties for one
 * `Pressable`, with the label between its leading and trailing parts. The elevated and filled
 * buttons are thin wrappers that choose the look and the default width.
 */
import type { CSSProperties, ReactNode } from 'react'
import { ButtonContent, ButtonSpinner, constrainButtonWidth, type LabelProps } from './ButtonContent.tsx'
import styles from './buttons.module.css'
import { Pressable, type PressableProps } from './Pressable.tsx'

export interface SolidButtonProps
  extends LabelProps,
    Pick<PressableProps, 'href' | 'newTabHref' | 'extra' | 'enabled' | 'isLoading' | 'semanticLabel' | 'describedBy'> {
  onPressed?: () => void
  backgroundColor?: string
  foregroundColor?: string
  /**
   * Has no default here: when it is left out the button is as wide as its content, and Infinity
   * makes it fill its place.
   */
  width?: number
  /** In pixels, where that of its size doesn't do. */
  height?: number
  size?: 'small' | 'medium' | 'large' | 'tall'
}

interface Props extends SolidButtonProps {
  look: 'elevated' | 'filled'
  leading?: ReactNode
  trailing?: ReactNode
}

/** What elevated and filled buttons have in common. */
export function SolidButton({ look, leading, trailing, size = 'medium', ...props }: Props) {
  // With a background of 'red' and no foreground, the text colour becomes `var(--on-primary)`.
  // With neither, it stays unset and the stylesheet decides.
  const style = {
    ...constrainButtonWidth(props.width),
    '--height': props.height && `${props.height}px`,
    '--button-background': props.backgroundColor,
    // The ink of the hover look is made for its own background.
    '--button-color': props.foregroundColor ?? (props.backgroundColor && 'var(--on-primary)'),
  }
  // Parts that are absent leave a falsy entry, which is filtered out before the join.
  const classes = [
    styles.button,
    styles[look],
    styles[size],
    leading && styles.withLeading,
    trailing && styles.withTrailing,
  ]
  return (
    <Pressable
      {...props}
      onPress={props.onPressed}
      loadingWidget={<ButtonSpinner color={props.foregroundColor ?? 'var(--on-primary)'} />}
      className={classes.filter(Boolean).join(' ')}
      style={style as CSSProperties}
    >
      <ButtonContent label={props.label} labelWidget={props.labelWidget} leading={leading} trailing={trailing} />
    </Pressable>
  )
}
