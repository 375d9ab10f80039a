/*
 * Builds rooms and their furniture as SVG strings. The floor of a room starts at y 250 by default,
 * and the counter and the door end at that same height, so they stand on it without being moved.
 * Other pieces, such as the table and the fridge, are drawn around 0 0 and have to be put in place
 * by the caller. Shades come from darker, which needs six-digit hex colours.
 */
import {
  amber,
  bark,
  coral,
  cream,
  darker,
  fog,
  green,
  honey,
  ice,
  ink,
  mint,
  navy,
  steel,
  teal,
  white,
  wood,
} from './colors.ts'
import { at, circle, ellipse, fade, line, rect, repeat, shape, svg } from './svg.ts'
import { book, cup } from './things.ts'

export const room = (wall: string, floor: string, y = 250) =>
  rect(-900, -900, 1800, y + 900, wall) +
  rect(-900, y - 16, 1800, 18, darker(wall, 0.08)) +
  rect(-900, y, 1800, 900, floor)

/** Shows only what lies inside the box; the art keeps its coordinates. */
export const opening = (x: number, y: number, width: number, height: number, art: string) =>
  svg`<svg x="${x}" y="${y}" width="${width}" height="${height}" viewBox="${x} ${y} ${width} ${height}">${art}</svg>`

/**
 * The view goes into a nested svg whose viewBox equals its own box, so it keeps its scale and
 * coordinates and is just cut at the edges. The bars come later to lie over it.
 */
export const windowFrame = (x: number, y: number, width: number, height: number, view: string, color: string = white) =>
  rect(x - 12, y - 12, width + 24, height + 24, color, 8) +
  opening(x, y, width, height, view) +
  rect(x + width / 2 - 4, y, 8, height, color) +
  rect(x, y + height / 2 - 4, width, 8, color) +
  rect(x - 24, y + height + 10, width + 48, 14, darker(color, 0.07), 5)

/**
 * Each curtain starts 40 units outside the given box and is 70 wide at the top, so it covers 30
 * units of the window. The rod comes last and hides the upper edges.
 */
export const curtains = (x: number, y: number, width: number, height: number, color: string) =>
  shape(svg`M${x - 40} ${y}h70q4 ${height * 0.6}-30 ${height}h-40z`, color) +
  shape(svg`M${x + width + 40} ${y}h-70q-4 ${height * 0.6} 30 ${height}h40z`, color) +
  line(svg`M${x - 56} ${y}H${x + width + 56}`, bark, 8)

export const table = (width: number, color = wood) =>
  rect(-width / 2 + 20, 0, 16, 140, darker(color)) +
  rect(width / 2 - 36, 0, 16, 140, darker(color)) +
  rect(-width / 2, -12, width, 24, color, 8)

/**
 * One cupboard door is drawn for each full 110 units: a width of 360 gives three, at x + 10, x +
 * 120 and x + 230, and the rest stays plain.
 */
export const counter = (x: number, width: number, color = green) =>
  rect(x, 90, width, 160, color, 6) +
  repeat(
    Math.floor(width / 110),
    i => rect(x + 10 + i * 110, 118, 96, 120, darker(color, 0.08), 6) + rect(x + 42 + i * 110, 130, 32, 7, cream, 3),
  ) +
  rect(x - 8, 78, width + 16, 20, cream, 5)

export const shelf = (x: number, y: number) =>
  rect(x, y, 250, 14, wood, 4) +
  at(x + 40, y - 24, cup(teal), 0.55) +
  at(x + 96, y - 24, cup(coral), 0.55) +
  at(x + 152, y - 28, book(amber), 0.6) +
  at(x + 198, y - 28, book(green), 0.6)

export const hangingLamp = (x: number, glow: string = honey) =>
  line(svg`M${x}-900V-318`, navy, 5) +
  fade(0.16, circle(x, -262, 110, glow)) +
  ellipse(x, -264, 26, 12, glow) +
  shape(svg`M${x - 52}-266Q${x - 44}-322 ${x} -324Q${x + 44}-322 ${x + 52}-266z`, teal)

export const picture = (x: number, y: number, color = coral) =>
  rect(x, y, 100, 124, bark, 4) +
  rect(x + 10, y + 10, 80, 104, cream) +
  circle(x + 64, y + 42, 12, honey) +
  shape(svg`M${x + 10} ${y + 114}l26-48 22 28 12-14 20 34z`, color)

export const door = (x: number, color = teal) =>
  rect(x - 10, -136, 170, 386, cream, 4) +
  rect(x, -126, 150, 376, color, 4) +
  rect(x + 20, -104, 110, 140, darker(color, 0.1), 6) +
  rect(x + 20, 60, 110, 160, darker(color, 0.1), 6) +
  circle(x + 132, 46, 8, honey)

type Mood = 'happy' | 'strict' | 'thinking' | 'asleep'

/** The fridge that talks: its screen is its face. It stands on 0 0. */
export const fridge = (t: number, mood: Mood = 'happy', open = 0, note = '') => {
  const look = mood === 'thinking' ? Math.sin(t * 2) * 9 : 0
  // The eyes shut for 0.15 out of every 3.3 units of time. That includes t = 0, so a still taken
  // there shows them closed.
  const blink = t % 3.3 < 0.15 || mood === 'asleep'
  const eye = (x: number) => (blink ? line(svg`M${x - 8}-316q8 6 16 0`, teal, 5) : ellipse(x + look, -316, 7, 10, teal))
  const mouth = {
    happy: 'M-18-292Q0-274 18-292',
    strict: 'M-16-284H16',
    thinking: 'M-10-284Q0-290 12-284',
    asleep: 'M-8-286H8',
  }[mood]
  // Face, handles and note form one string with the door, so that they swing along when it opens.
  const front =
    rect(-100, -400, 200, 390, mint, 24) +
    rect(-100, -186, 200, 7, green) +
    rect(-62, -352, 124, 92, navy, 18) +
    rect(-54, -344, 108, 76, ice, 12) +
    eye(-22) +
    eye(22) +
    line(mouth, teal, 5) +
    (mood === 'strict' ? line('M-34-334l20 6M34-334l-20 6', teal, 5) : '') +
    rect(72, -250, 10, 50, steel, 5) +
    rect(72, -164, 10, 70, steel, 5) +
    note
  const inside = rect(-88, -388, 176, 366, '#FFF9E8', 16) + line('M-84-270H84M-84-160H84', fog, 7)
  // An open door is moved until its left edge lies on 0, squeezed, slanted and moved back, which
  // keeps the hinge at x -100. With open at 1 the scale is 0.25, so 200 units become 50; keep open
  // between 0 and 1.
  return (
    ellipse(0, -2, 122, 12, '#00000018') +
    rect(-104, -404, 208, 398, green, 26) +
    (open > 0
      ? inside +
        `<g transform="translate(-100 0) skewY(${Math.round(open * 10)}) scale(${Math.round((1 - open * 0.75) * 100) / 100} 1) translate(100 0)">${front}</g>`
      : front) +
    rect(-80, -10, 26, 12, ink, 3) +
    rect(54, -10, 26, 12, ink, 3)
  )
}

export const plate = ellipse(0, 0, 60, 11, white) + ellipse(0, -2, 42, 6, fog)

/**
 * width has to be more than 80, or the innermost radius is no longer positive.
 */
export const rug = (x: number, y: number, width: number, color = coral) =>
  ellipse(x, y, width / 2, 38, color) +
  ellipse(x, y, width / 2 - 26, 27, darker(color, 0.08)) +
  ellipse(x, y, width / 2 - 40, 21, color)

export const speech = (x: number, y: number, art: string, color = white) =>
  at(
    x,
    y,
    shape('M-70-56H70Q92-56 92-34V26Q92 48 70 48H-20L-52 78L-48 48H-70Q-92 48-92 26V-34Q-92-56-70-56Z', color) + art,
  )
