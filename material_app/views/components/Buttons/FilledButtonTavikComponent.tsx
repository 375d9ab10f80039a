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
  leading?: ReactNode
  trailing?: ReactNode
  enabled?: boolean
  isLoading?: boolean
  backgroundColor?: string
  foregroundColor?: string
  width?: number
  size?: ButtonSize
}

export function FilledButtonTavikComponent(props: Props) {
  const { onPressed, leading, trailing, size = 'medium' } = props
  const style = {
    ...constrainButtonWidth(props.width),
    '--button-background': props.backgroundColor,
    '--button-color': props.foregroundColor,
  }
  const classes = [
    styles.button,
    styles.filled,
    styles[size],
    leading && styles.withLeading,
    trailing && styles.withTrailing,
  ]
  return (
    <Pressable
      onPress={onPressed}
      href={props.href}
      enabled={props.enabled}
      isLoading={props.isLoading}
      loadingWidget={<ButtonSpinner color={props.foregroundColor ?? '#fff'} />}
      className={classes.filter(Boolean).join(' ')}
      style={style as CSSProperties}
    >
      <ButtonContent label={props.label} labelWidget={props.labelWidget} leading={leading} trailing={trailing} />
    </Pressable>
  )
}
