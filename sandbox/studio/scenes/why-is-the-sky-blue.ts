/*
 * Builds SVG text for a film that explains the colour of the sky with light waves. Six colours in
 * rainbow order feed the split beam, the rainbow and the waves, so the same colour stands for the
 * same light throughout. The ray function draws the travelling waves, dots draws the particles
 * they pass, and the remaining helpers supply landscape and globe.
 */
import { amber, coral, cream, green, leaf, navy, sea, sky, teal, white } from '../art/colors.ts'
import {
  air,
  bush,
  cloud,
  clouds,
  flower,
  ground,
  hill,
  house,
  rain,
  stars,
  sun,
  tree,
  water,
} from '../art/outdoors.ts'
import { person } from '../art/person.ts'
import { at, chance, circle, ease, ellipse, fade, line, rect, repeat, shape, svg, wave } from '../art/svg.ts'
import { boat } from '../art/things.ts'
import { ali, type Film, mina } from './cast.ts'

/**
 * The order matters: scenes pick red as 0 and blue as 4 by position, and the bands are drawn in
 * this sequence.
 */
const colours = ['#E4573D', '#F2913D', '#FFCD4A', '#58B368', '#3E9BD6', '#6B62B5']

const meadow = () =>
  hill(150, 60, '#9ED1B4', 0, 1100) +
  hill(210, 40, '#78BC95', 300, 900) +
  ground(290, '#5DAA82') +
  repeat(9, i => at(-760 + i * 190, 380 + (i % 3) * 22, flower([amber, coral, cream][i % 3])))

/**
 * Two faint discs of radius 250 and 222 behind the solid 200 make a glow that is denser near the
 * surface. Nothing clips the land, so its drift has to stay inside the globe.
 */
const earth = (t: number) =>
  fade(0.2, circle(0, 0, 250, sky)) +
  fade(0.3, circle(0, 0, 222, sky)) +
  circle(0, 0, 200, sea) +
  at(
    wave(t, 30, 12),
    0,
    shape('M-130-90C-60-150 0-130 10-90C20-50-50-40-60 0C-70 50-120 20-140-10C-160-40-150-70-130-90Z', green) +
      shape('M40 20C90-10 150 10 140 60C130 110 80 140 50 120C20 100 10 40 40 20Z', green) +
      shape('M60-120Q100-130 120-90Q100-70 70-80Z', green),
  )

/** A wave of light; its head runs from left to right with `part`. */
const ray = (y: number, length: number, height: number, color: string, t: number) => {
  // A full wave is two bows, so wrapping after length * 2 is invisible. With length 300 and t = 5
  // the shift is 650 % 600 = 50 and the start is -1450, still left of the edge at -900.
  const start = -900 - length * 2 + ((t * 130) % (length * 2))
  // With length 300 this makes 8 bows, 2400 in all, so even from the furthest start of -1500 the
  // line reaches 900. A quadratic curve rises to half its control height, so 190 gives a crest of
  // 95.
  const bows = repeat(Math.ceil(2200 / length), i => svg`q${length / 2} ${i % 2 ? height : -height} ${length} 0`)
  return line(svg`M${start} ${y}${bows}`, color, 13)
}

/**
 * Seeds i and i + 30 do not overlap for 26 dots, so x and y are drawn from different numbers.
 */
const dots = (t: number) =>
  repeat(26, i =>
    circle(
      chance(i) * 1560 - 780 + wave(t, 5, 8, chance(i)),
      chance(i + 30) * 820 - 410,
      13,
      i % 2 ? '#8FC7D6' : '#B7DDE6',
    ),
  )

export const film: Film = {
  scenes: {
    meadow: t =>
      air('#4FA9D2', '#DDF1F4') +
      clouds(t, white, -330) +
      meadow() +
      at(-560, 300, tree(leaf), 1.9) +
      at(560, 260, house(), 1.2) +
      at(
        40,
        390,
        person(mina, {
          time: t,
          turn: 0.4,
          left: [-42, -128],
          right: [62 + wave(t, 3, 5), -318],
        }),
        1.5,
      ) +
      at(240, 384, person(ali, { time: t + 1, turn: -0.6, mood: 'surprised' }), 1.4),
    // The strips are 14 high on the left and 17 on the right but step by 13.4 and 16.7, so
    // neighbours overlap slightly and show no seams. Each begins to fade in 0.06 after the one
    // before.
    space: (t, part) =>
      rect(-900, -900, 1800, 1900, '#12283D') +
      stars(t, 46, 450) +
      at(-620, -60, sun(210, amber)) +
      at(500, 40, earth(t)) +
      shape('M-360-90L300-20V80L-360-10Z', '#FFF6DC66') +
      repeat(6, i =>
        fade(
          ease(part, 0.4 + i * 0.06, 0.55 + i * 0.06),
          shape(svg`M-360 ${-90 + i * 13.4}L300 ${-20 + i * 16.7}v17L-360 ${-76 + i * 13.4}z`, colours[i] ?? white),
        ),
      ),
    // The radii shrink by 26, equal to the stroke width, so the rings touch. The meadow is painted
    // later and covers their lower part.
    rainbow: t =>
      air('#6FB4CE', '#E9F4EE') +
      `<g fill="none" stroke-width="26" opacity=".85">${repeat(
        6,
        i => `<circle cx="60" cy="300" r="${590 - i * 26}" stroke="${colours[i]}"/>`,
      )}</g>` +
      clouds(t, white, -380) +
      meadow() +
      at(-520, 300, house(cream, coral), 1.6) +
      at(520, 320, tree(green), 1.6) +
      at(280, 330, bush(leaf), 1) +
      fade(0.5, rain(t, 12)),
    // The blue ray is added at 0.4, where its fade also begins, so it does not pop in.
    waves: (t, part) =>
      air('#F6FBFA', '#CFE8E6') +
      ray(-190, 300, 190, colours[0] ?? coral, t) +
      (part > 0.4 ? fade(ease(part, 0.4, 0.5), ray(60, 62, 92, colours[4] ?? sea, t * 2)) : '') +
      water(t, 250, teal) +
      at(-420 + t * 9, 240 + wave(t, 3, 5), boat(), 1.7, wave(t, 4, 3)),
    air: t =>
      air('#EAF6F8', '#D3EBF0') +
      dots(t) +
      ray(-150, 300, 120, colours[0] ?? coral, t * 1.4) +
      ray(190, 300, 120, colours[1] ?? coral, t * 1.4 + 3) +
      repeat(8, i => {
        // A flight lasts 1 / 0.45, about 2.2 time units, and i / 10 staggers the starts.
        const run = (t * 0.45 + i / 10) % 1
        // The whole part of the same sum changes exactly when run wraps, so a streak keeps its
        // direction in flight and gets a new one at the next start. For i = 2 and t = 2 the sum is
        // 1.1, which gives run 0.1 and seed 2 + 7 = 9.
        const angle = chance(i + Math.floor(t * 0.45 + i / 10) * 7) * 360
        // The first five streaks start at y 10 and the other three at 330. Opacity stays at 1
        // until run is about 0.58, then falls to 0 as the flight ends, which hides the jump back.
        return at(
          (i % 5) * 340 - 680,
          i < 5 ? 10 : 330,
          fade(
            Math.min(1, 2.4 - run * 2.4),
            line(svg`M${40 + run * 220} 0q12-30 24 0t24 0t24 0`, colours[4] ?? sea, 9),
          ),
          1,
          angle,
        )
      }),
    // The sun sinks 90 over the scene and is painted before the hills, so they can cover it as it
    // drops.
    sunset: (t, part) =>
      air('#5A5E93', '#FF9E5E') +
      ellipse(0, 130, 900, 230, '#FFB46E55') +
      at(60, 20 + part * 90, sun(130, '#FFD27A')) +
      clouds(t, '#F2A08C', -270) +
      hill(170, 50, '#A8577A', 200, 1000) +
      hill(240, 40, '#6E3F69', 0, 800) +
      shape('M-900 380Q-200 280 900 390V900H-900Z', '#3A2A4D') +
      at(-250, 350, person({ ...mina, top: '#FEA801' }, { away: true }), 1.15) +
      at(-110, 350, person(ali, { away: true, right: [70, -230 + wave(t, 4, 4)] }), 1.2),
  },
  close: { meadow: [120, 90], space: [240, 20], sunset: [-20, 90] },
  cover:
    air('#2F8FC4', '#CDEBF2') +
    `<g fill="none" stroke-width="30">${repeat(
      6,
      i => `<circle cy="260" r="${470 - i * 30}" stroke="${colours[i]}"/>`,
    )}</g>` +
    at(-400, 150, cloud(), 1.9) +
    at(400, 150, cloud(), 1.9) +
    at(-480, -290, sun(70)) +
    hill(150, 50, '#8CCBAA', 0, 1100) +
    ground(250, '#4E9E78') +
    at(0, 350, person(mina, { left: [-66, -290], right: [66, -290] }), 1.5) +
    fade(0.2, ellipse(0, 356, 90, 10, navy)),
}
