/*
 * Gives any content a tap area with its own colours, corners and tints, and logs an analytics
 * event before the action runs. Styling and logging are done here; disabling, loading, links and
 * focus are left to `Pressable`, which receives the remaining props unchanged.
 */
import type { AnalyticsEvent } from 'material_app/repositories/AnalyticsEvents.ts'
import { PostHogAnalyticsEventRepository } from 'material_app/repositories/PostHogAnalyticsEventRepository.ts'
import type { CSSProperties } from 'react'
import { Pressable, type PressableProps } from './Pressable.tsx'
import styles from './TapTavikComponent.module.css'

interface Props extends Omit<PressableProps, 'onPress' | 'style'> {
  onTap?: () => void
  borderRadius?: number | string
  padding?: number | string
  /** The colour of the content and of every tint. */
  color?: string
  backgroundColor?: string
  alignment?: 'start' | 'center' | 'end'
  /** Sent on every tap. */
  analyticsEvent?: AnalyticsEvent
  minimumSize?: { readonly width: number; readonly height: number }
  clip?: boolean
  hoverEffect?: boolean
  overlayEffect?: boolean
}

/** Whatever reacts to a tap is wrapped in this: a card, a row, an icon, a chip. */
export function TapTavikComponent(props: Props) {
  const { onTap, analyticsEvent, clip = true, overlayEffect = true } = props
  // Without anything to do the children come back bare, so padding, colours and class names are
  // lost too. A tap area that is merely off keeps its `onTap` and sets `enabled` to false.
  if (!onTap && props.href === undefined && !props.isLoading) return props.children
  const style = {
    '--tap-color': props.color,
    '--tap-background': props.backgroundColor,
    borderRadius: props.borderRadius,
    padding: props.padding,
    justifyContent: props.alignment,
    minWidth: props.minimumSize?.width,
    minHeight: props.minimumSize?.height,
    overflow: clip ? 'clip' : undefined,
  } as CSSProperties
  // The event goes first, since `onTap` may leave the page.
  const press = () => {
    if (analyticsEvent) PostHogAnalyticsEventRepository.logEvent(...analyticsEvent)
    onTap?.()
  }
  const classes = [
    styles.tap,
    props.backgroundColor && styles.filled,
    props.hoverEffect && styles.hoverEffect,
    overlayEffect && styles.overlayEffect,
    props.className,
  ]
  // The spread stands first so that the composed class names replace the caller's `className`,
  // which they already contain. A link with an event but no `onTap` still gets a press handler,
  // for the logging.
  return (
    <Pressable
      {...props}
      onPress={onTap || analyticsEvent ? press : undefined}
      className={classes.filter(Boolean).join(' ')}
      style={style}
    />
  )
}
