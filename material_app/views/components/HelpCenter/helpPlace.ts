import type { Screen } from 'material_app/utils/responsive.ts'

type Rectangle = Pick<DOMRect, 'x' | 'y' | 'width' | 'height'>
type Place = Partial<Record<'left' | 'right' | 'top' | 'bottom' | 'width', number>>

const columnWidth = 400
const gap = 12
const margin = 6

/** Puts the entries beside the help button, wherever that is, and keeps them on the screen. */
export function helpPlace({ x, y, width, height }: Rectangle, screen: Screen): Place {
  const vertical: Place = y <= screen.height / 2 ? { top: y + height + gap } : { bottom: screen.height - y + gap }
  if (screen.kind === 'mobile') return { ...vertical, left: 0, right: 0 }
  if (x < screen.width / 2) {
    return { ...vertical, width: columnWidth, left: screen.width > x + columnWidth ? Math.max(margin, x) : margin }
  }
  const fits = x + width - columnWidth > margin
  return { ...vertical, width: columnWidth, right: fits ? Math.max(screen.width - x - width, margin) : margin }
}

/** The whole screen but for a rounded hole over the button. */
export function spotlightPath({ x, y, width, height }: Rectangle, screen: Screen): string {
  const corner = (dx: number, dy: number) => `a8 8 0 0 1 ${dx} ${dy}`
  const [across, down] = [width - 16, height - 16]
  const hole = `M${x + 8} ${y}h${across}${corner(8, 8)}v${down}${corner(-8, 8)}h${-across}${corner(-8, -8)}v${-down}${corner(8, -8)}z`
  return `path(evenodd, "M0 0H${screen.width}V${screen.height}H0z${hole}")`
}
