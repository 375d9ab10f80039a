import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { followTouch } from '../Sheets/followTouch.ts'
import { prefersReducedMotion } from '../Transitions/prefersReducedMotion.ts'
import { onSeen } from './onSeen.ts'
import { slideOffset } from './slideOffset.ts'
import { useEmbla } from './useEmbla.ts'

interface Options {
  readonly isRing: boolean
  readonly direction: 'ltr' | 'rtl'
  /** The part of the width that one slide takes. */
  readonly share: number
  /** Slides are as wide as they like, and fill the frame from its edges. */
  readonly isRow?: boolean
  /** Seconds until it moves on by itself. */
  readonly movesOnAfter?: number
  /** Whether slides are told how far they are from the middle, in `--offset`. */
  readonly hasEffect: boolean
  readonly onChange?: (slide: number) => void
  /** Hears how far it has moved, in slides. */
  readonly onMove?: (position: number) => void
}

/** No finger lies quite still, in pixels. */
const slop = 10

/** What moves the slides of a `Pager`, and the slide in the middle. */
export function usePager({ isRing, direction, share, isRow, movesOnAfter, hasEffect, onChange, onMove }: Options) {
  const { frame, embla } = useEmbla({ isRing, direction, isRow, isShifted: isRing || (share < 1 && !isRow) })
  const [current, setCurrent] = useState(0)
  const [isHeld, setHeld] = useState(false)
  const changed = useEffectEvent((slide: number) => {
    setCurrent(slide)
    if (slide !== current) onChange?.(slide)
  })

  useEffect(() => {
    const area = embla?.rootNode()
    if (!area) return
    let start: Touch | undefined
    const begin = ({ touches }: TouchEvent) => {
      start = touches.length === 1 ? touches[0] : undefined
      setHeld(true)
    }
    const move = ({ touches: [touch], target }: TouchEvent) => {
      if (!start || !touch || Math.abs(touch.clientX - start.clientX) < slop) return
      start = undefined
      // What lies under the finger is not pressed any more.
      target?.dispatchEvent(new PointerEvent('pointercancel', { bubbles: true }))
    }
    const letGo = () => setHeld(false)
    const stop = followTouch(area, { begin, move, end: letGo }, { passive: true })
    return () => {
      stop()
      // Nobody hears the finger leave once the page is gone.
      letGo()
    }
  }, [embla])

  const kept = useRef(0)
  useEffect(() => {
    if (!embla) return
    // A page that was hidden comes back with new slides.
    embla.scrollTo(kept.current, true)
    const select = () => {
      kept.current = embla.selectedScrollSnap()
      changed(kept.current)
    }
    select()
    embla.on('select', select).on('reInit', select)
    return () => void embla.off('select', select).off('reInit', select)
  }, [embla])

  const moved = useEffectEvent((position: number) => onMove?.(position))
  useEffect(() => {
    if (!embla) return
    const farthestSeen = isRow ? Number.POSITIVE_INFINITY : (1 / share + 1) / 2
    const side = direction === 'rtl' ? -1 : 1
    const place = () => {
      const slides = embla.slideNodes()
      // A ring also leads from its last slide to the first.
      const position = embla.scrollProgress() * (slides.length - (isRing ? 0 : 1))
      moved(position)
      for (const [index, slide] of slides.entries()) {
        const offset = slideOffset(index, slides.length, position, isRing)
        // With leeway: a carousel stops a little short of its place. While an arrow key is held, the focus is ahead.
        const isSeen = Math.abs(offset) <= farthestSeen + 0.01 || slide.contains(document.activeElement)
        // The browser would draw the others too, again and again while the page scrolls.
        slide.style.visibility = isSeen ? '' : 'hidden'
        const item = slide.firstElementChild as HTMLElement
        if (hasEffect && isSeen) item.style.setProperty('--offset', (side * offset).toFixed(3))
      }
    }
    place()
    embla.on('scroll', place).on('reInit', place)
    return () => void embla.off('scroll', place).off('reInit', place)
  }, [embla, hasEffect, direction, isRing, isRow, share])

  /** Goes so many slides on. From the last one it leads back to the first. */
  const step = (by: 1 | -1) => {
    if (!embla) return
    const isCalm = prefersReducedMotion()
    if (by < 0) embla.scrollPrev(isCalm)
    else if (embla.canScrollNext()) embla.scrollNext(isCalm)
    else embla.scrollTo(0, isCalm)
  }

  /** By keyboard. What has the focus in a slide would stay behind in it, where nobody sees it. */
  const stepFrom = (target: EventTarget, by: 1 | -1) => {
    step(by)
    const slides = embla?.slideNodes() ?? []
    if (!embla || !slides.some(slide => slide.contains(target as Node))) return
    const slide = slides[embla.selectedScrollSnap()]
    // The next slide may still be too far away to show, and what is hidden takes no focus.
    slide?.style.removeProperty('visibility')
    slide?.querySelector<HTMLElement>('a[href], button:not([tabindex="-1"])')?.focus({ preventScroll: true })
  }
  const moveOn = useEffectEvent(() => step(1))

  // Begins anew with each slide, and when a finger lets go: nothing moves on right after a swipe.
  // biome-ignore lint/correctness/useExhaustiveDependencies: see above
  useEffect(() => {
    // With its arrows and dots.
    const box = embla?.rootNode().closest('section')
    if (!box || !movesOnAfter || isHeld || prefersReducedMotion()) return
    let isOnScreen = false
    const stopLooking = onSeen(box, ({ isIntersecting }) => {
      isOnScreen = isIntersecting
    })
    const isRead = () =>
      box.querySelector(':focus-visible') || (matchMedia('(hover: hover)').matches && box.matches(':hover'))
    const timer = setInterval(() => isOnScreen && !document.hidden && !isRead() && moveOn(), movesOnAfter * 1000)
    return () => {
      stopLooking()
      clearInterval(timer)
    }
  }, [embla, movesOnAfter, current, isHeld])

  return {
    frame,
    current,
    step,
    stepFrom,
    showSlide: (slide: number) => embla?.scrollTo(slide, prefersReducedMotion()),
  }
}
