/*
 * Returns SVG markup for small objects as plain strings, made by adding up the pieces that the
 * helpers of svg.ts return. SVG paints in document order, so a piece further down in a sum covers
 * those before it, and swapping two terms changes the picture. Objects that can vary in colour,
 * time or amount are functions, which have to be called even when their defaults suffice; the
 * others are finished strings, made once when the module loads. Nothing here keeps state, so the
 * same arguments give the same markup, and callers choose place, size and angle by wrapping the
 * result in `at`.
 */
import {
  amber,
  bark,
  brick,
  coral,
  cream,
  darker,
  fog,
  green,
  honey,
  ink,
  leaf,
  mint,
  navy,
  rose,
  sand,
  sea,
  sky,
  steel,
  teal,
  white,
  wood,
} from './colors.ts'
import { at, circle, ellipse, line, rect, repeat, shape, svg } from './svg.ts'

// Each thing fills a box of about 100 units around the point 0 0.

export const apple = (color = brick) =>
  shape('M0-22C-14-36-46-32-44 2C-42 32-20 50 0 42C20 50 42 32 44 2C46-32 14-36 0-22Z', color) +
  shape('M10-28C32-32 45-20 44 2C42 32 20 50 4 43C30 30 34-6 10-28Z', darker(color)) +
  shape('M-30-12C-28-20-20-22-16-20C-24-14-26-6-27 2C-32 0-32-6-30-12Z', rose) +
  line('M0-22Q0-38 8-48', bark, 5) +
  shape('M6-36C12-52 30-52 38-46C32-34 18-28 6-36Z', leaf)

/**
 * The three layers end at different right edges: front cover at 32, pages at 36, back cover at 38.
 * That leaves four units of paper and two of the back showing, which gives the book its thickness.
 */
export const book = (color = teal) =>
  rect(-36, -46, 74, 92, darker(color), 8) +
  rect(-30, -42, 66, 82, cream, 4) +
  rect(-40, -46, 72, 86, color, 8) +
  rect(-40, -46, 14, 86, darker(color), 6) +
  rect(-16, -28, 38, 22, honey, 4) +
  line('M-14 8h34M-14 20h22', mint, 5)

/**
 * Both pages meet on the line x = 0 from -24 to 32, so the fold stays closed only while the two
 * shapes share those points.
 */
export const openBook = (color = teal) =>
  shape('M-52-26L0-18L52-26V32L0 40L-52 32Z', color) +
  shape('M-46-32Q-20-38 0-24V32Q-20 20-46 26Z', white) +
  shape('M46-32Q20-38 0-24V32Q20 20 46 26Z', cream) +
  line('M-36-20q14-3 26 4M-36-8q14-3 26 4M-36 4q14-3 26 4', fog, 4) +
  line('M36-20q-14-3-26 4M36-8q-14-3-26 4', sand, 4)

/** An open umbrella; its handle ends at 0 60. */
export const umbrella = (color = amber, light = honey) =>
  line('M0-50V50Q0 62 12 62Q22 62 22 52', bark, 5) +
  shape('M-62 2C-60-70 60-70 62 2Q50-10 41 2Q31-10 21 2Q10-10 0 2Q-10-10-21 2Q-31-10-41 2Q-50-10-62 2Z', color) +
  shape('M-21 2C-22-26-12-46 0-52C12-46 22-26 21 2Q10-10 0 2Q-10-10-21 2Z', light) +
  line('M0-52V-60', bark, 5)

/**
 * The darker shape lies on the right half of the first one and reuses its top and right edge, so a
 * change to the outline has to be made in both.
 */
export const closedUmbrella = (color = amber) =>
  line('M0-56V52Q0 62 10 62Q19 62 19 53', bark, 5) +
  shape('M0-50L14 30Q0 38-14 30Z', color) +
  shape('M0-50L14 30Q8 35 2 35Z', darker(color)) +
  line('M-10 6q10 5 20 0', honey, 4)

/**
 * The handle comes first so that the body hides its ends. The drink is an ellipse 28 wide in a rim
 * of 34, which leaves a visible ring, and the saucer comes last to cover the bottom of the cup.
 */
export const cup = (color = teal) =>
  line('M30-4Q50-6 46 12Q42 26 26 22', color, 8) +
  shape('M-34-18H34V12Q34 40 8 40H-8Q-34 40-34 12Z', color) +
  shape('M16-18H34V12Q34 40 8 40Q20 30 16-18Z', darker(color)) +
  ellipse(0, -18, 34, 8, darker(color)) +
  ellipse(0, -17, 28, 5.5, wood) +
  ellipse(0, 44, 46, 6, mint)

/**
 * Two wisps for a moment `t`. Each swings between -5 and 5 units and repeats after about 3.14 of
 * `t`; the second runs two radians ahead, so they don't move in step.
 */
export const steam = (t: number) =>
  repeat(2, i => {
    // `sway` bends the curve and shifts its upper end, while the foot stays put at x = -9 or 9.
    // With a sway of 0 the first path reads M-9-28q8-12 0-22t0-20 and climbs from -28 to -70.
    const sway = Math.sin(t * 2 + i * 2) * 5
    return svg`<path d="M${i * 18 - 9}-28q${sway + 8}-12 0-22t${sway}-20" fill="none" stroke="#fff" stroke-width="5" stroke-linecap="round" opacity=".6"/>`
  })

/**
 * The light crumb is the crust's outline drawn a little smaller, so an even brown rim stays
 * visible around it.
 */
export const bread =
  shape('M-48 4C-56-34-22-38 0-36C22-38 56-34 48 4L42 32H-42Z', wood) +
  shape('M-42 2C-48-26-20-30 0-29C20-30 48-26 42 2L37 25H-37Z', '#E2A868') +
  line('M-24-14l8 22M-2-16l8 24M20-14l8 22', wood, 6)

/**
 * The holes have to follow the amber front, or it would paint over them.
 */
export const cheese =
  shape('M-48 4L30-34Q46-24 48 4Z', honey) +
  rect(-48, 4, 96, 34, amber, 3) +
  circle(-22, 22, 8, '#E08E00') +
  circle(14, 14, 6, '#E08E00') +
  circle(32, 28, 7, '#E08E00') +
  ellipse(16, -10, 9, 5, amber)

/**
 * The leaves reach down to -24 but the root, painted after them, begins at -30, so their lower
 * ends are hidden and no gap shows between the two.
 */
export const carrot = (color = '#F0812E') =>
  shape(
    'M-8-24C-8-50-22-46-26-50C-20-56-6-54-2-40C-4-56 4-62 10-62C8-54 6-46 6-38C14-50 26-50 30-44C22-44 12-40 10-24Z',
    leaf,
  ) +
  shape('M-20-18Q-18-30 0-30Q18-30 20-18Q18 26 2 56Q0 60-2 56Q-18 26-20-18Z', color) +
  line('M-16-8h14M18 4h-14M-10 20h10', darker(color), 4)

/**
 * The icing comes after the sponge because it has to hang over its upper edge.
 */
export const cakeSlice =
  shape('M-46-8L34-34Q44-24 46-8Z', cream) +
  rect(-46, -8, 92, 40, bark, 4) +
  rect(-46, 6, 92, 9, rose) +
  shape('M-46-10H46V0Q38 10 30 0Q20 12 10 0Q0 8-8 0Q-18 12-28 0Q-38 8-46 0Z', cream) +
  circle(14, -30, 9, brick)

/** A round cake; `left` is the part of it that nobody has eaten yet. */
export const cake = (left = 1, candles = true) => {
  // At 1 the cake is 100 units wide. The left edge stays at -50, so a smaller `left` takes cake
  // away from the right: 0.5 leaves the part from -50 to 0.
  const width = 100 * left
  const x = -50
  // Rounding down keeps the last drop on the cake. With `left` at 0.5 there are two, at -40 and
  // -20, and the second ends at -11, inside the edge at 0.
  const drops = repeat(Math.floor(5 * left), i => ellipse(x + 10 + i * 20, -6 + (i % 2) * 5, 9, 12, '#5E3A2A'))
  // A cake that has been cut gets a lighter face at its right edge, reaching three units beyond
  // it. Candles stand 22 apart from -34 on; half a cake keeps two, at -34 and -12. Up to a `left`
  // of 1 there are at most four, one for each colour in the list.
  return (
    ellipse(0, 40, 66, 9, fog) +
    rect(x, -10, width, 48, '#8A5A3C', 8) +
    rect(x, 10, width, 8, cream) +
    rect(x, -18, width, 16, '#5E3A2A', 7) +
    drops +
    (left < 1 ? rect(x + width - 9, -17, 12, 55, '#A5714F', 3) + rect(x + width - 9, 10, 12, 8, cream) : '') +
    (candles
      ? repeat(Math.round(4 * left), i =>
          at(
            x + 16 + i * 22,
            -18,
            rect(-3, -24, 6, 24, [coral, green, amber, teal][i] ?? teal, 2) +
              shape('M0-40Q8-30 0-26Q-8-30 0-40Z', amber),
          ),
        )
      : '')
  )
}

/**
 * The contents go in before the front wall, whose upper edge dips to 9 in the middle. `inside`
 * reaches down to 5, so it stays in view.
 */
export const bowl = (inside: string = sky) =>
  ellipse(0, -6, 50, 14, bark) +
  ellipse(0, -5, 43, 10, inside) +
  shape('M-50-6Q-48 36 0 38Q48 36 50-6Q40 9 0 9Q-40 9-50-6Z', wood) +
  line('M-34 18q34 14 68 0', bark, 4)

/**
 * The handle ends at -4, behind the band that covers -12 to 0 and is therefore painted last.
 */
export const basket =
  line('M-38-4C-36-56 36-56 38-4', bark, 7) +
  shape('M-48-6H48L38 40H-38Z', wood) +
  line('M-44 8H44M-40 24H40', bark, 4) +
  line('M-24-4l4 42M0-4v42M24-4l-4 42', bark, 4) +
  rect(-52, -12, 104, 12, '#D29562', 6)

/**
 * The flap and its edge line come to a point near 0 10, where the seal of radius 10 covers both
 * tips.
 */
export const letter = (color = cream) =>
  rect(-50, -34, 100, 68, color, 6) +
  shape('M-50-28L0 12L50-28V-30Q48-34 44-34H-44Q-48-34-50-30Z', darker(color, 0.07)) +
  line('M-46-30L0 8L46-30', darker(color, 0.2), 3) +
  circle(0, 10, 10, brick)

/**
 * The group sets the stroke once and both parts inherit it. The ring's right edge is at -26 + 18 =
 * -8, just where the shaft starts.
 */
export const key = (color = amber) =>
  `<g fill="none" stroke="${color}" stroke-width="11" stroke-linecap="round" stroke-linejoin="round"><circle cx="-26" r="18"/><path d="M-8 0H46V16M28 0V14"/></g>`

export const hat = (color = coral) =>
  ellipse(0, 20, 54, 13, darker(color)) +
  shape('M-32 18C-34-40 34-40 32 18Q0 28-32 18Z', color) +
  shape('M-33 6Q0 16 33 6V18Q0 28-33 18Z', navy) +
  shape('M14 8C20-12 34-14 40-8C38 2 28 12 14 8Z', honey)

/**
 * The left post in the lighter wood is leg and back in one, running from 50 up to -48 to carry the
 * backrest.
 */
export const chair = (color = green) =>
  line('M-22 8V50M24 8V50', bark, 6) +
  line('M-30-48V50M32 10V50', wood, 7) +
  rect(-35, -52, 12, 56, color, 5) +
  rect(-36, 0, 72, 13, color, 6)

/**
 * The hour hand moves on with the minutes: 10:10 gives 10 * 30 + 10 / 2 = 305 degrees, and the
 * minute hand 10 * 6 = 60.
 */
export const clock = (hour = 9, minute = 0, color = teal) => {
  // A hand is drawn pointing straight up and then turned about 0 0, so an angle of 0 means twelve
  // o'clock and larger angles go clockwise.
  const hand = (angle: number, length: number, width: number) =>
    svg`<path d="M0 0V${-length}" stroke="${ink}" stroke-width="${width}" stroke-linecap="round" transform="rotate(${angle})"/>`
  return (
    circle(0, 0, 46, color) +
    circle(0, 0, 37, cream) +
    repeat(4, i => at(0, 0, rect(-2, -34, 4, 7, steel, 2), 1, i * 90)) +
    hand(hour * 30 + minute / 2, 18, 6) +
    hand(minute * 6, 26, 4) +
    circle(0, 0, 4, amber)
  )
}

export const bag = (color = coral) =>
  line('M-16-28V-42Q-16-46-12-46H12Q16-46 16-42V-28', navy, 6) +
  rect(-44, -30, 88, 74, color, 10) +
  rect(-30, -30, 9, 74, darker(color)) +
  rect(21, -30, 9, 74, darker(color)) +
  circle(-28, 47, 6, ink) +
  circle(28, 47, 6, ink)

/**
 * Both windows are one path with two closed outlines; the gap from -4 to 3 lets the body show as a
 * pillar.
 */
export const car = (color = coral) =>
  shape('M-58 18V0Q-56-8-44-10L-28-32Q-24-36-18-36H16Q22-36 27-30L40-10Q58-8 58 6V18Z', color) +
  shape('M-32-10L-21-27H-4V-10ZM3-27H15Q18-27 21-23L30-10H3Z', sky) +
  rect(-58, 8, 116, 12, darker(color), 4) +
  circle(-30, 20, 14, ink) +
  circle(-30, 20, 6, fog) +
  circle(32, 20, 14, ink) +
  circle(32, 20, 6, fog) +
  rect(48, -4, 8, 7, honey, 3)

export const boat = (color = brick) =>
  line('M0 12V-52', bark, 5) +
  shape('M5-50Q40-26 38 6H5Z', cream) +
  shape('M-5-36Q-30-16-28 6H-5Z', honey) +
  shape('M-54 12H54Q48 42 26 42H-28Q-48 40-54 12Z', color) +
  line('M-48 20H49', cream, 5)

/**
 * The hull is painted after the cabin and the mast, whose feet at 12 and 10 disappear behind its
 * upper edge at 8.
 */
export const fishingBoat = (color = teal) =>
  rect(-24, -24, 34, 36, cream, 4) +
  rect(-28, -30, 42, 8, brick, 3) +
  rect(-17, -16, 9, 12, sea, 2) +
  rect(-4, -16, 9, 12, sea, 2) +
  line('M26 10V-42', bark, 4) +
  shape('M-60 8H62Q54 38 36 38H-34Q-54 36-60 8Z', color) +
  line('M-54 16H58', honey, 5)

/**
 * The screen leaves a frame of 6 units on all four sides, so lid and screen have to be resized
 * together.
 */
export const laptop = (screen = mint) =>
  rect(-38, -40, 76, 54, navy, 6) + rect(-32, -34, 64, 42, screen, 3) + shape('M-50 14H50L46 24H-46Z', steel)

/**
 * All leaves start near 0 8, and the rim of the pot, from 2 to 13, hides the place where they
 * meet.
 */
export const plant = (color = leaf) =>
  shape('M0 8C-10-10-44-12-48-40C-20-42-4-26 0 8Z', color) +
  shape('M0 8C10-10 40-20 44-48C18-48 2-28 0 8Z', darker(color)) +
  shape('M0 10C-12-16-10-46 4-62C18-44 14-14 0 10Z', green) +
  shape('M-24 6H24L18 48H-18Z', coral) +
  rect(-27, 2, 54, 11, darker(coral), 4)

export const lamp = (glow = honey) =>
  line('M0-10V44', navy, 5) + ellipse(0, 46, 24, 6, navy) + shape('M-18-46H18L34-6H-34Z', glow)

/**
 * Each seam starts at a corner of the middle patch, so moving a corner means moving its seam as
 * well.
 */
export const ball =
  circle(0, 0, 40, white) +
  shape('M0-16L15-5L9 13H-9L-15-5Z', ink) +
  line('M0-16V-38M15-5L36-13M9 13L23 32M-9 13L-23 32M-15-5L-36-13', ink, 4) +
  shape('M-12-38H12L0-30ZM38-14L36 12L30 0ZM-38-14L-36 12L-30 0Z', ink)

export const fork = line('M0 48V-10M-14-46V-26Q-14-10 0-10Q14-10 14-26V-46M0-46V-12', steel, 6)

export const lens =
  ellipse(0, 0, 34, 46, steel) +
  ellipse(0, 0, 27, 39, sky) +
  ellipse(0, 0, 17, 27, '#DDF3F7') +
  ellipse(0, 0, 7, 13, white) +
  line('M-14-24Q-20-14-20-2', white, 5)

export const camera =
  rect(-20, -38, 40, 20, navy, 5) +
  rect(-50, -28, 100, 66, navy, 10) +
  rect(-50, -12, 100, 10, teal) +
  circle(0, 6, 25, fog) +
  circle(0, 6, 18, ink) +
  circle(-5, 1, 6, steel) +
  circle(36, -18, 5, amber)
