import { type RefObject, useEffect, useEffectEvent } from 'react'
import { followTouch, isEnlarged, isTyping } from '../Sheets/followTouch.ts'

/** How far a finger moves before it is clear where to, and how far it must have moved in the end; in pixels. */
const [slop, leastWay] = [10, 60]

const settling = 'translate 200ms ease-out'

/** A finger that draws the content aside, which comes along. Hears by how many places, in the reading direction. */
export function useSwipe(areaRef: RefObject<HTMLElement | null>, onSwipe: ((step: 1 | -1) => void) | undefined): void {
  const isOn = onSwipe !== undefined
  const swipe = useEffectEvent((step: 1 | -1) => onSwipe?.(step))
  useEffect(() => {
    const area = areaRef.current
    if (!area || !isOn) return
    let start: Touch | undefined
    let way = 0
    const moveTo = (next: number) => {
      way = next
      area.style.translate = way ? `${way}px` : ''
      area.style.transition = way ? '' : settling
    }
    const begin = ({ touches, target }: TouchEvent) => {
      if (way) return
      const isSwipe = touches.length === 1 && !isTyping(target) && !isEnlarged() && !scrollsSideways(target, area)
      start = isSwipe ? touches[0] : undefined
    }
    const move = ({ touches: [touch], target }: TouchEvent) => {
      if (!start || !touch) return
      const [across, down] = [touch.clientX - start.clientX, touch.clientY - start.clientY]
      if (!way) {
        if (Math.hypot(across, down) < slop) return
        if (Math.abs(across) <= Math.abs(down)) {
          start = undefined
          return
        }
        // What lies under the finger is not pressed any more.
        target?.dispatchEvent(new PointerEvent('pointercancel', { bubbles: true }))
      }
      moveTo(across)
    }
    const end = ({ type }: TouchEvent) => {
      const gone = start ? way : 0
      start = undefined
      moveTo(0)
      if (type !== 'touchend' || Math.abs(gone) < leastWay) return
      swipe(gone > 0 === (getComputedStyle(area).direction === 'rtl') ? 1 : -1)
    }
    const stop = followTouch(area, { begin, move, end }, { passive: true })
    // Whoever has enlarged the page moves about in it.
    const loosen = () => {
      area.style.touchAction = isEnlarged() ? 'auto' : ''
    }
    // The page before this one may have been enlarged.
    loosen()
    visualViewport?.addEventListener('resize', loosen)
    return () => {
      stop()
      visualViewport?.removeEventListener('resize', loosen)
    }
  }, [areaRef, isOn])
}

/** Such as a row of cards, which takes the finger itself. */
function scrollsSideways(target: EventTarget | null, area: HTMLElement): boolean {
  for (let element = target as HTMLElement | null; element && element !== area; element = element.parentElement) {
    if (element.scrollWidth > element.clientWidth && /auto|scroll/.test(getComputedStyle(element).overflowX))
      return true
  }
  return false
}
