import { type ReactNode, useEffect, useRef } from 'react'
import { onScrollEnd } from './onScrollEnd.ts'
import styles from './PinnedBar.module.css'
import { type PinnedPlace, placeAfterStep, placeAtRest, shownPlace } from './pinnedPlace.ts'
import { useScrollBox } from './ScrollBox.tsx'

interface Props {
  height: number
  /** How far from the upper edge it stays: below the header, for example. */
  offset?: number
  /** How far it gives way when the reader scrolls on. It comes back when they scroll back. */
  travel?: number
  children: ReactNode
}

export const headerHeight = 56

/**
 * A bar in the content that stays on the screen. The browser itself moves it with the finger, between the two places
 * that the style sets; we only say where in the content it lies after each scroll step.
 */
export function PinnedBar({ height, offset = 0, travel = headerHeight, children }: Props) {
  const home = useRef<HTMLDivElement>(null)
  const spacer = useRef<HTMLDivElement>(null)
  const bar = useRef<HTMLDivElement>(null)
  const place = useRef(0)
  const scrollBox = useScrollBox()

  useEffect(() => {
    const box = scrollBox.current
    if (!box) return
    const reach = { offset, travel }
    const look = () => ({
      // Beyond the end the content only springs back: that is no scrolling.
      scrolled: Math.min(box.scrollTop, box.scrollHeight - box.clientHeight),
      height: box.scrollHeight,
      home: box.scrollTop + top(home.current) - top(box),
    })
    let now: PinnedPlace = { ...look(), place: place.current, isForward: true }
    const show = (next: PinnedPlace) => {
      now = next
      // Most of the time the browser keeps the bar there anyway, at one end of its way.
      if (shownPlace(place.current, next, reach) === next.place) return
      place.current = next.place
      if (spacer.current) spacer.current.style.height = `${next.place}px`
    }
    const follow = () => show(placeAfterStep(now, look(), reach))
    const rest = () => {
      follow()
      const from = now.place
      show(placeAtRest(now, reach))
      const isStill = from === now.place || matchMedia('(prefers-reduced-motion: reduce)').matches
      if (!isStill) bar.current?.animate({ translate: [`0 ${from - now.place}px`, '0 0'] }, 200)
    }
    follow()
    box.addEventListener('scroll', follow, { passive: true })
    const stopWaiting = onScrollEnd(box, rest)
    return () => {
      box.removeEventListener('scroll', follow)
      stopWaiting()
    }
  }, [scrollBox, offset, travel])

  const edges = { top: offset - travel, bottom: `calc(100% - ${offset + height}px)`, height }
  return (
    <div ref={home} className={styles.home} style={{ height }}>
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
