import { type RefObject, useEffect } from 'react'

const scrollKeys = ['ArrowUp', 'ArrowDown', 'PageUp', 'PageDown', 'Home', 'End', ' ']

/** A page or sheet may have the focus itself, or in its header, beside the area: the keys still scroll the content. */
export function useScrollKeys(areaRef: RefObject<HTMLElement | null>): void {
  useEffect(() => {
    const area = areaRef.current
    const page = area?.closest<HTMLElement>('main, [role=dialog]')
    if (!area || !page) return
    const handOver = (event: KeyboardEvent) => {
      const { target, key } = event
      if (!(target instanceof Element) || area.contains(target)) return
      // The buttons and tabs of the header need the other keys themselves.
      const isFree =
        target === page || target.matches('h1') || (target.matches('header :not(input)') && /^Page(Up|Down)$/.test(key))
      if (!isFree || !scrollKeys.includes(key)) return
      area.focus({ preventScroll: true, focusVisible: false })
      // Those who listen to the keys of the area hear it too.
      if (!area.dispatchEvent(new KeyboardEvent(event.type, event))) event.preventDefault()
    }
    // After a click browsers draw the focus as soon as one of the keys is pressed: only Tab asks for that.
    const mark = () => area.toggleAttribute('data-reached', area.matches(':focus-visible'))
    page.addEventListener('keydown', handOver)
    area.addEventListener('focus', mark)
    return () => {
      page.removeEventListener('keydown', handOver)
      area.removeEventListener('focus', mark)
    }
  }, [areaRef])
}
