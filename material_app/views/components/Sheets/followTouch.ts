interface Touching {
  begin(event: TouchEvent): void
  move(event: TouchEvent): void
  end(event: TouchEvent): void
}

/** Hears of every finger on an element. Only without `passive` it can keep the browser from scrolling. */
export function followTouch(
  element: HTMLElement,
  { begin, move, end }: Touching,
  { passive }: { passive: boolean },
): () => void {
  const following = new AbortController()
  const options = { passive, signal: following.signal }
  element.addEventListener('touchstart', begin, options)
  element.addEventListener('touchmove', move, options)
  element.addEventListener('touchend', end, options)
  element.addEventListener('touchcancel', end, options)
  return () => following.abort()
}
