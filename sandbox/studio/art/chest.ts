/*
 * Draws coins and an open chest as SVG strings. The order gives the depth: the lid lies behind the
 * coins, and the box drawn after them hides their lower parts.
 */
import { amber, bark, cream, darker, honey } from './colors.ts'
import { star } from './learning.ts'
import { at, circle, ellipse, line, rect, repeat, shape } from './svg.ts'

export const metals = { bronze: '#C9834F', silver: '#AEBBC4', gold: '#F0BB3A' } as const

export const coin = (size = 1) => at(0, 0, circle(0, 0, 22, amber) + circle(0, 0, 15, honey) + star(0.2, cream), size)

/** A chest that stands on 0 0, full to the brim. */
export const chestOf = (color: string) => {
  // The chest colour needs # and six hex digits, because darker reads them by position.
  const shade = darker(color, 0.22)
  return (
    ellipse(0, 0, 88, 9, '#00000022') +
    shape('M-74-74C-74-126 74-126 74-74Z', color) +
    shape('M-52-74C-52-112-40-110-40-113L-26-117V-74ZM52-74C52-112 40-110 40-113L26-117V-74Z', shade) +
    repeat(5, i => at(-48 + i * 24, -66 - (i % 2) * 7, coin(0.8))) +
    rect(-78, -62, 156, 60, color, 8) +
    rect(-78, -62, 156, 12, shade, 4) +
    rect(-52, -62, 26, 60, shade) +
    rect(26, -62, 26, 60, shade) +
    rect(-16, -66, 32, 34, cream, 8) +
    circle(0, -52, 6, bark) +
    line('M0-50V-42', bark, 5)
  )
}
