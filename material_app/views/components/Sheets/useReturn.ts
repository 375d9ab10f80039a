import { type RefObject, useEffect, useLayoutEffect } from 'react'

/** React Aria hides nothing that has this attribute. */
const spared = 'data-react-aria-top-layer'

/**
 * For whatever lies over a page. When the page comes back, each frame hides all others anew, from the lowest on: it would
 * take the upper ones along for good. So all are spared at first, and each one only until its own turn is over.
 */
export function useReturn(frame: RefObject<HTMLElement | null>): void {
  useLayoutEffect(() => void frame.current?.setAttribute(spared, ''), [frame])
  useEffect(() => frame.current?.removeAttribute(spared), [frame])
}
