import { type RefObject, useLayoutEffect, useRef } from 'react'
import { dragScroll } from './dragScroll.ts'

/** A row follows the mouse, and stands where it was left when its page comes back. */
export function useRowScroll(row: RefObject<HTMLElement | null>): void {
  const place = useRef(0)
  useLayoutEffect(() => {
    const box = row.current
    if (!box) return
    if (place.current) box.scrollTo({ left: place.current, behavior: 'instant' })
    const stop = dragScroll(box)
    return () => {
      place.current = box.scrollLeft
      stop()
    }
  }, [row])
}
