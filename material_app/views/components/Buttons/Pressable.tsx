import { type CSSProperties, type PointerEvent, type ReactNode, type RefObject, useEffect, useEffectEvent } from 'react'
import { Button, Link } from 'react-aria-components'
import { LoadingWidget } from '../Loading/LoadingWidget.tsx'
import styles from './Pressable.module.css'
import { useFocusHandover } from './useFocusHandover.ts'

export interface PressableProps {
  /** What a press does. */
  onPress?: () => void
  /** Where a press leads: a real link, with all that a browser offers for one. */
  href?: string
  /** Where a new tab finds what `onPress` opens. Without `href`: a plain press does `onPress` alone. */
  newTabHref?: string
  /** Plain data for the page that `href` opens. */
  extra?: unknown
  enabled?: boolean
  /** Hides the content, which keeps its place, and shows a spinner over it. */
  isLoading?: boolean
  loadingWidget?: ReactNode
  semanticLabel?: string
  /** The id of what it is about, where many buttons are called the same. */
  describedBy?: string
  /** What the button is, for those who look for it on the page. Its namesake in another layout takes over its focus. */
  name?: string
  /** The link of the page that is shown. */
  isCurrent?: boolean
  /** Set on a button that stays pressed: whether it is now. */
  isSelected?: boolean
  /** Set on a button that opens a menu: whether it is open now. */
  isExpanded?: boolean
  /** Set on a button that unfolds what follows it: whether that shows now. */
  isUnfolded?: boolean
  /** Whether a press with a finger or a mouse moves the focus here. */
  takesFocus?: boolean
  /** Does what another button does too: the keyboard stops only there. Hide it from screen readers. */
  isExtra?: boolean
  /** Acts as soon as it is touched. For what two thumbs press at once: only one of two fingers ever makes a click. */
  isKey?: boolean
  /** Hears that the finger, mouse or key of a press is let go. */
  onRelease?: () => void
  className?: string
  style?: CSSProperties
  children?: ReactNode
}

/**
 * For the library a press by key ends when the key is let go: by then the link has led to another page. A click comes
 * before that, and not at all where a row was only pulled along.
 */
function useLinkPress(link: RefObject<HTMLElement | null>, onPress: (() => void) | undefined, leads: boolean): void {
  const press = useEffectEvent((event: MouseEvent) => {
    if (!leads) {
      if (event.ctrlKey || event.metaKey || event.shiftKey || event.altKey) return
      event.preventDefault()
    }
    onPress?.()
  })
  const isLink = onPress !== undefined
  useEffect(() => {
    const element = isLink ? link.current : null
    const hear = (event: MouseEvent) => press(event)
    element?.addEventListener('click', hear)
    return () => element?.removeEventListener('click', hear)
  }, [link, isLink])
}

const stopPropagation = (event: PointerEvent) => event.stopPropagation()

/** What all buttons and tappable things have in common. Their looks follow its `data-` attributes. */
export function Pressable(props: PressableProps) {
  const { onPress, href, extra, enabled = true, isLoading = false } = props
  const { loadingWidget = <LoadingWidget radius={8} strokeWidth={2} /> } = props
  // Without the event, which would end up in the first optional parameter of what is called.
  const press = onPress && (() => onPress())
  const isDisabled = !enabled || (!onPress && !isLoading)
  const address = href ?? props.newTabHref
  const isLink = address !== undefined && enabled && !isLoading
  const focus = useFocusHandover<HTMLAnchorElement & HTMLButtonElement>(isLink ? 'a' : 'button')
  useLinkPress(focus.ref, isLink ? press : undefined, href !== undefined)
  const shared = {
    ...focus,
    className: `${styles.pressable} ${props.className ?? ''}`,
    style: props.style,
    'aria-label': props.semanticLabel,
    'aria-describedby': props.describedBy,
    'aria-current': props.isCurrent ? ('page' as const) : undefined,
    children: (
      <>
        <span className={styles.content} data-hidden={isLoading || undefined}>
          {props.children}
        </span>
        {isLoading && <span className={styles.spinner}>{loadingWidget}</span>}
      </>
    ),
  }
  if (isLink) {
    return <Link {...shared} href={address} routerOptions={{ extra }} />
  }
  return (
    <Button
      {...shared}
      name={props.name}
      onPress={props.isKey ? undefined : press}
      onPressStart={props.isKey ? press : undefined}
      onPressEnd={() => props.onRelease?.()}
      isDisabled={isDisabled}
      // A press that begins on a disabled button never ends for the library, which then misses the next one.
      onPointerDownCapture={isDisabled ? stopPropagation : undefined}
      isPending={isLoading}
      preventFocusOnPress={props.takesFocus === false || props.isExtra}
      excludeFromTabOrder={props.isExtra}
      aria-pressed={props.isSelected}
      aria-haspopup={props.isExpanded === undefined ? undefined : 'menu'}
      aria-expanded={props.isExpanded ?? props.isUnfolded}
    />
  )
}
