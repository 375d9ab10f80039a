import { type RefObject, useEffect, useEffectEvent } from 'react'
import { closesSheet, sheetOffset } from './sheetDrag.ts'

/** Lets a finger pull the sheet down, unless it still scrolls something inside. */
export function useSheetDrag(sheetRef: RefObject<HTMLElement | null>, isEnabled: boolean, close: () => void): void {
  const leave = useEffectEvent(close)
  useEffect(() => {
    const sheet = sheetRef.current
    if (!sheet || !isEnabled) return
    let start: { y: number; canScroll: boolean } | undefined
    let last = { y: 0, time: 0, speed: 0 }

    const begin = (event: TouchEvent) => {
      const [touch] = event.touches
      if (!touch || event.touches.length > 1) return
      start = { y: touch.clientY, canScroll: isScrolled(event.target, sheet) }
      last = { y: touch.clientY, time: event.timeStamp, speed: 0 }
    }
    const move = (event: TouchEvent) => {
      const [touch] = event.touches
      if (!start || !touch || start.canScroll) return
      const dragged = touch.clientY - start.y
      if (dragged < 0 && !sheet.style.translate) {
        start = undefined
        return
      }
      // Otherwise the browser would scroll the page behind, or take the touch away from us.
      if (event.cancelable) event.preventDefault()
      const time = Math.max(1, event.timeStamp - last.time)
      last = { y: touch.clientY, time: event.timeStamp, speed: (touch.clientY - last.y) / time }
      sheet.style.translate = `0 ${sheetOffset(dragged)}px`
    }
    const end = () => {
      const offset = start ? last.y - start.y : 0
      start = undefined
      if (!sheet.style.translate) return
      if (closesSheet({ offset, speed: last.speed, height: sheet.offsetHeight })) return leave()
      sheet.style.transition = 'translate 200ms ease-out'
      sheet.style.translate = ''
      setTimeout(() => {
        sheet.style.transition = ''
      }, 200)
    }

    const events = { touchstart: begin, touchmove: move, touchend: end, touchcancel: end } as const
    for (const [name, listener] of Object.entries(events)) {
      sheet.addEventListener(name, listener as EventListener, { passive: false })
    }
    return () => {
      for (const [name, listener] of Object.entries(events)) sheet.removeEventListener(name, listener as EventListener)
    }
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
