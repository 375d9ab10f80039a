import { pause } from 'shared/utils/pause.ts'
import { cdp } from 'vitest/browser'

interface Point {
  readonly x: number
  readonly y: number
  /** Tells several fingers apart. */
  readonly id?: number
}

interface Touch {
  readonly type: 'touchStart' | 'touchMove' | 'touchEnd' | 'touchCancel'
  readonly touchPoints: readonly Point[]
  /** In seconds; without it, now. */
  readonly timestamp?: number
}

interface TouchScreen {
  send(command: 'Input.dispatchTouchEvent', touch: Touch): Promise<void>
}

/** The page of a test lies in a frame, which may be shown smaller than it is. */
function onScreen({ x, y, id }: Point): Point {
  const frame = frameElement?.getBoundingClientRect() ?? new DOMRect(0, 0, innerWidth, innerHeight)
  return { x: frame.x + (x * frame.width) / innerWidth, y: frame.y + (y * frame.height) / innerHeight, id }
}

const touch = ({ touchPoints, ...touch }: Touch) =>
  (cdp() as unknown as TouchScreen).send('Input.dispatchTouchEvent', {
    ...touch,
    touchPoints: touchPoints.map(onScreen),
  })

export function centreOf(element: Element): Point {
  const { x, y, width, height } = element.getBoundingClientRect()
  return { x: x + width / 2, y: y + height / 2 }
}

/** A real finger: of what it does the browser makes presses, clicks and scrolling, as on a phone. */
export const finger = {
  async tap(point: Point): Promise<void> {
    await touch({ type: 'touchStart', touchPoints: [point] })
    await touch({ type: 'touchEnd', touchPoints: [] })
  },

  /** On a busy machine much time may pass in between: the taps say themselves when they were. */
  async doubleTap(point: Point): Promise<void> {
    const start = Date.now() / 1000
    for (const time of [start, start + 0.15]) {
      await touch({ type: 'touchStart', touchPoints: [point], timestamp: time })
      await touch({ type: 'touchEnd', touchPoints: [], timestamp: time + 0.05 })
    }
    // The second tap is dated ahead.
    await pause((start + 0.2) * 1000 - Date.now())
  },

  /** Lies still until something has happened. */
  async hold(point: Point, until: () => Promise<unknown>): Promise<void> {
    await touch({ type: 'touchStart', touchPoints: [point] })
    await until()
    await touch({ type: 'touchEnd', touchPoints: [] })
  },

  /**
   * Slowly, and with a rest at the end, unless it flicks. On its way a second finger may rest below it, and in the
   * end the system may take it away.
   */
  async drag(
    { x, y }: Point,
    [across, down]: readonly [number, number],
    { flicks = false, isJoined = false, isTakenAway = false } = {},
  ): Promise<void> {
    const steps = 8
    await touch({ type: 'touchStart', touchPoints: [{ x, y, id: 0 }] })
    for (let step = 1; step <= steps; step++) {
      const point = { x: x + (across * step) / steps, y: y + (down * step) / steps, id: 0 }
      await touch({ type: 'touchMove', touchPoints: [point] })
      if (isJoined && step === steps / 2) {
        const second = { x, y: point.y + 60, id: 1 }
        await touch({ type: 'touchStart', touchPoints: [point, second] })
        await pause(150)
        await touch({ type: 'touchEnd', touchPoints: [second] })
      }
      // The browser makes one of all moves within a frame.
      await new Promise(requestAnimationFrame)
    }
    if (!flicks) await pause(150)
    await touch({ type: isTakenAway ? 'touchCancel' : 'touchEnd', touchPoints: [] })
  },
}
