import { type RefObject, useLayoutEffect, useRef } from 'react'

/** Puts a scroll box back to where it was when its page was hidden. */
export function useKeptPlace(boxRef: RefObject<HTMLElement | null>): void {
  const place = useRef(0)
  useLayoutEffect(() => {
    const box = boxRef.current
    if (!box) return
    // A fresh page stands at its beginning: the browser needn't lay it out to learn that.
    if (place.current) box.scrollTop = place.current
    return () => {
      place.current = box.scrollTop
    }
  }, [boxRef])
}
