import type { TextDirection } from '../../../utils/textDirection.ts'

interface Size {
  readonly width: number
  readonly height: number
}

type Anchor = Pick<DOMRectReadOnly, 'left' | 'top' | 'right'>

/**
 * The top left corner of a menu: at the top of its anchor, along that side of it which is nearer to the edge of the
 * screen, and moved as far as it must be to lie on the screen.
 */
export function menuPlace(anchor: Anchor, menu: Size, screen: Size, direction: TextDirection) {
  const room = { left: anchor.left, right: screen.width - anchor.right }
  const alignsRight = room.left > room.right || (room.left === room.right && direction === 'rtl')
  return {
    x: within(alignsRight ? anchor.right - menu.width : anchor.left, screen.width - menu.width),
    y: within(anchor.top, screen.height - menu.height),
  }
}

const within = (place: number, last: number) => Math.max(0, Math.min(place, last))
