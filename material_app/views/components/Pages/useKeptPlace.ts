import { type RefObject, useLayoutEffect, useRef } from 'react'

/** Puts a scroll area back to where it was when its page was hidden. */
export function useKeptPlace(areaRef: RefObject<HTMLElement | null>): void {
  const place = useRef(0)
  useLayoutEffect(() => {
    const area = areaRef.current
    if (!area) return
    // A fresh page stands at its beginning: the browser needn't lay it out to learn that.
    if (place.current) area.scrollTop = place.current
    return () => {
      place.current = area.scrollTop
    }
  }, [areaRef])
}
