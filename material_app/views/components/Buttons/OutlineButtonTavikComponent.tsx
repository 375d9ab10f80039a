/*
 * Draws an outlined button that fills its place unless given a width, with its press, link and
 * loading states handled by `Pressable`.
 */
import type { ReactNode } from 'react'
import { ButtonContent, ButtonSpinner, constrainButtonWidth, type LabelProps } from './ButtonContent.tsx'
import styles from './buttons.module.css'
import { Pressable, type PressableProps } from './Pressable.tsx'

/**
 * The picked props reach `Pressable` through the spread and need no line of their own below.
 * `onPressed` has another name there, so it is handed over by hand.
 */
interface Props extends LabelProps, Pick<PressableProps, 'href' | 'extra' | 'enabled' | 'isLoading' | 'semanticLabel'> {
  onPressed?: () => void
  icon?: ReactNode
  /** By default it fills its place, up to 358. */
  width?: number
}

/** The second choice beside a filled or elevated button. */
export const OutlineButtonTavikComponent = ({ width = Number.POSITIVE_INFINITY, ...props }: Props) => (
  <Pressable
    {...props}
    onPress={props.onPressed}
    loadingWidget={<ButtonSpinner />}
    className={`${styles.button} ${styles.outline}`}
    style={constrainButtonWidth(width)}
  >
    <ButtonContent label={props.label} labelWidget={props.labelWidget} leading={props.icon} />
  </Pressable>
)
