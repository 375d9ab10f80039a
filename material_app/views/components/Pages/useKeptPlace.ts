import { type RefObject, useEffect, useLayoutEffect, useRef } from 'react'

/** Puts a scroll box and the keyboard's focus back to where they were when its page was hidden. */
export function useKeptPlace(boxRef: RefObject<HTMLElement | null>): void {
  const place = useRef(0)
  const focused = useRef<HTMLElement>(null)

  useLayoutEffect(() => {
    const box = boxRef.current
    if (!box) return
    box.scrollTop = place.current
    return () => {
      place.current = box.scrollTop
      const active = document.activeElement
      // Not a text field: it would call up the keyboard of a phone.
      focused.current =
        active instanceof HTMLElement && active.matches('a, button') && box.contains(active) ? active : null
    }
  }, [boxRef])

  // Without it arrow keys would scroll nothing on a fresh page, and screen readers would not notice it.
  useEffect(() => {
    const active = document.activeElement
    // The one that opened this page lies hidden with its own.
    if (active && active !== document.body && active.checkVisibility()) return
    const target = focused.current?.isConnected ? focused.current : boxRef.current
    target?.focus({ preventScroll: true })
  }, [boxRef])
}
