/*
 * Draws a wide, raised button by joining class names and custom properties and leaving all
 * behaviour to `Pressable`. An `href` alone is enough to make it work as a link; with neither that
 * nor `onPressed` it is disabled unless it loads.
 */
import type { CSSProperties, ReactNode } from 'react'
import {
  ButtonContent,
  type ButtonSize,
  ButtonSpinner,
  constrainButtonWidth,
  type LabelProps,
} from './ButtonContent.tsx'
import styles from './buttons.module.css'
import { Pressable } from './Pressable.tsx'

interface Props extends LabelProps {
  onPressed?: () => void
  href?: string
  icon?: ReactNode
  enabled?: boolean
  isLoading?: boolean
  semanticLabel?: string
  backgroundColor?: string
  foregroundColor?: string
  /** By default it fills its place, up to 358. */
  width?: number
  size?: ButtonSize
}

/** The main action of a screen. */
export function ElevatedButtonTavikCompoent(props: Props) {
  // A `width` of undefined gets the default as well, so this button can't be made as wide as its
  // content by leaving the width out.
  const { onPressed, width = Number.POSITIVE_INFINITY, size = 'medium', icon } = props
  const style = {
    ...constrainButtonWidth(width),
    '--button-background': props.backgroundColor,
    '--button-color': props.foregroundColor,
  }
  return (
    <Pressable
      onPress={onPressed}
      href={props.href}
      enabled={props.enabled}
      isLoading={props.isLoading}
      loadingWidget={<ButtonSpinner />}
      semanticLabel={props.semanticLabel}
      className={[styles.button, styles.elevated, styles[size], icon && styles.withIcon].filter(Boolean).join(' ')}
      style={style as CSSProperties}
    >
      <ButtonContent label={props.label} labelWidget={props.labelWidget} leading={icon} />
    </Pressable>
  )
}
