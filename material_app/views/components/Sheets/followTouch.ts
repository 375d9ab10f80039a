interface Touching {
  begin(event: TouchEvent): void
  move(event: TouchEvent): void
  end(event: TouchEvent): void
}

/** With two fingers: one then moves about in the page. */
export const isEnlarged = (): boolean => (visualViewport?.scale ?? 1) > 1.01

/** Hears of every finger on an element. Only without `passive` it can keep the browser from scrolling. */
export function followTouch(
  element: HTMLElement,
  { begin, move, end }: Touching,
  { passive }: { passive: boolean },
): () => void {
  const following = new AbortController()
  const options = { passive, signal: following.signal }
  let held = new AbortController()
  // A finger belongs to what it touched first, also when that has left the page: then nobody else hears of it.
  const hold = (event: TouchEvent) => {
    held.abort()
    held = new AbortController()
    begin(event)
    const { target } = event
    const alone = (hear: (event: TouchEvent) => void) => (event: Event) => {
      if (!element.contains(target as Node)) hear(event as TouchEvent)
    }
    const own = { passive, signal: held.signal }
    target?.addEventListener('touchmove', alone(move), own)
    target?.addEventListener('touchend', alone(end), own)
    target?.addEventListener('touchcancel', alone(end), own)
  }
  element.addEventListener('touchstart', hold, options)
  element.addEventListener('touchmove', move, options)
  element.addEventListener('touchend', end, options)
  element.addEventListener('touchcancel', end, options)
  return () => {
    following.abort()
    held.abort()
  }
}
