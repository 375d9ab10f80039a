import { type RefObject, useEffect, useEffectEvent } from 'react'
import { followTouch, isEnlarged, isTyping } from './followTouch.ts'
import type { SheetController } from './SheetController.ts'
import { restOfSheet, sheetOffset } from './sheetDrag.ts'
import { speedOf, type TrailPoint, trailTo } from './trail.ts'

export interface SheetDrag {
  readonly isEnabled: boolean
  /** How high it stands; a sheet that is as high as its content always stands at 1. */
  readonly controller: SheetController
  /** The sizes at which a finger may leave it. */
  readonly snapSizes?: readonly number[]
  readonly close: () => void
}

/** No finger lies quite still, in pixels. */
const slop = 5

const settling = 'height 200ms ease-out, translate 200ms ease-out'
const moving = 'height 1s cubic-bezier(0.4, 0, 0.2, 1), translate 200ms ease-out'

/** Lets a finger pull the sheet, unless it still scrolls something inside, and the controller move it. */
export function useSheetDrag(sheetRef: RefObject<HTMLElement | null>, drag: SheetDrag) {
  const { isEnabled, controller, snapSizes = [] } = drag
  const lowest = Math.min(1, ...snapSizes)
  const release = useEffectEvent((offset: number, speed: number, height: number) => {
    const rests = [1, ...snapSizes].map(size => (1 - size) * height).toSorted((a, b) => a - b)
    const rest = restOfSheet({ offset, speed, height }, rests)
    if (rest === undefined) drag.close()
    return rest
  })

  useEffect(() => {
    const sheet = sheetRef.current
    if (!sheet) return
    return controller.subscribe(() => {
      if (sheet.style.getPropertyValue('--size') === String(controller.size)) return
      sheet.style.transition = moving
      sheet.style.setProperty('--size', String(controller.size))
      // A finger may have been pulling it down.
      sheet.style.translate = '0'
    })
  }, [sheetRef, controller])

  useEffect(() => {
    const sheet = sheetRef.current
    if (!sheet || !isEnabled) return
    let start: { x: number; y: number; height: number; offset: number; isDragging: boolean } | undefined
    let trail: readonly TrailPoint[] = []
    const pointOf = ({ clientX: x, clientY: y }: Touch, { timeStamp: at }: TouchEvent) => ({ x, y, at })

    /** Pulled down, the sheet first gets lower, so that its content ends on the screen. At its lowest size it moves. */
    const hangAt = (offset: number, height: number) => {
      const shrunk = Math.max(0, Math.min(offset, (1 - lowest) * height))
      const size = 1 - shrunk / height
      sheet.style.setProperty('--size', String(size))
      sheet.style.translate = `0 ${sheetOffset(offset - shrunk)}px`
      controller.moveTo(size)
    }
    const begin = (event: TouchEvent) => {
      const [touch] = event.touches
      if (!touch || event.touches.length > 1 || isEnlarged()) {
        if (!start?.isDragging) start = undefined
        return
      }
      const height = sheet.offsetHeight / controller.size
      const offset = (1 - controller.size) * height
      start = isScrolled(event.target, sheet)
        ? undefined
        : { x: touch.clientX, y: touch.clientY, height, offset, isDragging: false }
      trail = [pointOf(touch, event)]
    }
    const move = (event: TouchEvent) => {
      const [touch] = event.touches
      if (!start || !touch) return
      const [sideways, dragged] = [touch.clientX - start.x, touch.clientY - start.y]
      if (!start.isDragging) {
        if (Math.hypot(sideways, dragged) < slop) return
        // Sideways it moves something inside, upwards it scrolls, unless the sheet itself can still rise.
        if (Math.abs(sideways) > Math.abs(dragged) || start.offset + dragged < 0) {
          start = undefined
          return
        }
        start.isDragging = true
        sheet.style.transition = 'none'
        // The browser cancels a press only for its own scrolling: this one would end on the button that moves along.
        sheet.dispatchEvent(new PointerEvent('pointercancel', { bubbles: true }))
      }
      // Otherwise the browser would scroll the page behind, or take the touch away from us.
      if (event.cancelable) event.preventDefault()
      trail = trailTo(pointOf(touch, event), trail)
      hangAt(start.offset + dragged, start.height)
    }
    const end = (event: TouchEvent) => {
      if (!start?.isDragging) return
      const { height, offset, y } = start
      start = undefined
      if (event.cancelable) event.preventDefault()
      const dragged = (trail.at(-1)?.y ?? y) - y
      const isLetGo = event.type === 'touchend'
      const rest = isLetGo ? release(offset + dragged, speedOf(trail, 'y', event.timeStamp), height) : offset
      if (rest === undefined) return
      sheet.style.transition = settling
      hangAt(rest, height)
    }

    return followTouch(sheet, { begin, move, end }, { passive: false })
  }, [sheetRef, controller, isEnabled, lowest])
}

/**
 * Whether something between the touched place and the sheet takes the finger first: what is scrolled down, a wheel also
 * at its first value, words that a finger selects, and text that is being typed.
 */
export function isScrolled(target: EventTarget | null, sheet: HTMLElement): boolean {
  for (let element = target as HTMLElement | null; element; element = element.parentElement) {
    const takesFinger = element.role === 'spinbutton' || getComputedStyle(element).touchAction === 'none'
    if (element.scrollTop > 0 || takesFinger || isTyping(element)) return true
    if (element === sheet) return false
  }
  return false
}
