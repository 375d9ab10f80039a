/*
 * Builds SVG text for a film about a lighthouse, a hidden box and a letter. The scenes are
 * functions of a running time t and, where something changes along the way, of part, the progress
 * through the scene; the cover is a string built once at load. Pieces are joined with +, so later
 * ones are painted over earlier ones.
 */
import { bird } from '../art/animals.ts'
import { amber, brick, cream, darker, honey, sand, sea, steel, white, wood } from '../art/colors.ts'
import { opening, room, windowFrame } from '../art/indoors.ts'
import { air, clouds, hill, lighthouse, moon, stars, sun, water } from '../art/outdoors.ts'
import { facingLeft, person } from '../art/person.ts'
import { at, chance, circle, ease, fade, line, rect, repeat, shape, wave } from '../art/svg.ts'
import { fishingBoat, key, lamp, lens, letter } from '../art/things.ts'
import { aunt, type Film, nephew, oldMan } from './cast.ts'

/**
 * Rock and grass begin with the same curve from -900, 210 to -210, 230, so change both paths
 * together or the grass leaves the edge of the rock.
 */
const cliff = (color: string, grass: string) =>
  shape('M-900 210C-640 170-330 180-210 230C-130 270-120 360-40 420L-60 900H-900Z', color) +
  shape('M-900 210C-640 170-330 180-210 230C-190 240-176 252-164 264C-330 226-640 230-900 260Z', grass)

/**
 * Five rows of eight blocks, with odd rows shifted by 110. Block 9 is column 1 of row 1, so it
 * lands at x -860 + 230 + 110 = -520 and y -420 + 120 = -300.
 */
const stones = (color: string) =>
  repeat(40, i =>
    rect(
      -860 + (i % 8) * 230 + (Math.floor(i / 8) % 2) * 110,
      -420 + Math.floor(i / 8) * 120,
      120 + chance(i) * 70,
      52,
      color,
      14,
    ),
  )

const box =
  rect(-70, -40, 140, 84, steel, 8) + rect(-70, -40, 140, 26, darker(steel), 8) + rect(-14, -24, 28, 26, amber, 5)

/**
 * The narrow end lies on the local origin, so turning by angle keeps it at the lamp. If the
 * lighthouse in the light scene moves, this point must move too.
 */
const beam = (angle: number) => at(-460, -294, fade(0.35, shape('M0-8L1500-130V130L0 8Z', '#FFF1C9')), 1, angle)

const doorway = (t: number) =>
  air('#8CCBD8', '#FBE9C6') + at(70, -120, sun(30, amber)) + water(t, 40, sea) + hill(200, 14, '#6DA583', 0, 500)

export const film: Film = {
  scenes: {
    lighthouse: t =>
      air('#86B9C6', '#F0EBD8') +
      clouds(t * 4, white, -350) +
      water(t * 2, 130, sea) +
      cliff('#8C7A6B', '#6DA583') +
      at(-460, 204, lighthouse(), 1.35) +
      repeat(3, i => at(150 + i * 130 + t * 6, -160 + i * 46, bird(t + i))) +
      at(-250, 246, person(aunt, { time: t, turn: -0.6, left: [-60, -250 + wave(t, 2, 5)] }), 0.72) +
      at(-170, 262, person(nephew, { time: t + 1, turn: -0.6, mood: 'surprised' }), 0.68),
    // The loose stone, centred at -345, 78, first covers the dark hole exactly: -420 to -270
    // across and 30 to 126 down. It ends 170 further left and 290 lower. The box fades in from
    // 0.45, when that move ends, and at scale 0.72 it is about 101 wide, inside the 150 of the
    // hole.
    stairs: (t, part) =>
      rect(-900, -900, 1800, 1900, '#D9C8AC') +
      stones('#CDB998') +
      windowFrame(-90, -330, 150, 220, air('#86B9C6', '#F0EBD8') + water(t, -170, sea), wood) +
      repeat(7, i => rect(60 + i * 120, 330 - i * 76, 900, 90, i % 2 ? '#A98F70' : '#B89C7B', 6)) +
      rect(-900, 390, 1800, 500, '#8F7759') +
      rect(-420, 30, 150, 96, '#5F4C38', 12) +
      fade(ease(part, 0.45, 0.55), at(-345, 90, box, 0.72)) +
      at(-345 - ease(part, 0.2, 0.45) * 170, 78 + ease(part, 0.2, 0.45) * 290, rect(-75, -48, 150, 96, '#C2AC88', 12)) +
      at(-130, 410, person(nephew, { time: t, turn: -1, mood: 'surprised', left: [-70, -186] }), 1.35) +
      at(400, 180, person(aunt, { time: t, turn: -0.8, left: [-58, -150 + wave(t, 1, 12)] }), 1.25),
    // Time is ignored; part alone fades in the lens. It is painted between the dark lining and the
    // lapels, so the lapels overlap it.
    letter: (_t, part) =>
      rect(-900, -900, 1800, 1900, '#A8754B') +
      repeat(6, i => rect(-900, -400 + i * 160, 1800, 5, '#8F5F3A')) +
      at(
        -330,
        0,
        rect(-210, -270, 420, 540, '#00000022', 8) +
          rect(-220, -280, 420, 540, cream, 8) +
          line(
            repeat(8, i => `M-170 ${-210 + i * 52}h${i % 3 === 2 ? 200 : 320}`),
            sand,
            9,
          ) +
          at(110, 214, circle(0, 0, 26, brick)),
        1,
        -5,
      ) +
      at(
        350,
        30,
        rect(-250, -210, 500, 440, '#2F5D86', 70) +
          shape('M-110-210H110L150 60L0 190L-150 60Z', '#1D4263') +
          fade(ease(part, 0.35, 0.5), at(0, 0, lens, 2.5, 12)) +
          shape('M-110-210L-250-120L-190 20L-150 60ZM110-210L250-120L190 20L150 60Z', '#3F729F') +
          line('M0 190V230', '#1D4263', 8) +
          circle(-40, 206, 12, honey),
      ) +
      at(20, -330, lamp(), 1.7) +
      at(640, -310, key(), 1.3, 24),
    // After part 0.7 the signal is lit for the first 0.4 of a cycle lasting 1 / 1.6 = 0.625 time
    // units: t = 2 gives 3.2 % 1 = 0.2, lit, and t = 1 gives 0.6, dark. Boat and signal share the
    // t * 3 drift, so change it in both.
    light: (t, part) => {
      const on = ease(part, 0.36, 0.42)
      const flash = part > 0.7 && (t * 1.6) % 1 < 0.4 ? 1 : 0
      return (
        air('#0C2036', '#37617B') +
        stars(t) +
        at(560, -320, moon(42)) +
        water(t, 130, '#1E4D66', '#7FB0C2') +
        fade(on, beam(wave(t, 9, 14) + 10)) +
        at(430 + t * 3, 190 + wave(t, 3, 4), fishingBoat(), 0.9) +
        fade(flash, circle(452 + t * 3, 148, 30, '#FFE9A8')) +
        cliff('#2B3440', '#2F5A55') +
        at(-460, 204, lighthouse(on > 0.5 ? '#FFE9A8' : '#4A6472'), 1.35) +
        fade(on * 0.4, circle(-460, -296, 74, '#FFF1C9')) +
        at(-250, 246, person(aunt, { away: true, right: [58, -240] }), 0.72) +
        at(-170, 262, person(nephew, { away: true }), 0.68)
      )
    },
    // Spreading oldMan into a new object recolours his top here and leaves the shared cast entry
    // alone. The letter is placed by the left hand's coordinates, so move the two together.
    door: (t, part) =>
      room('#E9DCC2', '#A98F70') +
      stones('#DFD0B2') +
      rect(-900, 250, 1800, 900, '#A98F70') +
      rect(-190, -262, 380, 524, wood, 12) +
      opening(-166, -236, 332, 496, doorway(t)) +
      at(
        0,
        290,
        person(
          { ...oldMan, top: '#2F5D86' },
          {
            time: t,
            right: part > 0.5 ? [34, -170] : [42, -114],
            left: [-36, -150],
            holding: at(-36, -142, letter(), 0.5),
          },
        ),
        1.35,
      ) +
      at(430, 390, facingLeft(aunt, { time: t + 1, turn: 1, mood: part < 0.4 ? 'surprised' : 'happy' }), 1.55) +
      at(-460, 390, person(nephew, { time: t + 2, turn: 1, mood: part < 0.4 ? 'surprised' : 'happy' }), 1.5),
  },
  close: { lighthouse: [-330, 0], stairs: [-210, 150], letter: [260, 10], door: [0, 80] },
  cover:
    air('#12304A', '#F0A06A') +
    stars(0, 30, -100) +
    water(2, 190, '#24566E', '#8FBCCB') +
    at(0, -262, shape('M0-8L1200-190V130L0 8ZM0-8L-1200-190V130L0 8Z', '#FFF1C944')) +
    shape('M-420 900C-330 330-230 230 0 230C230 230 330 330 420 900Z', '#2B3440') +
    at(0, 240, lighthouse('#FFE9A8'), 1.35) +
    at(470, 250, fishingBoat(), 1.2),
}
