import { type RefObject, useEffect } from 'react'

const scrollKeys = ['ArrowUp', 'ArrowDown', 'PageUp', 'PageDown', 'Home', 'End', ' ']

/** A fresh page has the focus on its heading, which may stand beside the box: the keys still scroll the content. */
export function useScrollKeys(boxRef: RefObject<HTMLElement | null>): void {
  useEffect(() => {
    const box = boxRef.current
    const page = box?.closest('main')
    if (!box || !page) return
    const handOver = (event: KeyboardEvent) => {
      const { target, key } = event
      if (!(target instanceof Element) || !target.matches('h1, main') || box.contains(target)) return
      if (!scrollKeys.includes(key)) return
      box.focus({ preventScroll: true, focusVisible: false })
      // Those who listen to the keys of the box hear it too.
      if (!box.dispatchEvent(new KeyboardEvent(event.type, event))) event.preventDefault()
    }
    page.addEventListener('keydown', handOver)
    return () => page.removeEventListener('keydown', handOver)
  }, [boxRef])
}
