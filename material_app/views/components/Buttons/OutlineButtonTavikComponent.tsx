import type { ReactNode } from 'react'
import { ButtonContent, ButtonSpinner, constrainButtonWidth, type LabelProps } from './ButtonContent.tsx'
import styles from './buttons.module.css'
import { Pressable } from './Pressable.tsx'

interface Props extends LabelProps {
  onPressed?: () => void
  href?: string
  icon?: ReactNode
  isLoading?: boolean
  semanticLabel?: string
  /** By default it fills its place, up to 358. */
  width?: number
}

/** The second choice beside a filled or elevated button. */
export const OutlineButtonTavikComponent = ({ width = Number.POSITIVE_INFINITY, ...props }: Props) => (
  <Pressable
    onPress={props.onPressed}
    href={props.href}
    isLoading={props.isLoading}
    loadingWidget={<ButtonSpinner />}
    semanticLabel={props.semanticLabel}
    className={`${styles.button} ${styles.outline}`}
    style={constrainButtonWidth(width)}
  >
    <ButtonContent label={props.label} labelWidget={props.labelWidget} leading={props.icon} />
  </Pressable>
)
