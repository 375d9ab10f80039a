/*
 * Shows a label with an optional icon as a button or link without a surface, or as plain text when
 * it has nothing to do. Both forms share the same content and width, so a text that gains an
 * action keeps its parts.
 */
import type { CSSProperties, ReactNode } from 'react'
import { ButtonContent, constrainButtonWidth, type LabelProps } from './ButtonContent.tsx'
import styles from './buttons.module.css'
import { Pressable, type PressableProps } from './Pressable.tsx'

interface Props extends LabelProps, Pick<PressableProps, 'isExpanded' | 'isLoading' | 'name'> {
  onPressed?: () => void
  href?: string
  icon?: ReactNode
  semanticLabel?: string
  color?: string
  /** The colour of the content under the mouse or a finger. */
  hoverColor?: string
  highlightColor?: string
  /**
   * On unless it is switched off; it merely adds a class.
   */
  showHighlight?: boolean
  padding?: CSSProperties['padding']
  minimumSize?: { readonly width: number; readonly height: number }
  width?: number
}

/** A button without a surface: header actions, links inside sheets. */
export function TextButtonTavikComponent(props: Props) {
  const { onPressed, href, label, labelWidget, icon, showHighlight = true } = props
  const content = <ButtonContent label={label} labelWidget={labelWidget} leading={icon} />
  const width = constrainButtonWidth(props.width)
  // `isLoading` plays no part in this choice: without an action or a link the text shows and no
  // spinner does. An `href` alone is enough for the pressable form.
  if (!onPressed && href === undefined) {
    return (
      <span className={styles.content} style={{ ...width, color: props.color }}>
        {content}
      </span>
    )
  }
  // The colours go in as custom properties, which the stylesheet can use for each state. The plain
  // text above has no such states and takes its colour directly.
  const style = {
    ...width,
    '--button-color': props.color,
    '--hover-color': props.hoverColor,
    '--highlight-color': props.highlightColor,
    padding: props.padding,
    minWidth: props.minimumSize?.width,
    minHeight: props.minimumSize?.height,
  }
  return (
    <Pressable
      onPress={onPressed}
      href={href}
      semanticLabel={props.semanticLabel}
      name={props.name}
      isExpanded={props.isExpanded}
      isLoading={props.isLoading}
      className={[styles.button, styles.text, showHighlight && styles.highlight].filter(Boolean).join(' ')}
      style={style as CSSProperties}
    >
      {content}
    </Pressable>
  )
}
