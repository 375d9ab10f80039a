/*
 * Builds SVG text for a film about a man and a fridge that has moods. One kitchen function serves
 * all five scenes with a day or night view in its window, and the same crate, hat and disguise are
 * reused so that they look alike from scene to scene. Within a scene, thresholds on part set the
 * order of events.
 */
import { coral, darker, green, honey, ice, mint, night, rose, teal } from '../art/colors.ts'
import { counter, fridge, hangingLamp, picture, room, rug, shelf, speech, windowFrame } from '../art/indoors.ts'
import { air, hill, moon, stars, sun } from '../art/outdoors.ts'
import { facingLeft, person, walking } from '../art/person.ts'
import { at, ease, fade, line, rect, repeat, shape, wave } from '../art/svg.ts'
import { carrot, cheese, hat, plant } from '../art/things.ts'
import { brother, type Film } from './cast.ts'

/**
 * The window spans -640 to -360 across and -270 to -20 down. The sun and moon of the views are
 * placed inside that area, so moving the window means moving them as well.
 */
const kitchen = (view: string) =>
  room('#FBE3D3', '#D9B08C') +
  windowFrame(-640, -270, 280, 250, view) +
  shelf(-230, -130) +
  counter(-760, 580, coral) +
  at(-690, 30, plant(), 0.9) +
  picture(560, -240, teal) +
  rug(40, 370, 840, mint)

const day = air('#8DD0DD', '#F3F6E2') + at(-430, -190, sun(26)) + hill(-60, 30, green, 0, 400)

/**
 * Appending A8 gives an opacity of 168 / 255, about 66%, which needs night to be a six-digit hex
 * colour.
 */
const darkness = rect(-900, -900, 1800, 1900, `${night}A8`)

/**
 * With as const, 'coat' and 'long' keep their literal types instead of widening to string.
 */
const disguised = {
  ...brother,
  top: '#8A4F7D',
  wear: 'coat',
  hair: 'long',
  hairColor: '#6B4230',
} as const

/**
 * Passed in through holding, the hat uses the figure's own coordinates and so follows its position
 * and scale.
 */
const wornHat = at(0, -312, hat(coral), 1)

const talking = (t: number, art: string) => speech(60, -270 + wave(t, 3, 4), art)

const root = shape('M-15 30Q-17-20 0-44Q17-20 15 30Z', '#F0812E') + line('M-10-6h9M11 8H3', '#D3712A', 4)

/**
 * The roots come before the box, so its front hides their lower ends. Their tilt runs from -18 to
 * 5 * 7 - 18 = 17 degrees.
 */
const carrotCrate =
  repeat(6, i => at(-75 + i * 30, -32 - (i % 2) * 12, root, 1, i * 7 - 18)) +
  rect(-100, -20, 200, 84, '#C58A56', 6) +
  line('M-96 8H96M-96 36H96', '#9A6540', 5)

const note =
  rect(-44, -160, 96, 84, honey, 4) +
  line('M-28-138h62M-28-120h46M-28-102h54', '#B98520', 5) +
  rect(-10, -168, 28, 14, coral, 4)

export const film: Film = {
  scenes: {
    // The bubble appears at 0.5 and the surprise follows at 0.55, so he reacts to what is said.
    morning: (t, part) =>
      kitchen(day) +
      hangingLamp(-290) +
      at(290, 300, fridge(t), 1.25) +
      at(
        -130,
        350,
        person(brother, {
          time: t,
          turn: 1,
          mood: part > 0.55 ? 'surprised' : 'happy',
          right: [62, -186 + wave(t, 2, 6)],
        }),
        1.5,
      ) +
      (part > 0.5 ? talking(t, at(0, -4, carrot('#C9D6D2'), 0.7, 30)) : ''),
    carrots: t =>
      kitchen(day) +
      hangingLamp(-290) +
      at(330, 300, fridge(t, 'strict'), 1.25) +
      at(60, 330, carrotCrate, 1.1) +
      at(-470, 350, carrotCrate, 1.1) +
      at(
        -210,
        360,
        person(brother, {
          time: t,
          turn: 0.9,
          mood: 'sad',
          left: [-40, -128],
          right: [58, -196],
          holding: at(60, -214, carrot(), 0.75, 20),
        }),
        1.5,
      ),
    // The dark layer goes over the kitchen but under the fridge and the man, who keep their full
    // colours. He stops walking at 0.34, the fridge wakes at 0.4 and his face falls at 0.5.
    midnight: (t, part) =>
      kitchen(air('#0F2A45', '#3C5F7F') + stars(t) + at(-440, -190, moon(26))) +
      darkness +
      at(
        290,
        300,
        fade(0.2, rect(-150, -430, 300, 460, mint, 40)) + fridge(t, part < 0.4 ? 'asleep' : 'strict'),
        1.25,
      ) +
      at(
        -460 + ease(part, 0, 0.35) * 430,
        350,
        person(brother, {
          ...(part < 0.34 ? walking(t * 0.8) : { right: [70, -190] as const }),
          time: t,
          turn: 1,
          mood: part < 0.5 ? 'calm' : 'sad',
        }),
        1.5,
      ) +
      (part > 0.3 && part < 0.6 ? at(-200, 30, speech(0, -180, at(0, -6, cheese, 0.8))) : ''),
    // The fridge turns from strict to thinking at 0.45 and to happy at 0.72, then opens from 0.74.
    // At 0.86 the cheese leaves the fridge and appears in his hand as he turns to go. That number
    // occurs in the cheese test, the pose switch and the start of the walk; change them together.
    // Both poses start at x -80, so the switch does not jump.
    guest: (t, part) =>
      kitchen(air('#0F2A45', '#3C5F7F') + stars(t) + at(-440, -190, moon(26))) +
      hangingLamp(-290) +
      at(
        330,
        300,
        fridge(t, part < 0.45 ? 'strict' : part < 0.72 ? 'thinking' : 'happy', ease(part, 0.74, 0.8)) +
          (part > 0.8 && part < 0.86 ? at(30, -190, cheese, 0.7) : ''),
        1.25,
      ) +
      (part < 0.86
        ? at(
            -80,
            350,
            person(disguised, {
              time: t,
              turn: 0.8,
              left: [-34, -150],
              right: [50, -176 + wave(t, 2, 6)],
              holding: wornHat,
            }),
            1.5,
          )
        : at(
            -80 - ease(part, 0.86, 1.02) * 800,
            350,
            facingLeft(disguised, {
              ...walking(t * 1.8),
              time: t,
              right: [66, -200],
              holding: wornHat + at(72, -222, cheese, 0.6),
            }),
            1.5,
          )),
    // The 0 keeps the door shut and is needed to reach the note argument after it.
    message: t =>
      kitchen(day) +
      hangingLamp(-290) +
      at(200, 300, fridge(t, 'happy', 0, note), 1.25) +
      at(-60, 330, carrotCrate, 1.1) +
      at(
        -330,
        350,
        person(brother, { time: t, turn: 1, mood: 'surprised', left: [-34, -232], right: [42, -114] }),
        1.5,
      ),
  },
  close: { morning: [110, 10], carrots: [60, 50], midnight: [140, 50], guest: [130, 40], message: [20, 80] },
  cover:
    room(coral, darker(coral, 0.25), 250) +
    rect(-290, -330, 580, 700, rose, 290) +
    at(-120, 330, fridge(1), 1.5) +
    at(
      180,
      350,
      facingLeft(disguised, { turn: 0.8, right: [60, -200], holding: wornHat + at(66, -222, cheese, 0.6) }),
      1.5,
    ),
  coverSides: at(-450, 280, carrotCrate, 1.5) + at(540, 250, plant(ice), 2.4),
}
