import { type RefObject, useEffect, useLayoutEffect, useRef } from 'react'
import { canTakeFocus, neighboursOf } from '../views/components/Buttons/useFocusHandover.ts'

type Ref = RefObject<HTMLElement | null>

/** What appears or drops into place takes no longer than this, in milliseconds. */
const longestEntrance = 1000

/**
 * The browser plays the animations of a hidden page again as soon as it shows. Its entrances have been seen: they are
 * over before anything is painted.
 */
export function useSeenEntrances(element: Ref): void {
  const hasShown = useRef(false)
  useLayoutEffect(() => {
    for (const animation of (hasShown.current && element.current?.getAnimations({ subtree: true })) || []) {
      const { endTime = 0 } = animation.effect?.getComputedTiming() ?? {}
      if (Number(endTime) <= longestEntrance) animation.finish()
    }
    hasShown.current = true
  }, [element])
}

/**
 * Gives the focus back to where it was when the page was left, or else to its heading: the keyboard goes on from there,
 * and screen readers tell which page this is. To be called when the content of the page is there. Sheets and menus that
 * have covered the page may leave without the button that opened them.
 */
export function useFocusOnArrival(element: Ref, isCovered = false): void {
  const last = useRef<HTMLElement>(undefined)
  // What was pressed may be gone by then, such as a word that was deleted.
  const near = useRef<readonly HTMLElement[]>([])
  const wasCovered = useRef(false)
  useEffect(() => {
    const page = element.current
    if (!page) return
    const known = last.current?.checkVisibility() ? last.current : near.current.find(canTakeFocus)
    const arrive = () => {
      const { activeElement: active } = document
      // A field of the page has asked for it, or what was pressed stays on the screen, as the navigation does.
      const isTaken = active && active !== document.body && active.checkVisibility()
      if (!isTaken && !isCovered) focus(known ?? headingOf(page))
    }
    // What has covered the page gives the focus back in the next frame, also to a button beside the page.
    let frame = 0
    if (wasCovered.current) frame = requestAnimationFrame(arrive)
    else arrive()
    wasCovered.current = isCovered
    const content = last.current?.closest('[data-scroll-content]')
    const neighbours = isCovered && last.current ? neighboursOf(last.current) : []
    near.current = neighbours.filter(each => content?.contains(each))

    const remember = ({ target }: FocusEvent) => {
      // A text field would call up the keyboard of a phone.
      const callsKeyboard = matchMedia('(pointer: coarse)').matches && (target as Element).matches(':read-write')
      if (target instanceof HTMLElement && !callsKeyboard) last.current = target
    }
    page.addEventListener('focusin', remember)
    return () => {
      cancelAnimationFrame(frame)
      page.removeEventListener('focusin', remember)
    }
  }, [element, isCovered])
}

/** Without a heading the name of the whole page or sheet is read out. */
const headingOf = (page: HTMLElement) =>
  page.querySelector<HTMLElement>('h1') ?? page.querySelector<HTMLElement>('main, [role=dialog]')

function focus(element: HTMLElement | null): void {
  if (!element) return
  // Without a tabIndex a heading can't take the focus.
  if (element.tabIndex < 0) element.tabIndex = -1
  element.focus({ preventScroll: true })
}
