import { type RefObject, useEffect, useEffectEvent } from 'react'
import { followTouch, isEnlarged } from './followTouch.ts'
import type { SheetController } from './SheetController.ts'
import { restOfSheet, sheetOffset } from './sheetDrag.ts'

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
/** A finger that has rested before it leaves doesn't flick, in milliseconds. */
const flickTime = 100

const settling = 'height 200ms ease-out, translate 200ms ease-out'
const moving = 'height 1s cubic-bezier(0.4, 0, 0.2, 1)'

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
    })
  }, [sheetRef, controller])

  useEffect(() => {
    const sheet = sheetRef.current
    if (!sheet || !isEnabled) return
    let start: { x: number; y: number; height: number; offset: number; isDragging: boolean } | undefined
    let last = { y: 0, time: 0, speed: 0 }

    /** Down to its lowest size the sheet gets lower, so that its content ends on the screen; then it leaves as it is. */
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
      last = { y: touch.clientY, time: event.timeStamp, speed: 0 }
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
      const time = Math.max(1, event.timeStamp - last.time)
      last = { y: touch.clientY, time: event.timeStamp, speed: (touch.clientY - last.y) / time }
      hangAt(start.offset + dragged, start.height)
    }
    const end = (event: TouchEvent) => {
      if (!start?.isDragging) return
      const { height, offset, y } = start
      start = undefined
      if (event.cancelable) event.preventDefault()
      const speed = event.timeStamp - last.time > flickTime ? 0 : last.speed
      const rest = release(offset + last.y - y, speed, height)
      if (rest === undefined) return
      sheet.style.transition = settling
      hangAt(rest, height)
    }

    return followTouch(sheet, { begin, move, end }, { passive: false })
  }, [sheetRef, controller, isEnabled, lowest])
}

/**
 * Whether something between the touched place and the sheet takes the finger first: what is scrolled down, a wheel also
 * at its first value, and words that a finger selects.
 */
export function isScrolled(target: EventTarget | null, sheet: HTMLElement): boolean {
  for (let element = target as HTMLElement | null; element; element = element.parentElement) {
    const takesFinger = element.role === 'spinbutton' || getComputedStyle(element).touchAction === 'none'
    if (element.scrollTop > 0 || takesFinger) return true
    if (element === sheet) return false
  }
  return false
}
