import { heldStates } from 'material_app/router/heldStates.ts'
import { PageContext } from 'material_app/router/PageHost.tsx'
import { type RefObject, use, useEffect, useLayoutEffect, useRef } from 'react'
import { untilMoved } from './untilMoved.ts'

/** Puts a scroll area back to where it was when its page was hidden, or when the app was thrown out of the memory. */
export function useKeptPlace(areaRef: RefObject<HTMLElement | null>): void {
  const page = use(PageContext)
  /** Where it was left, as long as it is hidden. */
  const place = useRef<number>(undefined)
  useLayoutEffect(() => {
    const area = areaRef.current
    if (!area) return
    // A fresh page stands at its beginning: the browser needn't lay it out to learn that.
    if (place.current) area.scrollTop = place.current
    let seen = place.current ?? 0
    place.current = undefined
    const note = () => {
      seen = area.scrollTop
    }
    area.addEventListener('scroll', note, { passive: true })
    return () => {
      area.removeEventListener('scroll', note)
      const { scrollTop, clientHeight, scrollHeight } = area
      // The navigation below may have gone just before. The area is higher then, which moves whoever is near the end.
      const isAtEnd = scrollTop + clientHeight > scrollHeight - 2
      place.current = isAtEnd ? Math.max(scrollTop, seen) : scrollTop
    }
  }, [areaRef])
  useEffect(() => {
    const area = areaRef.current
    // Not for sheets, which are closed after a reload.
    if (!page || !area?.firstElementChild || area.closest('[role=dialog]')) return
    const hold = () => heldStates.hold(page, 'place', () => place.current ?? area.scrollTop)
    const before = heldStates.before(page, 'place')
    if (!before) return hold()
    // Tells the style sheets to draw all parts above: with guessed heights the place would be another one.
    area.dataset.returning = ''
    const settle = () => delete area.dataset.returning
    const end = untilMoved(
      area.firstElementChild,
      () => area.scrollTo({ top: Number(before), behavior: 'instant' }),
      () => {
        settle()
        // Not before: this may be a page that only waits for its data, and another one takes over from it.
        hold()
      },
    )
    return () => {
      end()
      settle()
    }
  }, [areaRef, page])
}
