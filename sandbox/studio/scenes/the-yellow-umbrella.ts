/*
 * Builds SVG text for a film about an umbrella left behind on a bus and an apple given at the bus
 * stop. A street function paints the outdoor backdrop in wet or sunny colours, and the figures,
 * bus and weather are laid over it. Changes of pose and the passing of objects hang on thresholds
 * of part, while t drives the steady movement.
 */
import { amber, cream, green, honey, mint, steel, teal } from '../art/colors.ts'
import { opening } from '../art/indoors.ts'
import { air, bus, busStop, cloud, clouds, ground, rain, sun, town, tree } from '../art/outdoors.ts'
import { facingLeft, person, walking } from '../art/person.ts'
import { at, ease, ellipse, fade, line, rect, repeat, wave } from '../art/svg.ts'
import { apple, closedUmbrella, openBook, umbrella } from '../art/things.ts'
import { type Film, oldMan, sara } from './cast.ts'

/**
 * The ground bands are painted from the top down, so each later one covers the lower part of the
 * one before. That leaves an edge 14 high, from 186 to 200, and the road from 330.
 */
const street = (skyTop: string, skyLow: string, far: string, lit: string) =>
  air(skyTop, skyLow) +
  at(0, 190, town(far, lit)) +
  ground(186, '#9FB4B6') +
  ground(200, '#C9D3CF') +
  ground(330, '#6F858C') +
  repeat(7, i => rect(-860 + i * 270, 388, 120, 10, cream, 5))

/**
 * Nothing in the street depends on time, so this one string serves both rainy scenes.
 */
const wetStreet = street('#6E95A1', '#B5CDD0', '#7FA3AB', honey)

/**
 * One phase, the fraction of t * 0.9, widens the ring while it fades, so it vanishes just before
 * starting again. At t = 1 the phase is 0.9, the radii are 45 and 6, and the opacity is about 0.1.
 */
const puddle = (x: number, y: number, t: number) =>
  ellipse(x, y, 90, 12, '#A9BFC3') +
  fade(
    1 - ((t * 0.9) % 1),
    `<ellipse cx="${x}" cy="${y}" rx="${Math.round(((t * 0.9) % 1) * 50)}" ry="${Math.round(((t * 0.9) % 1) * 7)}" fill="none" stroke="#fff" stroke-width="3"/>`,
  )

const reading = (t: number) =>
  person(sara, {
    time: t,
    turn: -0.5,
    left: [-44, -160],
    right: [50, -204],
    holding: at(-40, -172, openBook(green), 0.62) + at(52, -308 + wave(t, 3, 2), umbrella(), 2),
  })

/**
 * Here x is the middle of the seat. The bus places seats 420 apart, which leaves 40 between backs
 * that are 380 wide.
 */
const seat = (x: number) => rect(x - 190, 130, 380, 420, teal, 60) + rect(x - 150, 158, 300, 26, green, 13)

export const film: Film = {
  scenes: {
    rain: t =>
      wetStreet +
      clouds(t, '#8FB0B8', -380) +
      puddle(-420, 300, t) +
      at(260, 300, busStop, 1.25) +
      at(-60, 312, reading(t), 1.3) +
      puddle(470, 290, t + 0.5) +
      rain(t),
    // The seats come last so that they hide the lower bodies of the passengers. The straps hang
    // from y -398, the lower edge of the amber rail, and swing about that point.
    bus: t => {
      // Both windows get the same view, so the town moves at one speed behind them.
      const view = air('#7C9FA9', '#BCD2D4') + at(0, 120, town('#86A8B0', honey, t * 90))
      return (
        rect(-900, -900, 1800, 1900, '#EBDDBE') +
        opening(-700, -330, 620, 380, view) +
        opening(-20, -330, 720, 380, view) +
        line('M-700-330H-80V50H-700ZM-20-330H700V50H-20Z', steel, 16) +
        rect(-900, -420, 1800, 22, amber) +
        repeat(4, i =>
          at(
            -560 + i * 360,
            -398,
            line('M0 0V46', steel, 6) + rect(-20, 44, 40, 34, amber, 10),
            1,
            wave(t, 2.2, 4, i * 0.1),
          ),
        ) +
        rect(-370, 0, 300, 500, green, 60) +
        rect(50, 0, 300, 500, green, 60) +
        at(
          -220,
          560 + wave(t, 1.1, 2),
          person(sara, {
            time: t,
            turn: 0.8,
            left: [-30, -130],
            right: [30, -130],
          }),
          1.9,
        ) +
        at(-440, 180, closedUmbrella(), 2.6, 8) +
        at(
          200,
          570 + wave(t, 1.1, 2, 0.3),
          person(oldMan, {
            time: t + 2,
            turn: -0.8,
            mood: 'sad',
            left: [-24, -150],
            right: [24, -150],
          }),
          1.9,
        ) +
        at(0, 150, seat(-640) + seat(-220) + seat(200) + seat(620))
      )
    },
    // The distance and the first argument of bus use the same ease, so they start and stop
    // together. Sara looks surprised at 0.35, just as the bus pulls out with the umbrella inside,
    // and switches to the walking pose after 0.6.
    leaving: (t, part) =>
      wetStreet +
      clouds(t, '#8FB0B8', -380) +
      at(-600, 300, busStop, 1.25) +
      at(
        250 + ease(part, 0.35, 0.8) * 1200,
        360,
        bus(ease(part, 0.35, 0.8) * 8, at(-60, -188, umbrella(), 0.8)),
        1.25,
      ) +
      at(
        -330 + ease(part, 0.55, 1.1) * 700,
        350,
        part > 0.6
          ? person(sara, { ...walking(t * 1.6), mood: 'sad', time: t })
          : person(sara, {
              time: t,
              turn: 1,
              mood: part > 0.35 ? 'surprised' : 'happy',
              right: part > 0.35 ? [74, -250] : [42, -114],
            }),
        1.3,
      ) +
      rain(t),
    // The apple changes hands at 0.72: he holds it up to and including that value, she holds it
    // above it, so it is never drawn twice or missing in between. Her hand is already out from
    // 0.66. Keep both tests on the same number.
    sunny: (t, part) =>
      street('#8CCFDC', '#E6F4EC', '#B9D9D4', cream) +
      at(-560, -270, sun(62)) +
      clouds(t, '#FFFFFF', -350) +
      at(-560, 240, tree(), 1.5) +
      at(590, 240, tree(green), 1.3) +
      at(330, 300, busStop, 1.25) +
      at(
        -150,
        316,
        person(sara, {
          time: t,
          turn: 0.8,
          right: part > 0.66 ? [62, -164] : [42, -114],
          holding: part > 0.72 ? at(66, -184, apple(), 0.5) : '',
        }),
        1.3,
      ) +
      at(
        110,
        316,
        facingLeft(oldMan, {
          time: t + 1,
          turn: 0.8,
          left: [-52, -128],
          right: part > 0.5 ? [66, -164] : [42, -114],
          holding:
            at(-56, -104, closedUmbrella(), 1.2) + (part > 0.5 && part <= 0.72 ? at(68, -184, apple(), 0.5) : ''),
        }),
        1.3,
      ),
  },
  close: { rain: [0, 40], bus: [0, 40], sunny: [10, 80] },
  cover:
    air('#3C8E8A', '#A9D6CC') +
    at(-420, -330, cloud(mint), 1.5) +
    at(400, -300, cloud(mint), 1.3) +
    at(0, 190, town('#5FA79F', honey)) +
    ground(186, '#0F5349') +
    ground(198, '#2A7F71') +
    ground(330, teal) +
    ellipse(-20, 298, 150, 16, teal) +
    at(-40, 296, reading(1), 1.6) +
    fade(0.8, rain(0.4, 26)),
  coverSides: at(-420, 290, busStop, 1.2),
}
