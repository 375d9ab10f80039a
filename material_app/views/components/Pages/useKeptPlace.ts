import { type RefObject, useLayoutEffect, useRef } from 'react'

/** Puts a scroll box back to where it was when its page was hidden. */
export function useKeptPlace(boxRef: RefObject<HTMLElement | null>): void {
  const place = useRef(0)
  useLayoutEffect(() => {
    const box = boxRef.current
    if (!box) return
    if (place.current) box.scrollTop = place.current
    // Asked while the page hides, the browser would lay everything out once more.
    const keep = () => {
      place.current = box.scrollTop
    }
    box.addEventListener('scroll', keep, { passive: true })
    return () => box.removeEventListener('scroll', keep)
  }, [boxRef])
}
