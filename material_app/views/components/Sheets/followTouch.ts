interface Touching {
  /** Also when another finger joins the first one. */
  begin(event: TouchEvent): void
  move(event: TouchEvent): void
  /** The first finger has left, or the system has taken it away: `touchcancel`. */
  end(event: TouchEvent): void
}

/** With two fingers: one then moves about in the page. */
export const isEnlarged = (): boolean => (visualViewport?.scale ?? 1) > 1.01

/** A finger there looks for a place in the text. */
export const isTyping = (target: EventTarget | null): boolean =>
  target instanceof Element && target.matches(':read-write:focus')

/** Hears of the fingers on an element. Only without `passive` it can keep the browser from scrolling. */
export function followTouch(
  element: HTMLElement,
  { begin, move, end }: Touching,
  { passive }: { passive: boolean },
): () => void {
  const following = new AbortController()
  const options = { passive, signal: following.signal }
  let held = new AbortController()
  let first: number | undefined
  const isFollowed = ({ touches }: TouchEvent) => [...touches].some(({ identifier }) => identifier === first)
  const leave = (event: TouchEvent) => {
    if (isFollowed(event)) return
    first = undefined
    end(event)
  }
  // A finger belongs to what it touched first, also when that has left the page: then nobody else hears of it.
  const hold = (event: TouchEvent) => {
    begin(event)
    const { target, touches, changedTouches } = event
    if (touches.length > 1 && isFollowed(event)) return
    first = changedTouches[0]?.identifier
    held.abort()
    held = new AbortController()
    const alone = (hear: (event: TouchEvent) => void) => (event: Event) => {
      if (!element.contains(target as Node)) hear(event as TouchEvent)
    }
    const own = { passive, signal: held.signal }
    target?.addEventListener('touchmove', alone(move), own)
    target?.addEventListener('touchend', alone(leave), own)
    target?.addEventListener('touchcancel', alone(leave), own)
  }
  element.addEventListener('touchstart', hold, options)
  element.addEventListener('touchmove', move, options)
  element.addEventListener('touchend', leave, options)
  element.addEventListener('touchcancel', leave, options)
  return () => {
    following.abort()
    held.abort()
  }
}
