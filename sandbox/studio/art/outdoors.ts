/*
 * Builds skies, landscapes, weather, buildings and a bus as SVG strings, to be stacked from the
 * back of a scene to the front. Moving things work out their place afresh from a time or a shift,
 * mostly with remainders, while chance gives scattered things the same place and size in each
 * frame.
 */
import {
  amber,
  bark,
  brick,
  cream,
  darker,
  fog,
  green,
  honey,
  ink,
  leaf,
  navy,
  sky,
  steel,
  teal,
  white,
  wood,
} from './colors.ts'
import { at, blend, chance, circle, fade, line, rect, repeat, shape, svg } from './svg.ts'

// A film picture shows x from -800 to 800 and y from -450 to 450. Skies and
// grounds reach further, so that covers of other ratios can be cut from them.

export const air = (top: string, bottom: string) =>
  rect(-900, -1000, 1800, 600, top) + blend(-900, -420, 1800, 720, top, bottom) + rect(-900, 299, 1800, 700, bottom)

export const ground = (y: number, color: string) => rect(-900, y, 1800, 900, color)

export const cloud = (color = white) =>
  shape('M-78 22C-104 22-104-12-76-14C-76-42-38-50-24-32C-8-62 42-52 42-18C74-26 92 22 62 22Z', color)

/** Clouds that drift slowly and come back on the other side. */
export const clouds = (t: number, color = white, y = -300) =>
  repeat(4, i => {
    // The clouds start 470 apart, a quarter of the 1880 units they travel before the remainder
    // puts them back at -940. Even ones move at 7 per unit of t and odd ones at 12. t should not
    // be negative, as the remainder could then be negative too.
    const x = ((i * 470 + t * (7 + (i % 2) * 5)) % 1880) - 940
    return at(x, y + chance(i + 3) * 130, cloud(color), 0.8 + chance(i) * 0.7)
  })

export const hill = (y: number, height: number, color: string, shift = 0, length = 600) => {
  const start = -1500 + (shift % length)
  // One bow is a hill followed by a mirrored dip, which the t command adds. The crest rises height
  // / 2, since the curve goes halfway to its control point. At length 600 five bows make 3000
  // units, enough to cover -900 to 900 at any shift.
  const bow = svg`q${length / 4} ${-height} ${length / 2} 0t${length / 2} 0`
  return shape(svg`M${start} ${y}${bow.repeat(Math.ceil(2400 / length) + 1)}V900H${start}z`, color)
}

export const sun = (r = 60, color = honey) =>
  fade(0.25, circle(0, 0, r * 1.7, color)) + fade(0.35, circle(0, 0, r * 1.3, color)) + circle(0, 0, r, color)

export const moon = (r = 50) =>
  fade(0.12, circle(0, 0, r * 1.9, cream)) +
  fade(0.16, circle(0, 0, r * 1.4, cream)) +
  circle(0, 0, r, '#FFF1C9') +
  fade(
    0.5,
    circle(-r * 0.3, -r * 0.2, r * 0.2, '#EBD49A') +
      circle(r * 0.3, r * 0.25, r * 0.26, '#EBD49A') +
      circle(r * 0.2, -r * 0.5, r * 0.12, '#EBD49A'),
  )

export const stars = (t: number, count = 36, bottom = 100) =>
  repeat(count, i => {
    // One star in six twinkles, its radius going from 0.6 to 1.8 times the normal size.
    const shine = i % 6 ? 1 : 1.2 + Math.sin(t * 2 + i) * 0.6
    return circle(
      chance(i) * 1700 - 850,
      -700 + chance(i + 50) * (700 + bottom),
      (1.5 + chance(i + 90) * 2) * shine,
      '#F4EBCB',
    )
  })

export const tree = (color = leaf, trunk = bark) =>
  line('M0 0V-110M0-60L26-92M0-46L-24-76', trunk, 13) +
  circle(-42, -124, 44, color) +
  circle(42, -128, 46, color) +
  circle(0, -172, 56, color) +
  circle(0, -116, 44, color) +
  fade(0.12, circle(14, -174, 36, white))

export const pine = (color = teal) =>
  rect(-7, -34, 14, 34, darker(color, 0.4)) +
  shape('M0-230L46-140H26L62-84H36L74-24H-74L-36-84H-62L-26-140H-46Z', color) +
  shape('M0-230L46-140H26L62-84H36L74-24H20Q26-130 0-230Z', darker(color))

export const bush = (color = green) => shape('M-70 0C-84-34-50-52-34-42C-28-72 22-72 30-44C52-54 82-30 68 0Z', color)

export const flower = (color = amber) =>
  line('M0 0V-26', leaf, 4) +
  circle(-6, -30, 6, color) +
  circle(6, -30, 6, color) +
  circle(0, -37, 6, color) +
  circle(0, -31, 4, cream)

export const house = (wall = cream, roof = brick, lit = sky) =>
  rect(-60, -96, 120, 96, wall) +
  shape('M-76-92L0-158L76-92Z', roof) +
  rect(-14, -52, 28, 52, wood, 3) +
  rect(-46, -72, 24, 24, lit, 3) +
  rect(22, -72, 24, 24, lit, 3)

/** A row of town houses that stands on y 0; `shift` moves it sideways. */
export const town = (color: string, lit: string, shift = 0, from = -820, to = 820) => {
  // The seven widths repeat three times and take 2514 units with the gaps, so shifts from 0 to
  // about 780 keep the default span filled.
  const widths = [118, 88, 150, 104, 80, 132, 96]
  let walls = ''
  let windows = ''
  let lights = ''
  let x = -900 - (shift % 1900)
  for (let i = 0; i < 21; i++) {
    const width = widths[i % 7] ?? 100
    // Three to seven storeys of 44 units: a chance of 0.5 gives 24 + 44 × 5 = 244. The seed
    // repeats with the widths. The dashes below rely on 44 as well, so change them together.
    const height = 24 + 44 * Math.round(3 + chance((i % 7) + 5) * 4)
    if (x + width > from && x < to) {
      walls += svg`M${x} 4v${-height}h${width}v${height}z`
      // One dashed line is a whole column of windows.
      for (let column = 0; column < Math.floor(width / 34); column++) {
        const top = svg`M${x + 20 + column * 34} `
        windows += svg`${top}${26 - height}V-16`
        // One column in three stays dark, and odd ones begin a storey lower, which breaks up the
        // rows of light.
        if ((i + column) % 3) lights += svg`${top}${26 - height + 44 * ((i + column) % 2)}V-16`
      }
    }
    // x moves on for houses that are left out too, so from and to never change where the others
    // stand.
    x += width + 10
  }
  // A dash of 22 and a gap of 22 make one storey. In the longer pattern the gaps are 22 plus one
  // or two whole storeys, so each light lands exactly on a window.
  const dashed = (d: string, stroke: string, dashes: string) =>
    `<path d="${d}" stroke="${stroke}" stroke-width="16" stroke-dasharray="${dashes}"/>`
  return shape(walls, color) + dashed(windows, darker(color, 0.08), '22') + dashed(lights, lit, '22 66 22 110')
}

export const busStop =
  rect(-6, -300, 12, 300, steel) +
  rect(-46, -330, 92, 62, teal, 10) +
  rect(-26, -316, 52, 26, cream, 6) +
  rect(-26, -303, 52, 5, teal) +
  circle(-14, -286, 5, cream) +
  circle(14, -286, 5, cream)

export const bus = (t: number, people = '') => {
  const wheel = (x: number) =>
    at(x, -34, circle(0, 0, 36, ink) + circle(0, 0, 17, fog) + line('M-10 0H10M0-10V10', steel, 5), 1, t * 200)
  // people comes after the window pane and before the posts, so that passengers appear to sit
  // inside.
  return (
    rect(-330, -300, 660, 262, amber, 34) +
    rect(-330, -130, 660, 22, cream) +
    rect(-330, -70, 660, 34, darker(amber), 14) +
    rect(-300, -264, 500, 112, '#CFE9EF', 12) +
    people +
    repeat(3, i => rect(-182 + i * 125, -264, 10, 112, amber)) +
    rect(216, -264, 92, 200, teal, 10) +
    rect(226, -254, 34, 150, '#CFE9EF', 6) +
    rect(265, -254, 34, 150, '#CFE9EF', 6) +
    rect(308, -120, 22, 16, cream, 5) +
    wheel(-200) +
    wheel(140)
  )
}

export const rain = (t: number, count = 24) =>
  fade(
    0.55,
    line(
      repeat(count, i => {
        // fall runs from 0 to 1 and starts over, taking a drop from y -520 to 480 and 90 units to
        // the left. Both ends lie outside the film picture, so the jump back is not seen there.
        const fall = (chance(i) + t * (1.1 + chance(i + 9) * 0.3)) % 1
        return svg`M${chance(i + 40) * 1700 - 800 - fall * 90} ${fall * 1000 - 520}l-6 34`
      }),
      white,
      3,
    ),
  )

/** Water with rows of small waves that move sideways. */
export const water = (t: number, y: number, color: string, crest = white) =>
  ground(y, color) +
  fade(
    0.4,
    line(
      repeat(16, i => {
        // Lower rows look nearer: they lie 26, 70, 162 and 302 below y, with longer and faster
        // waves.
        const row = i % 4
        const x = ((chance(i) * 1800 + t * (14 + row * 6)) % 1800) - 900
        return svg`M${x} ${y + 26 + row * row * 24 + row * 20}q${10 + row * 5} -7 ${20 + row * 10} 0t${20 + row * 10} 0`
      }),
      crest,
      4,
    ),
  )

export const lighthouse = (lit = '#7C95A0') =>
  shape('M-46 0L-32-330H32L46 0Z', cream) +
  shape('M-42-92L-39-170H39L42-92ZM-35-250L-33-310H33L35-250Z', brick) +
  shape('M14 0L12-330H32L46 0Z', '#00000014') +
  rect(-12, -46, 24, 46, bark, 8) +
  rect(-9, -220, 18, 28, navy, 8) +
  rect(-46, -342, 92, 14, navy, 4) +
  rect(-26, -396, 52, 54, lit) +
  line('M-26-396V-342M0-396V-342M26-396V-342', navy, 5) +
  shape('M-36-394Q0-446 36-394Z', brick) +
  line('M0-420V-442', navy, 5)
