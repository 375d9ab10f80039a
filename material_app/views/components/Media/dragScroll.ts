import { onScrollEnd } from '../Pages/onScrollEnd.ts'
import { prefersReducedMotion } from '../Transitions/prefersReducedMotion.ts'

/**
 * Lets a mouse pull the content of an area that scrolls sideways, as a finger does. It comes to rest at one of the
 * stops: by default the area's own children. Ends with the returned function.
 */
export function dragScroll(area: HTMLElement, stops: Iterable<Element> = area.children): () => void {
  const listening = new AbortController()
  let from: { readonly x: number; readonly left: number } | undefined
  let isPulled = false

  const begin = (event: PointerEvent) => {
    if (event.pointerType !== 'mouse' || event.button !== 0) return
    from = { x: event.clientX, left: area.scrollLeft }
    isPulled = false
  }
  const move = (event: PointerEvent) => {
    if (!from) return
    // A menu of the system may have swallowed the end.
    if (!event.buttons) return end()
    const way = event.clientX - from.x
    if (!isPulled && Math.abs(way) > 5) {
      isPulled = true
      area.style.scrollSnapType = 'none'
      // What lies under the mouse is not pressed any more.
      event.target?.dispatchEvent(new PointerEvent('pointercancel', { bubbles: true, pointerId: event.pointerId }))
    }
    if (isPulled) area.scrollLeft = from.left - way
  }
  const end = () => {
    if (from && isPulled) settle(area, stops)
    from = undefined
    // Its click comes right after it, or not at all.
    setTimeout(() => {
      isPulled = false
    })
  }
  const keepFromOpening = (event: MouseEvent) => {
    if (!isPulled) return
    isPulled = false
    event.preventDefault()
    event.stopPropagation()
  }
  const { signal } = listening
  area.addEventListener('pointerdown', begin, { signal })
  addEventListener('pointermove', move, { signal })
  addEventListener('pointerup', end, { signal })
  area.addEventListener('click', keepFromOpening, { signal, capture: true })
  // A link would be carried away to the desktop.
  area.addEventListener('dragstart', event => event.preventDefault(), { signal })
  return () => listening.abort()
}

/** Glides to the stop that lies nearest, where the browser's own snapping would jump. */
function settle(area: HTMLElement, stops: Iterable<Element>): void {
  const edge = (element: Element, padding = 0) => {
    const { left, right } = element.getBoundingClientRect()
    return getComputedStyle(area).direction === 'rtl' ? right - padding : left + padding
  }
  const start = edge(area, Number.parseFloat(getComputedStyle(area).scrollPaddingInlineStart) || 0)
  const ways = [...stops].map(child => edge(child) - start)
  const left = ways.reduce((nearest, way) => (Math.abs(way) < Math.abs(nearest) ? way : nearest), Number.MAX_VALUE)
  const stop = onScrollEnd(area, () => {
    stop()
    area.style.removeProperty('scroll-snap-type')
  })
  area.scrollBy({ left, behavior: prefersReducedMotion() ? 'instant' : 'smooth' })
}
