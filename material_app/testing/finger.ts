import { cdp } from 'vitest/browser'

interface Point {
  readonly x: number
  readonly y: number
}

interface TouchScreen {
  send(command: 'Input.dispatchTouchEvent', touch: { type: string; touchPoints: readonly Point[] }): Promise<void>
}

/** The page of a test lies in a frame, which may be shown smaller than it is. */
function onScreen({ x, y }: Point): Point {
  const frame = frameElement?.getBoundingClientRect() ?? new DOMRect(0, 0, innerWidth, innerHeight)
  return { x: frame.x + (x * frame.width) / innerWidth, y: frame.y + (y * frame.height) / innerHeight }
}

const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...points: readonly Point[]) =>
  (cdp() as unknown as TouchScreen).send('Input.dispatchTouchEvent', { type, touchPoints: points.map(onScreen) })

const pause = (time: number) => new Promise(resolve => setTimeout(resolve, time))

export function centreOf(element: Element): Point {
  const { x, y, width, height } = element.getBoundingClientRect()
  return { x: x + width / 2, y: y + height / 2 }
}

/** A real finger: of what it does the browser makes presses, clicks and scrolling, as on a phone. */
export const finger = {
  async tap(point: Point): Promise<void> {
    await touch('touchStart', point)
    await touch('touchEnd')
  },

  /** Slowly, and with a rest at the end, unless it flicks. */
  async drag({ x, y }: Point, [across, down]: readonly [number, number], { flicks = false } = {}): Promise<void> {
    const steps = 8
    await touch('touchStart', { x, y })
    for (let step = 1; step <= steps; step++) {
      await touch('touchMove', { x: x + (across * step) / steps, y: y + (down * step) / steps })
      await pause(16)
    }
    if (!flicks) await pause(150)
    await touch('touchEnd')
  },
}
