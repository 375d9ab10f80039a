/** Hears once that the pointer which is down now has left, or was taken over by the browser. */
export function onRelease(released: () => void): void {
  const listening = new AbortController()
  const end = () => {
    listening.abort()
    released()
  }
  for (const way of ['pointerup', 'pointercancel']) addEventListener(way, end, { signal: listening.signal })
}
