import { type RefObject, useLayoutEffect, useRef } from 'react'

/**
 * What has the focus may vanish or be switched off, and would take it along: keys would do nothing, and screen readers
 * begin anew. The focus goes over to what now stands in its place, or else to its neighbour. To be given to what can be
 * pressed, or to what holds it. With another `tag` the element is another one.
 */
export function useFocusHandover<E extends HTMLElement>(tag?: 'a' | 'button') {
  const ref = useRef<E>(null)
  // biome-ignore lint/correctness/useExhaustiveDependencies: the clean-up is to run when the element goes
  useLayoutEffect(() => {
    const element = ref.current
    return () => {
      const { activeElement } = document
      if (activeElement && element?.contains(activeElement)) handOver(activeElement, ref)
    }
  }, [tag])
  const onBlur = () => {
    if (ref.current?.matches(':disabled')) handOver(ref.current, ref)
  }
  return { ref, onBlur }
}

/** To be called while the element still has its place. */
function handOver(from: Element, successor: RefObject<HTMLElement | null>): void {
  const name = from.getAttribute('name')
  const isSeen = from.matches('[data-focus-visible], :focus-visible')
  const place = from.closest('main, [role=dialog]')
  const neighbours = neighboursOf(from)
  // Whoever knows better where it belongs has taken it by then.
  requestAnimationFrame(() => {
    const { activeElement } = document
    const isLost = !from.isConnected || from.matches(':disabled')
    if (!isLost || (activeElement !== document.body && activeElement !== from)) return
    const namesake = name && place?.querySelector<HTMLElement>(`[name="${name}"]`)
    const next = [successor.current, namesake, ...neighbours].find(element => element && canTakeFocus(element))
    if (next) next.focus({ preventScroll: !isSeen })
  })
}

/** What can be pressed beside it: first in the same part of the page, and there first what follows. */
export function neighboursOf(from: Element): readonly HTMLElement[] {
  const isAfter = (other: Element) => from.compareDocumentPosition(other) & Node.DOCUMENT_POSITION_FOLLOWING
  return ['section, li, [role=group]', 'main, [role=dialog]'].flatMap(part => {
    const all = [...(from.closest(part)?.querySelectorAll<HTMLElement>('a[href], button') ?? [])]
    return [...all.filter(isAfter), ...all.filter(other => other !== from && !isAfter(other)).toReversed()]
  })
}

export const canTakeFocus = (element: HTMLElement) =>
  element.tabIndex >= 0 &&
  !element.matches(':disabled, [inert] *') &&
  element.checkVisibility({ visibilityProperty: true })
