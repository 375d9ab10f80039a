const firstMoves = ['wheel', 'touchmove', 'keydown', 'pointerdown'] as const

/** Scrolls again each time the content has grown, until the reader moves. Ends also with the returned function. */
export function untilMoved(content: Element, scroll: () => void, moved: () => void = () => undefined): () => void {
  const sizes = new ResizeObserver(scroll)
  sizes.observe(content)
  const listening = new AbortController()
  const end = () => {
    sizes.disconnect()
    listening.abort()
  }
  const stop = () => {
    end()
    moved()
  }
  // On the window, since keys may be pressed in the header too. On the way down, since buttons let no press up again.
  const options = { signal: listening.signal, passive: true, capture: true }
  for (const move of firstMoves) addEventListener(move, stop, options)
  return end
}
