import type { CSSProperties, ReactNode } from 'react'
import { PostHogAnalyticsEventRepository } from '../../../repositories/PostHogAnalyticsEventRepository.ts'
import { Pressable } from './Pressable.tsx'
import styles from './TapTavikComponent.module.css'

interface Props {
  onTap?: () => void
  /** The address of the page that a tap opens. */
  href?: string
  extra?: unknown
  enabled?: boolean
  isLoading?: boolean
  loadingWidget?: ReactNode
  borderRadius?: number | string
  padding?: number | string
  /** The colour of the content and of every tint. */
  color?: string
  backgroundColor?: string
  alignment?: 'start' | 'center' | 'end'
  semanticLabel?: string
  /** Sent on every tap. */
  analyticsEvent?: string
  analyticsParameters?: Readonly<Record<string, string>>
  minimumSize?: { readonly width: number; readonly height: number }
  clip?: boolean
  hoverEffect?: boolean
  overlayEffect?: boolean
  isCurrent?: boolean
  isSelected?: boolean
  className?: string
  children: ReactNode
}

/** Whatever reacts to a tap is wrapped in this: a card, a row, an icon, a chip. */
export function TapTavikComponent(props: Props) {
  const {
    onTap,
    href,
    extra,
    enabled,
    isLoading = false,
    hoverEffect = false,
    overlayEffect = true,
    clip = true,
  } = props
  if (!onTap && href === undefined && !isLoading) return props.children
  const style = {
    '--tap-color': props.color,
    '--tap-background': props.backgroundColor,
    color: props.color,
    borderRadius: props.borderRadius,
    padding: props.padding,
    justifyContent: props.alignment,
    minWidth: props.minimumSize?.width,
    minHeight: props.minimumSize?.height,
    overflow: clip ? 'clip' : undefined,
  } as CSSProperties
  const press = () => {
    if (props.analyticsEvent) PostHogAnalyticsEventRepository.logEvent(props.analyticsEvent, props.analyticsParameters)
    onTap?.()
  }
  const effects = [
    styles.tap,
    props.backgroundColor && styles.filled,
    hoverEffect && styles.hoverEffect,
    overlayEffect && styles.overlayEffect,
    props.className,
  ]
  return (
    <Pressable
      onPress={onTap || props.analyticsEvent ? press : undefined}
      href={href}
      extra={extra}
      enabled={enabled}
      isLoading={isLoading}
      loadingWidget={props.loadingWidget}
      semanticLabel={props.semanticLabel}
      isCurrent={props.isCurrent}
      isSelected={props.isSelected}
      className={effects.filter(Boolean).join(' ')}
      style={style}
    >
      {props.children}
    </Pressable>
  )
}
