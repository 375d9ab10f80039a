/*
 * Draws a card box, stars, cups and a dumbbell as SVG strings. The pieces that take no arguments
 * are built once, when the module loads, and can be joined into a scene as they are.
 */
import { amber, bark, coral, cream, green, honey, ink, mint, navy, teal, white, wood } from './colors.ts'
import { at, circle, fade, line, rect, repeat, shape } from './svg.ts'

/**
 * The card is drawn around its own 0 0, so leitnerBox can lay 5 - i of them in compartment i, each
 * 4 units right of and 10 above the one before, and then cover their lower ends with its wooden
 * front.
 */
export const card = (color: string, art = '') =>
  rect(-34, -50, 68, 96, white, 8) + rect(-34, -50, 68, 22, color, 8) + art

/** Five compartments; the longer a word is known, the further right its card stands. */
export const leitnerBox =
  repeat(5, i =>
    repeat(5 - i, j => at(-200 + i * 96 + j * 4, 92 - j * 10, card([coral, amber, honey, mint, green][i] ?? green))),
  ) +
  rect(-240, 110, 480, 120, wood, 14) +
  repeat(4, i => rect(-147 + i * 96, 110, 6, 120, bark)) +
  repeat(5, i => repeat(i + 1, j => circle(-192 + i * 96 - i * 8 + j * 16, 170, 5, cream))) +
  rect(-290, 226, 580, 20, cream, 10)

/** Nothing looks out of it: all cards are where they belong. */
export const leitnerBoxClosed =
  rect(-210, -150, 420, 150, wood, 14) +
  rect(-226, -178, 452, 40, bark, 12) +
  rect(-60, -100, 120, 56, cream, 8) +
  line('M-24-72L-6-56L26-90', green, 12)

export const star = (size: number, color: string = honey) =>
  at(0, 0, shape('M0-50L14-17L50-14L22 10L31 46L0 26L-31 46L-22 10L-50-14L-14-17Z', color), size)

/**
 * The handles come first so that the bowl hides their inner ends.
 */
export const cupOf = (color: string, shade: string) =>
  line('M-62-70H-104Q-110 0-44 14M62-70H104Q110 0 44 14', shade, 14) +
  shape('M-74-92H74Q74 34 0 46Q-74 34-74-92Z', color) +
  fade(0.5, shape('M-50-78H-28Q-30-10-10 26Q-46 6-50-78Z', cream)) +
  rect(-10, 40, 20, 34, shade) +
  rect(-46, 70, 92, 26, bark, 8) +
  at(0, -34, star(0.6, coral))

export const trophy = cupOf(honey, amber)

export const dumbbell =
  line('M-66 0H66', ink, 16) +
  rect(-104, -46, 30, 92, navy, 10) +
  rect(74, -46, 30, 92, navy, 10) +
  rect(-122, -28, 20, 56, teal, 8) +
  rect(102, -28, 20, 56, teal, 8)
