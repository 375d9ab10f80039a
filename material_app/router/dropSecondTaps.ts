import { type Entry, topPage } from './entries.ts'
import type { PageStack } from './PageStack.ts'

/** Two presses within this time and distance are a double tap: milliseconds and pixels. */
const longest = 350
const farthest = 30

const events = ['pointerdown', 'mousedown', 'pointerup', 'mouseup', 'click'] as const

const look = (entry: Entry) => {
  const { id, overlays } = topPage(entry)
  return { shown: overlays.at(-1) ?? id, depth: entry.pages.length + overlays.length }
}

/**
 * Many people tap everything twice. When the first tap has opened a sheet, a menu or a page, the second one is dropped:
 * it would close that at once, or press what lies there now. Two taps on the way back are two steps.
 */
export function dropSecondTaps(stack: PageStack): () => void {
  const listening = new AbortController()
  let first = { time: Number.NEGATIVE_INFINITY, x: 0, y: 0, ...look(stack.entry) }
  let isSecond = false

  const press = ({ timeStamp: time, clientX: x, clientY: y }: PointerEvent) => {
    const now = look(stack.entry)
    const isDoubleTap = time - first.time < longest && Math.hypot(x - first.x, y - first.y) < farthest
    isSecond = isDoubleTap && now.shown !== first.shown && now.depth >= first.depth
    first = { ...(isSecond ? first : now), time, x, y }
  }
  const hear = (event: MouseEvent) => {
    if (event.type === 'pointerdown') press(event as PointerEvent)
    if (!isSecond) return
    event.preventDefault()
    event.stopImmediatePropagation()
    if (event.type === 'click') isSecond = false
  }
  const options = { capture: true, signal: listening.signal }
  for (const type of events) addEventListener(type, hear, options)
  // Its clicks follow no press.
  addEventListener('keydown', () => (isSecond = false), options)
  return () => listening.abort()
}
