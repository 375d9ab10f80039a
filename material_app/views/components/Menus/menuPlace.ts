import type { TextDirection } from 'material_app/utils/textDirection.ts'

interface Size {
  readonly width: number
  readonly height: number
}

/** In pixels from the upper left corner of the screen. */
interface Edges {
  readonly left: number
  readonly top: number
  readonly right: number
  readonly bottom: number
}

/**
 * The top left corner of a menu: at the top of its anchor, along that side of it which is nearer to the edge of the
 * screen, and moved as far as it must be to lie in the part of the screen that is free.
 */
export function menuPlace(
  anchor: Omit<Edges, 'bottom'>,
  menu: Size,
  screen: Size,
  free: Edges,
  direction: TextDirection,
) {
  const room = { left: anchor.left, right: screen.width - anchor.right }
  const alignsRight = room.left > room.right || (room.left === room.right && direction === 'rtl')
  return {
    x: within(alignsRight ? anchor.right - menu.width : anchor.left, free.left, free.right - menu.width),
    y: within(anchor.top, free.top, free.bottom - menu.height),
  }
}

const within = (place: number, first: number, last: number) => Math.max(first, Math.min(place, last))
