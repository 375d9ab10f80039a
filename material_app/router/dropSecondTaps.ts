import { type Entry, topPage } from './entries.ts'
import type { PageStack } from './PageStack.ts'

/** The name of the buttons that lead back from a page. */
export const backArrow = 'back'

/** Two presses within this time and distance are a double tap: milliseconds and pixels. */
const longest = 350
const farthest = 30

const events = ['pointerdown', 'mousedown', 'pointerup', 'mouseup', 'click'] as const

/** A page may have become another one in its place, such as an exam its result: that changes the address. */
const shownBy = (entry: Entry) => {
  const { id, address, overlays } = topPage(entry)
  return overlays.at(-1) ?? `${id} ${address}`
}

const isBackArrow = (target: EventTarget | null) =>
  target instanceof Element && target.closest(`[name=${backArrow}]`) !== null

const controlAt = (target: EventTarget | null) =>
  target instanceof Element ? target.closest('a, button, label') : null

const faceOf = (control: Element | null) =>
  control &&
  [
    control.ariaLabel,
    control.ariaExpanded,
    control.ariaPressed,
    control.querySelector('input')?.checked,
    control.textContent,
  ].join()

interface Press {
  readonly x: number
  readonly y: number
  readonly control: Element | null
  readonly face: string | null
}

/** It left with the first tap, as a question does with its answer, was switched over, or has become another button. */
const isOther = ({ x, y, control, face }: Press) =>
  control !== null && (controlAt(document.elementFromPoint(x, y)) !== control || faceOf(control) !== face)

/**
 * Many people tap everything twice. When the first tap has opened or closed a sheet, a menu or a page, or taken away what
 * it pressed, switched it over or made another button of it, the second one is dropped: it would press what lies there
 * now, or take back what was just chosen. Only two taps on the arrow that leads back are two steps.
 */
export function dropSecondTaps(stack: PageStack): () => void {
  const listening = new AbortController()
  let first = {
    time: Number.NEGATIVE_INFINITY,
    x: 0,
    y: 0,
    shown: shownBy(stack.entry),
    control: controlAt(null),
    face: faceOf(null),
    isBack: false,
  }
  let isSecond = false

  const press = ({ timeStamp: time, clientX: x, clientY: y, target }: PointerEvent) => {
    const control = controlAt(target)
    const now = { x, y, shown: shownBy(stack.entry), control, face: faceOf(control), isBack: isBackArrow(target) }
    const isDoubleTap = time - first.time < longest && Math.hypot(x - first.x, y - first.y) < farthest
    const hasLed = stack.isMoving || now.shown !== first.shown
    isSecond = isDoubleTap && (hasLed || isOther(first)) && !(now.isBack && first.isBack)
    // For those who remove one thing after the other: the time counts from the first tap.
    first = { ...(isSecond ? first : now), time: isSecond && !hasLed ? first.time : time }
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
  // A click made by a key has no pointer press before it, and must not be dropped.
  addEventListener('keydown', () => (isSecond = false), options)
  return () => listening.abort()
}
