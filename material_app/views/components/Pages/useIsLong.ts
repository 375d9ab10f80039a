import { type RefObject, useEffect, useState } from 'react'

/** Whether an area has more in it than it shows, so that it scrolls. */
export function useIsLong(areaRef: RefObject<HTMLElement | null>): boolean {
  const [isLong, setLong] = useState(false)
  useEffect(() => {
    const area = areaRef.current
    const content = area?.firstElementChild
    if (!content) return
    // All of it fits into the area, or not.
    const observer = new IntersectionObserver(([seen]) => seen && setLong(seen.intersectionRatio < 1), {
      root: area,
      threshold: 1,
    })
    observer.observe(content)
    return () => observer.disconnect()
  }, [areaRef])
  return isLong
}
