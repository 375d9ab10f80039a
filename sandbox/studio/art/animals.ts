/*
 * Draws animals as strings of SVG markup, built from flat shapes where whatever is joined later
 * covers what came before. Callers pass a time or a stride count, and sines of it move tails,
 * heads, legs and wings; nothing is stored between calls, so the same arguments give the same
 * picture. Both foxes share one head, and the eyes helper serves the foxes, the cat and the dog.
 */
import { amber, cream, green, ink, leaf, sand, white, wood } from './colors.ts'
import { at, circle, ellipse, line, rect, shape, svg } from './svg.ts'

/**
 * gap is the distance from the middle to one eye: 14 puts them at x - 14 and x + 14. A closed eye
 * is an arc 8 wide, started 4 to the left so that it centres on the same spot.
 */
const eyes = (x: number, y: number, gap: number, closed = false) =>
  closed
    ? line(svg`M${x - gap - 4} ${y}q4 4 8 0M${x + gap - 4} ${y}q4 4 8 0`, ink, 3)
    : circle(x - gap, y, 3.6, ink) + circle(x + gap, y, 3.6, ink)

const foxRed = '#E37B3A'
const foxDark = '#C4612A'

const foxHead = (color: string, closed: boolean) =>
  shape('M-30-8L-28-46L-4-24ZM30-8L28-46L4-24Z', color) +
  shape('M-25-18L-24-36L-12-24ZM25-18L24-36L12-24Z', ink) +
  shape('M-36-4C-34-32 34-32 36-4C34 10 12 24 0 28C-12 24-34 10-36-4Z', color) +
  shape('M-36-4C-20-8-8 2 0 14C8 2 20-8 36-4C34 10 12 24 0 28C-12 24-34 10-36-4Z', cream) +
  eyes(0, -5, 14, closed) +
  ellipse(0, 24, 6, 4.5, ink)

/** A fox that sits; its feet are on 0 0. */
export const sittingFox = (t = 0, old = false, closed = false) => {
  const color = old ? '#B98A6E' : foxRed
  const dark = old ? '#9A7058' : foxDark
  // The tail comes first so that the body hides its root. It turns around that root, at -30 -14,
  // by up to 5 degrees either way.
  return (
    at(
      -30,
      -14,
      shape('M0 0C-50 10-80-20-62-58C-50-40-30-34 4-24Z', dark) +
        shape('M-62-58C-74-32-68-16-54-6C-50-24-54-40-62-58Z', cream),
      1,
      Math.sin(t * 1.6) * 5,
    ) +
    shape('M-36 0C-46-50-22-92 4-92C30-92 36-40 32 0Z', color) +
    shape('M-4-80C14-84 24-60 20-20C8-30-6-50-4-80Z', cream) +
    line('M8-30V-4M24-34V-4', dark, 12) +
    at(4, -104, foxHead(color, closed))
  )
}

/** A fox that walks to the right; `steps` counts full strides. */
export const walkingFox = (steps: number, back = '') => {
  const leg = (x: number, phase: number, color: string) => {
    // Phases 0 and 0.5 are half a stride apart. With phase 0, a quarter of a stride gives 90
    // degrees: the foot is right below x and 8 units up, at y -14.
    const angle = (steps + phase) * 2 * Math.PI
    const foot = x + Math.cos(angle) * 13
    return line(svg`M${x}-34L${foot} ${-6 - Math.max(0, Math.sin(angle)) * 8}`, color, 11)
  }
  // The sine runs at double speed, so the body goes up and down twice in each stride. back is
  // drawn in the same group and rides along.
  const bob = Math.sin(steps * 4 * Math.PI) * 2
  return (
    leg(-36, 0.5, foxDark) +
    leg(26, 0, foxDark) +
    at(
      -48,
      -52 + bob,
      shape('M4-8C-30-34-70-22-84 4C-60 14-30 14 4 10Z', foxDark) +
        shape('M-84 4C-72-14-58-18-46-16C-56-6-54 4-50 11C-64 12-74 9-84 4Z', cream),
      1,
      bob * 2,
    ) +
    leg(-46, 0, foxRed) +
    leg(34, 0.5, foxRed) +
    at(
      0,
      bob,
      shape('M-58-46C-56-74 30-76 46-60C50-40 40-28 20-28H-40C-54-28-58-36-58-46Z', foxRed) +
        back +
        at(54, -76, foxHead(foxRed, false), 0.9),
    )
  )
}

export const cat = (t = 0, color = '#F0B25B') =>
  line(svg`M26-8Q62-8 56-40Q52-56 ${62 + Math.sin(t * 2.4) * 7}-62`, color, 11) +
  shape('M-30 0C-38-46-22-70 0-70C22-70 38-46 30 0Z', color) +
  shape('M-12-8C-16-38-10-52 0-52C10-52 16-38 12-8Z', cream) +
  shape('M-30-84L-27-118L-6-100ZM30-84L27-118L6-100Z', color) +
  shape('M-25-92L-23-108L-13-99ZM25-92L23-108L13-99Z', '#F4A79A') +
  ellipse(0, -84, 32, 27, color) +
  line('M-6-108v8M0-110v10M6-108v8', '#D08F3A', 4) +
  eyes(0, -86, 12) +
  shape('M-4-77H4L0-72Z', '#D96A5A') +
  line('M0-72q-5 7-10 2M0-72q5 7 10 2', ink, 2) +
  line('M-20-76l-18-3M-20-72l-17 4M20-76l18-3M20-72l17 4', white, 2)

export const dog = (t = 0, color = '#C98E5C') =>
  line(svg`M-30-16Q-52-24 ${-56 + Math.sin(t * 9) * 8}-46`, color, 11) +
  shape('M-34 0C-42-48-20-78 4-78C28-78 36-40 32 0Z', color) +
  shape('M0-70C18-66 22-40 18-8C4-20-4-40 0-70Z', cream) +
  line('M6-30V-5M24-30V-5', color, 13) +
  rect(-20, -74, 46, 9, amber, 4) +
  ellipse(4, -96, 33, 29, color) +
  shape('M-24-116C-48-112-46-74-34-70C-24-74-22-96-18-112Z', wood) +
  shape('M32-116C56-112 54-74 42-70C32-74 30-96 26-112Z', wood) +
  ellipse(4, -84, 18, 14, cream) +
  eyes(4, -102, 13) +
  ellipse(4, -90, 7, 5, ink) +
  line('M4-86v4q-6 7-11 1M4-82q6 7 11 1', ink, 2.4)

export const turtle = (t = 0) => {
  // One offset moves the end of the neck, the head, the eye and the mouth, so they stay joined.
  const head = Math.sin(t * 1.4) * 3
  return (
    shape('M-52-6L-70 0L-50 4Z', green) +
    ellipse(-28, -3, 13, 8, green) +
    ellipse(30, -3, 13, 8, green) +
    line(svg`M40-16Q56-20 ${60 + head}-34`, green, 17) +
    circle(64 + head, -40, 16, green) +
    circle(69 + head, -44, 3.4, ink) +
    line(svg`M${66 + head}-33q6 3 11-1`, ink, 2.6) +
    shape('M-56-6C-52-62 44-62 50-6Z', leaf) +
    shape('M-20-34L-4-46L14-34L10-16H-16ZM-46-12L-26-30L-22-14ZM40-12L20-30L16-14Z', '#5FB08B') +
    rect(-60, -12, 114, 11, sand, 5)
  )
}

/** A bird far away in the sky. */
export const bird = (t: number, color = '#5B7C88') => {
  const wing = Math.sin(t * 6) * 7
  return line(svg`M-20 ${-wing}Q-8-8 0 0Q8-8 20 ${-wing}`, color, 4)
}
