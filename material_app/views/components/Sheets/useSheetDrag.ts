import { type RefObject, useEffect, useEffectEvent } from 'react'
import { followTouch } from './followTouch.ts'
import { restOfSheet, sheetOffset } from './sheetDrag.ts'

export interface SheetDrag {
  readonly isEnabled: boolean
  /** The parts of its full height at which the sheet may also rest. */
  readonly snapSizes?: readonly number[]
  readonly close: () => void
}

/** No finger lies quite still, in pixels. */
const slop = 5
/** A finger that has rested before it leaves doesn't flick, in milliseconds. */
const flickTime = 100

/** Lets a finger pull the sheet down, unless it still scrolls something inside. */
export function useSheetDrag(sheetRef: RefObject<HTMLElement | null>, { isEnabled, snapSizes = [], close }: SheetDrag) {
  const release = useEffectEvent((offset: number, speed: number, height: number) => {
    const rests = [1, ...snapSizes].map(size => (1 - size) * height).toSorted((a, b) => a - b)
    const rest = restOfSheet({ offset, speed, height }, rests)
    if (rest === undefined) close()
    return rest
  })

  useEffect(() => {
    const sheet = sheetRef.current
    if (!sheet || !isEnabled) return
    let rest = 0
    let start: { x: number; y: number; isDragging: boolean } | undefined
    let last = { y: 0, time: 0, speed: 0 }

    const begin = (event: TouchEvent) => {
      const [touch] = event.touches
      if (!touch || event.touches.length > 1) return
      start = isScrolled(event.target, sheet) ? undefined : { x: touch.clientX, y: touch.clientY, isDragging: false }
      last = { y: touch.clientY, time: event.timeStamp, speed: 0 }
    }
    const move = (event: TouchEvent) => {
      const [touch] = event.touches
      if (!start || !touch) return
      const [sideways, dragged] = [touch.clientX - start.x, touch.clientY - start.y]
      if (!start.isDragging) {
        if (Math.hypot(sideways, dragged) < slop) return
        // Sideways it moves something inside, upwards it scrolls, unless the sheet itself can still rise.
        if (Math.abs(sideways) > Math.abs(dragged) || rest + dragged < 0) {
          start = undefined
          return
        }
        start.isDragging = true
        sheet.style.transition = ''
        sheet.style.setProperty('--hidden-part', '0px')
      }
      // Otherwise the browser would scroll the page behind, or take the touch away from us.
      if (event.cancelable) event.preventDefault()
      const time = Math.max(1, event.timeStamp - last.time)
      last = { y: touch.clientY, time: event.timeStamp, speed: (touch.clientY - last.y) / time }
      sheet.style.translate = `0 ${sheetOffset(rest + dragged)}px`
    }
    const end = (event: TouchEvent) => {
      if (!start?.isDragging) return
      const speed = event.timeStamp - last.time > flickTime ? 0 : last.speed
      const settled = release(rest + last.y - start.y, speed, sheet.offsetHeight)
      start = undefined
      if (settled === undefined) return
      rest = settled
      sheet.style.transition = 'translate 200ms ease-out'
      sheet.style.translate = `0 ${rest}px`
      // What lies below the screen's edge can't be read: the content ends above it.
      sheet.style.setProperty('--hidden-part', `${rest}px`)
    }

    return followTouch(sheet, { begin, move, end }, { passive: false })
  }, [sheetRef, isEnabled])
}

/** Whether something between the touched place and the sheet is scrolled down, and so takes the finger first. */
export function isScrolled(target: EventTarget | null, sheet: HTMLElement): boolean {
  for (let element = target as HTMLElement | null; element; element = element.parentElement) {
    if (element.scrollTop > 0) return true
    if (element === sheet) return false
  }
  return false
}
