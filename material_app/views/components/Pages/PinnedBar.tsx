import { type CSSProperties, createContext, type ReactNode, use, useEffect, useLayoutEffect, useRef } from 'react'
import { prefersReducedMotion } from '../Transitions/prefersReducedMotion.ts'
import { onScrollEnd } from './onScrollEnd.ts'
import styles from './PinnedBar.module.css'
import { type PinnedPlace, placeAfterStep, placeAtRest, type Reach, shownPlace } from './pinnedPlace.ts'
import { useScrollArea } from './ScrollArea.tsx'

interface Props {
  /** In pixels; without it that of the content. */
  height?: number
  /** Without it the bar stays below the page's header. */
  reach?: Reach
  children: ReactNode
}

export const headerHeight = 56

/** Where the bars below a page's header stay. Not every header lies in the scroll area, or leaves it. */
export const BelowHeaderContext = createContext<Reach>({ offset: headerHeight, travel: headerHeight })

/**
 * A bar in the content that stays on the screen. The browser itself moves it with the finger, between the two places
 * that the style sets; we only say where in the content it lies after each scroll step.
 */
export function PinnedBar({ height, reach, children }: Props) {
  const belowHeader = use(BelowHeaderContext)
  const { offset, travel } = reach ?? belowHeader
  const home = useRef<HTMLDivElement>(null)
  const spacer = useRef<HTMLDivElement>(null)
  const bar = useRef<HTMLDivElement>(null)
  const place = useRef(0)
  const scrollArea = useScrollArea()

  useEffect(() => {
    const area = scrollArea.current
    if (!area) return
    const reach = { offset, travel }
    const look = () => ({
      // Beyond the end the content only springs back: that is no scrolling.
      scrolled: Math.min(area.scrollTop, area.scrollHeight - area.clientHeight),
      height: area.scrollHeight,
      home: area.scrollTop + top(home.current) - top(area),
    })
    let now: PinnedPlace = { ...look(), place: place.current, isForward: true }
    const show = (next: PinnedPlace) => {
      now = next
      // Mostly there is nothing to do: the browser itself holds the bar at one end of its way.
      if (shownPlace(place.current, next, reach) === next.place) return
      place.current = next.place
      if (spacer.current) spacer.current.style.height = `${next.place}px`
    }
    const follow = () => show(placeAfterStep(now, look(), reach))
    const rest = () => {
      follow()
      const from = now.place
      show(placeAtRest(now, reach))
      const isStill = from === now.place || prefersReducedMotion()
      if (!isStill) bar.current?.animate({ translate: [`0 ${from - now.place}px`, '0 0'] }, 200)
    }
    follow()
    area.addEventListener('scroll', follow, { passive: true })
    const stopWaiting = onScrollEnd(area, rest)
    return () => {
      area.removeEventListener('scroll', follow)
      stopWaiting()
    }
  }, [scrollArea, offset, travel])

  useLayoutEffect(() => {
    const { current } = bar
    if (!current) return
    // Not as a state, which would come a frame too late.
    const observer = new ResizeObserver(() => {
      const height = current.offsetHeight
      home.current?.style.setProperty('--height', `${height}px`)
      // What the keyboard reaches must not lie under the bar, nor the edge of a field above the line that is typed in it.
      // Of several bars the lowest sets the room.
      scrollArea.current?.style.setProperty('scroll-padding-top', `${offset + height + 24}px`)
    })
    observer.observe(current)
    return () => {
      observer.disconnect()
      scrollArea.current?.style.removeProperty('scroll-padding-top')
    }
  }, [scrollArea, offset])

  const edges = { top: offset - travel, bottom: `calc(100% - ${offset}px - var(--height))`, height }
  return (
    <div ref={home} className={styles.home} style={{ '--height': height && `${height}px` } as CSSProperties}>
      <div className={styles.track}>
        <div ref={spacer} />
        <div ref={bar} className={styles.bar} style={edges}>
          {children}
        </div>
      </div>
    </div>
  )
}

const top = (element: HTMLElement | null) => element?.getBoundingClientRect().top ?? 0
