import {
  type AnimationPlaybackControls,
  animate,
  type PanInfo,
  useMotionValue,
  useReducedMotion,
  type ValueAnimationTransition,
} from 'motion/react'
import { useEffect, useEffectEvent, useRef, useState } from 'react'

type Pace = Pick<ValueAnimationTransition<number>, 'duration' | 'ease'>

/** Turns pages that lie side by side. Finger and wheel are the browser's own; mouse, keys and buttons come from here. */
export function usePageController(count: number) {
  const area = useRef<HTMLDivElement>(null)
  const running = useRef<AnimationPlaybackControls>(undefined)
  const dragStart = useRef(0)
  const isCalm = useReducedMotion()
  /** 1.5 is halfway from the second page to the third. */
  const position = useMotionValue(0)
  const [currentPage, setCurrentPage] = useState(0)
  const within = (page: number) => Math.max(0, Math.min(count - 1, page))

  /** Snapping would pull each step of a movement back to the nearest page. */
  function takeOver(pages: HTMLDivElement): void {
    running.current?.stop()
    pages.dataset.moving = ''
  }

  function animateTo(page: number, { duration = 0.5, ease = 'linear' }: Pace = {}): void {
    const pages = area.current
    if (!pages) return
    takeOver(pages)
    running.current = animate(pages.scrollLeft, within(page) * pages.clientWidth, {
      duration: isCalm ? 0 : duration,
      ease,
      onUpdate: left => {
        pages.scrollLeft = left
      },
      onComplete: () => {
        delete pages.dataset.moving
      },
    })
  }

  const turnPage = useEffectEvent((event: KeyboardEvent) => {
    const direction = { ArrowLeft: -1, ArrowRight: 1 }[event.key]
    if (!direction || event.altKey || event.ctrlKey || event.metaKey || event.shiftKey) return
    event.preventDefault()
    animateTo(currentPage + direction)
  })
  useEffect(() => {
    const listen = (event: KeyboardEvent) => turnPage(event)
    addEventListener('keydown', listen)
    return () => removeEventListener('keydown', listen)
  }, [])

  function follow(): void {
    if (!area.current) return
    // Some browsers let the pages bounce beyond the last.
    const page = within(area.current.scrollLeft / area.current.clientWidth)
    const nearest = Math.round(page)
    // Widths are rounded, so a page at rest may lie a hair beside its number.
    position.set(Math.abs(page - nearest) < 0.005 ? nearest : page)
    setCurrentPage(within(nearest))
  }

  const byMouse = (drag: (pages: HTMLDivElement, info: PanInfo) => void) => (event: PointerEvent, info: PanInfo) => {
    if (event.pointerType === 'mouse' && area.current) drag(area.current, info)
  }
  const pagesProps = {
    ref: area,
    onScroll: follow,
    onPanStart: byMouse(pages => {
      takeOver(pages)
      dragStart.current = pages.scrollLeft
    }),
    onPan: byMouse((pages, { offset }) => {
      pages.scrollLeft = dragStart.current - offset.x
    }),
    onPanEnd: byMouse((_, { velocity }) => {
      const push = Math.abs(velocity.x) > 300 ? Math.sign(velocity.x) / 2 : 0
      animateTo(Math.round(position.get() - push), { duration: 0.3, ease: 'easeOut' })
    }),
  }
  return { position, currentPage, animateTo, pagesProps }
}

export type PageController = ReturnType<typeof usePageController>
