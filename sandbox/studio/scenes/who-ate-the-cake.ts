/*
 * Builds SVG text for a film about a cake that is found half eaten and a trail that leads away
 * from it. Two scenes share the kitchen and its cake table, a third uses the kitchen with the
 * family in it, and the garden at the end has its own lawn, tree and eating figure. The share of
 * cake left is passed as a number, 1 at first and 0.5 afterwards.
 */
import { dog } from '../art/animals.ts'
import { amber, coral, cream, green, honey, leaf, mint, teal, white } from '../art/colors.ts'
import {
  counter,
  curtains,
  door,
  hangingLamp,
  picture,
  plate,
  room,
  rug,
  shelf,
  table,
  windowFrame,
} from '../art/indoors.ts'
import { air, bush, clouds, flower, ground, hill, house, sun, tree } from '../art/outdoors.ts'
import { facingLeft, person, sitting } from '../art/person.ts'
import { at, circle, ellipse, rect, repeat, wave } from '../art/svg.ts'
import { apple, ball, cake, cakeSlice, fork, plant, steam } from '../art/things.ts'
import { ali, type Film, father, grandmother, mina, oldMan } from './cast.ts'

/**
 * This still picture is what shows in the kitchen window; the garden scene is painted by lawn
 * instead.
 */
const garden = air('#9BD5DE', '#EAF5E4') + hill(60, 40, leaf, 120, 500)

/**
 * Window and curtains share the same left edge and width, so move or resize them together.
 */
const kitchen = (lamp = 40) =>
  room('#F8E3BE', '#D8A873') +
  windowFrame(-620, -250, 260, 250, garden) +
  curtains(-620, -276, 260, 290, coral) +
  shelf(330, -190) +
  shelf(330, -80) +
  counter(270, 560) +
  at(660, 40, plant(), 0.9) +
  hangingLamp(lamp) +
  rug(0, 370, 900, mint)

/**
 * The extra art is added last and in scene coordinates, so steam meant for the cake has to use the
 * cake's x of 40.
 */
const cakeTable = (left: number, extra = '') => at(0, 190, table(420)) + at(40, 132, cake(left), 1.4) + extra

const sponge = rect(-22, -14, 44, 28, honey, 8) + circle(-8, -3, 4, amber)

/**
 * Colour and height both follow i % 3, and i / 8 shifts the sway so that the flowers do not nod in
 * step. Flower 4 stands at -740 + 820 = 80, 406 and is coral.
 */
const lawn = (t: number) =>
  air('#8FD0DC', '#F2F6DF') +
  at(-580, -290, sun(56)) +
  clouds(t, white, -340) +
  hill(120, 50, '#8CC7A6', 0, 900) +
  at(-540, 160, house(), 1.7) +
  ground(170, '#6DB58E') +
  hill(300, 22, '#57A47D', 200, 800) +
  repeat(8, i =>
    at(-740 + i * 205, 390 + (i % 3) * 16, flower([amber, coral, cream][i % 3]), 1.1, wave(t, 4, 4, i / 8)),
  )

/**
 * Math.max cuts off the negative half of the wave, so the hand rests and then lifts. The fork uses
 * the same expression and stays 38 above the hand; change both or it drifts away.
 */
const grandfather = (t: number) =>
  person(
    { ...oldMan, top: amber, wear: 'shirt' },
    {
      ...sitting,
      time: t,
      left: [30, -124],
      right: [62, -150 - Math.max(0, wave(t, 2.4, 44))],
      holding:
        at(48, -152, plate + at(0, -18, cakeSlice, 0.5), 0.62) +
        at(66, -188 - Math.max(0, wave(t, 2.4, 44)), fork, 0.4, 200),
    },
  )

/**
 * Apple i takes its x from the first list and its y from the second, so apple 3 hangs at 110,
 * -420. A new apple needs an entry in both lists and a higher count.
 */
const appleTree =
  at(0, 0, tree(leaf), 2.7) +
  repeat(7, i =>
    at([-130, -60, 20, 110, 150, -10, -150][i] ?? 0, [-330, -450, -330, -420, -310, -540, -380][i] ?? 0, apple(), 0.42),
  )

export const film: Film = {
  scenes: {
    // She stands still until 0.6, then moves left in proportion to part: at 0.8 she has gone 180
    // and at 1 she has gone 360.
    kitchen: (t, part) =>
      kitchen() +
      at(
        -230 - Math.max(0, part - 0.6) * 900,
        330,
        person(grandmother, {
          time: t,
          turn: part > 0.6 ? -0.8 : 0.8,
          right: part > 0.6 ? [42, -114] : [66, -150],
        }),
        1.5,
      ) +
      cakeTable(1, at(40, 60, steam(t), 1.4)),
    half: t =>
      kitchen() +
      at(
        -260,
        330 + wave(t, 0.9, 2),
        person(grandmother, {
          time: t,
          turn: 0.8,
          mood: 'surprised',
          left: [-34, -232],
          right: [40, -232],
        }),
        1.5,
      ) +
      cakeTable(0.5),
    // The father's hand and the piece of sponge share one wave, which keeps the piece in his grip.
    family: t =>
      kitchen(-40) +
      at(
        -420,
        340,
        person(father, {
          time: t,
          turn: 0.7,
          mood: 'calm',
          right: [64, -190 + wave(t, 1.6, 6)],
          holding: at(70, -214 + wave(t, 1.6, 6), sponge),
        }),
        1.5,
      ) +
      at(
        -60,
        350,
        person(ali, {
          time: t + 1,
          turn: 0.3,
          left: [-30, -140],
          right: [34, -140],
          holding: at(2, -140, ball, 0.7),
        }),
        1.2,
      ) +
      at(270, 350, dog(t), 1.5) +
      at(540, 350, facingLeft(grandmother, { time: t + 2, turn: 1, mood: 'calm' }), 1.45),
    // Mark i appears once part passes i / 11, so the ninth comes at about 0.73 and the whole trail
    // stays in view for the rest. It runs from -330, 300 to 438, 124, close to the door at x 450.
    marks: (t, part) =>
      room('#F8E3BE', '#E0B27C', 60) +
      at(450, -190, door(0)) +
      at(-640, -90, picture(0, -230)) +
      at(-560, 190, table(330)) +
      at(-540, 140, cake(0.5), 1.2) +
      repeat(9, i =>
        part * 11 > i
          ? at(
              -330 + i * 96,
              300 - i * 22 + (i % 2) * 34,
              ellipse(0, 0, 20, 9, '#7A4A30') + circle(24, -2, 6, '#7A4A30'),
              1,
              -12,
            )
          : '',
      ) +
      at(
        40,
        420,
        person(mina, {
          time: t,
          turn: 0.9,
          mood: 'surprised',
          right: [74, -150 + wave(t, 1.5, 4)],
        }),
        1.15,
      ),
    garden: t =>
      lawn(t) +
      at(330, 330, appleTree) +
      at(170, 370, grandfather(t), 1.45) +
      at(640, 350, bush(green), 1.4) +
      at(
        -400,
        370,
        person(grandmother, {
          time: t + 1,
          turn: 1,
          mood: 'calm',
          left: [-22, -150],
          right: [30, -150],
        }),
        1.45,
      ) +
      at(-180, 384, person(mina, { time: t, turn: 1 }), 1.1),
  },
  close: { kitchen: [-60, 60], half: [-60, 60], family: [-130, 110], marks: [60, 180], garden: [230, 110] },
  cover:
    room('#F6B99A', teal, 190) +
    ellipse(0, 210, 420, 60, '#0F5349') +
    at(0, -60, circle(0, 0, 300, honey)) +
    at(70, 90, cake(0.5), 4) +
    at(235, 160, cakeSlice, 1.5),
  coverSides: at(-330, 260, dog(0), 1.6) + at(420, 200, fork, 2.2, 24),
}
