import { type RefObject, useEffect, useState } from 'react'

/** Whether a box has more in it than it shows, so that it scrolls. */
export function useIsLong(boxRef: RefObject<HTMLElement | null>): boolean {
  const [isLong, setLong] = useState(false)
  useEffect(() => {
    const box = boxRef.current
    const content = box?.firstElementChild
    if (!content) return
    // All of it fits into the box, or not.
    const observer = new IntersectionObserver(([seen]) => seen && setLong(seen.intersectionRatio < 1), {
      root: box,
      threshold: 1,
    })
    observer.observe(content)
    return () => observer.disconnect()
  }, [boxRef])
  return isLong
}
