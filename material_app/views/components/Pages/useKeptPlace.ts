import { type RefObject, useLayoutEffect, useRef } from 'react'

/** Puts a scroll box back to where it was when its page was hidden. */
export function useKeptPlace(boxRef: RefObject<HTMLElement | null>): void {
  const place = useRef(0)
  useLayoutEffect(() => {
    const box = boxRef.current
    if (!box) return
    box.scrollTop = place.current
    return () => {
      place.current = box.scrollTop
    }
  }, [boxRef])
}
