/*
 * Builds SVG text for a film of a train journey from dusk to a morning by the sea. Carriages, an
 * engine and a compartment are put together from small parts, and the compartment takes its window
 * view as an argument, so evening and morning share one interior. Views take the time t and shift
 * their scenery to the left, which makes the train seem to run to the right.
 */
import { cat } from '../art/animals.ts'
import { amber, bark, coral, darker, green, honey, ink, leaf, night, sea, teal, white } from '../art/colors.ts'
import { opening } from '../art/indoors.ts'
import { air, clouds, ground, hill, moon, pine, stars, sun, town, water } from '../art/outdoors.ts'
import { facingLeft, person, sitting } from '../art/person.ts'
import { at, circle, ease, line, mirror, rect, repeat, shape, wave } from '../art/svg.ts'
import { bag, basket, bread, clock, cup, fishingBoat, steam } from '../art/things.ts'
import { colleague, type Film, newcomer, traveller, villager } from './cast.ts'

/**
 * The coupling reaches x 308, and the next vehicle, placed 610 further on, begins at 310. A change
 * of body width must keep that spacing in step with the offsets in train.
 */
const carriage = (lit: string) =>
  rect(-300, -190, 590, 170, teal, 18) +
  rect(-300, -70, 590, 12, amber) +
  repeat(5, i => rect(-272 + i * 112, -160, 86, 62, lit, 10)) +
  repeat(4, i => circle([-230, -170, 160, 220][i] ?? 0, -16, 20, ink)) +
  rect(288, -60, 20, 12, ink)

/**
 * The amber band, window height and wheel line match those of carriage, so the two join up in one
 * row.
 */
export const engine = (lit: string) =>
  shape('M-300-190H180Q280-180 300-60V-20H-300Z', teal) +
  shape('M-300-70H298L300-58H-300Z', amber) +
  shape('M170-164Q236-158 258-98H170Z', lit) +
  repeat(3, i => rect(-272 + i * 112, -160, 86, 62, lit, 10)) +
  circle(272, -44, 10, honey) +
  repeat(4, i => circle([-230, -170, 140, 200][i] ?? 0, -16, 20, ink))

/**
 * The engine leads on the right, and three carriages trail at steps of 610, from x -1520 to 910 in
 * all before scaling.
 */
const train = (lit: string = honey) =>
  at(610, 0, engine(lit)) + carriage(lit) + at(-610, 0, carriage(lit)) + at(-1220, 0, carriage(lit))

const bench =
  rect(-900, -150, 250, 700, coral, 50) +
  rect(-900, 236, 460, 70, darker(coral, 0.06), 26) +
  rect(-900, 290, 440, 300, darker(coral, 0.2))

/**
 * The view is inset 26 on all sides of the dark frame: -400 + 26 = -374 and 800 - 52 = 748. The
 * right bench is the left one mirrored, so edits to bench show on both sides.
 */
const cabin = (view: string) =>
  rect(-900, -900, 1800, 1900, '#E3C79C') +
  rect(-900, 120, 1800, 900, '#C39A6B') +
  rect(-900, 340, 1800, 900, '#9A6F48') +
  rect(-400, -390, 800, 470, bark, 34) +
  opening(-374, -364, 748, 418, view) +
  rect(-374, -200, 748, 7, bark) +
  bench +
  mirror(bench)

const desk = (things: string) => rect(-18, 150, 36, 200, darker(bark)) + rect(-250, 134, 500, 24, bark, 10) + things

/**
 * The nearer hill moves three times as fast as the far one, 60 against 20 per unit of t, which
 * gives depth.
 */
const dusk = (t: number) =>
  air('#465A86', '#F5B27A') + hill(-60, 60, '#7C6C8E', -t * 20, 700) + hill(-10, 40, '#5B5A7C', -t * 60, 520)

const dawn = (t: number) =>
  air('#8FC7D6', '#FFE0AE') +
  at(150, -120, sun(40, amber)) +
  hill(-40, 40, '#8DBFAE', -t * 30, 600) +
  hill(10, 30, green, -t * 70, 500)

/**
 * Speeds grow towards the viewer, 10 for the far hill, 14 for the town and 25 for the near hill;
 * keep that order or the depth is lost.
 */
const landscape = (t: number) =>
  air('#0F2A45', '#3C5F7F') +
  stars(t) +
  at(360, -250, moon(62)) +
  hill(90, 110, '#274A63', -t * 10, 900) +
  at(-620 - t * 14, 110, town('#1D3C53', honey), 0.5) +
  hill(170, 50, '#1B3A50', -t * 25, 700)

/**
 * The sea scene passes the running time, while photo passes 0 and so gets the same view standing
 * still.
 */
const seaView = (t: number) =>
  air('#7FC6DA', '#FDEBC8') +
  at(-260, -90, sun(66, amber)) +
  water(t, 20, sea) +
  at(60 + t * 6, 50 + wave(t, 3, 3), fishingBoat(), 1)

/**
 * The base of the head is on y 0, the point it turns about, so the sway moves the ear tips most
 * and the base least.
 */
const ears = (t: number, color = '#F0B25B') =>
  at(
    0,
    0,
    shape('M-120 0C-130-110-80-130-70-130L-62-214L-8-146H8L62-214L70-130C80-130 130-110 120 0Z', color) +
      line('M-22-130V-92M0-134V-88M22-130V-92', '#D08F3A', 11),
    1,
    wave(t, 4, 2),
  )

const leafSprig =
  line('M0 60Q10 0 0-60', leaf, 5) +
  repeat(5, i =>
    at(4, 40 - i * 22, shape('M0 0Q20-24 46-14Q30 8 0 0Z', i % 2 ? leaf : green), i % 2 ? 1 : 0.9, i % 2 ? 0 : 200),
  )

/**
 * In cabin-morning the traveller's time is held at 0 until part 0.45, so he sits still before the
 * surprise. The cat then slides from x 180 to -10, and the stroke beside it is dropped at 0.5, as
 * the slide begins.
 */
export const film: Film = {
  scenes: {
    station: (t, part) =>
      air('#5C6C98', '#F7BE85') +
      at(0, 120, town('#6D6D92', honey)) +
      ground(100, '#5A5670') +
      at(-240 + ease(part, 0.6, 1.15) * 900, 226, train(), 1.35) +
      ground(236, '#D8C3A0') +
      rect(-900, 236, 1800, 16, '#C4AB84') +
      rect(-900, -450, 1800, 70, teal) +
      repeat(3, i => rect(-560 + i * 540, -400, 22, 640, darker(teal))) +
      at(0, -318, line('M0-80V-40', ink, 6) + clock(10, 5), 1.2) +
      at(-460, 366, person(newcomer, { time: t, turn: 1 }), 1.4) +
      at(-330, 320, bag(green), 1.15) +
      at(-90, 390, person(traveller, { time: t + 1, turn: 0.6 }), 1.4) +
      at(40, 336, bag(), 1.3) +
      at(380, 372, person(colleague, { time: t, turn: -0.8 }), 1.4) +
      at(510, 330, bag(amber), 1.1),
    // The sitting pose is spread first so that the arms given after it win. The cat is painted
    // before the basket, whose front can then cover it.
    cabin: t =>
      cabin(dusk(t)) +
      at(
        -560,
        346 + wave(t, 1.3, 2),
        person(villager, {
          ...sitting,
          time: t,
          left: [20, -104],
          right: [72 + wave(t, 3, 8), -150],
        }),
        1.65,
      ) +
      at(
        560,
        346 + wave(t, 1.3, 2, 0.4),
        facingLeft(traveller, {
          ...sitting,
          time: t + 1.4,
          left: [10, -100],
          right: [66, -150],
          holding: at(70, -212, cup(green), 0.5),
        }),
        1.65,
      ) +
      desk(
        at(-130, 78, at(0, 30, cat(t), 0.72) + basket, 1.25) +
          at(50, 104, bread, 0.9) +
          at(170, 102, steam(t) + cup(), 0.7),
      ),
    // The nine pines stand 230 apart, and 9 * 230 = 2070 is the wrap length, so the row repeats
    // without a gap. The remainder is taken twice because % keeps a minus sign: tree 0 at t = 1
    // gives -120, then 1950, then x 920.
    night: t =>
      landscape(t) +
      at(-60 + t * 12, 236, train(), 0.85) +
      ground(238, '#12293A') +
      repeat(9, i =>
        at(((((i * 230 - t * 120) % 2070) + 2070) % 2070) - 1030, 430 + (i % 3) * 34, pine(night), 1 + (i % 3) * 0.25),
      ),
    'cabin-morning': (t, part) =>
      cabin(dawn(t)) +
      at(
        480,
        346,
        facingLeft(traveller, {
          ...sitting,
          time: part < 0.45 ? 0 : 1 + t,
          mood: part < 0.45 ? 'calm' : 'surprised',
          left: [20, -104],
          right: [40, -104],
        }),
        1.65,
      ) +
      desk(
        at(-180, 102, cup(), 0.7) +
          at(
            180 - ease(part, 0.5, 0.75) * 190,
            136,
            (part < 0.5 ? line(`M18-50L${104 + wave(t, 1.2, 6)}-74`, '#F0B25B', 14) : '') + mirror(cat(t)),
            1.6,
          ),
      ),
    // The view fills the picture first; the wooden bands then cover it above -400 and below 330,
    // leaving the window. The amber strips lie across those two edges.
    sea: (t, part) =>
      seaView(t) +
      clouds(t, white, -310) +
      rect(-900, -900, 1800, 500, bark) +
      rect(-900, 330, 1800, 700, bark) +
      rect(-900, 318, 1800, 20, amber) +
      rect(-900, -412, 1800, 16, amber) +
      at(-330, 420, ears(t), 1.2) +
      at(
        480,
        680,
        person(traveller, {
          away: true,
          right: [52 + wave(t, 4, 3), part > 0.5 ? -240 : -114],
        }),
        2,
      ),
    // Shadow, print and picture form one group, so the tilt of -4 turns them together.
    photo: t =>
      rect(-900, -900, 1800, 1900, '#C99A68') +
      repeat(6, i => rect(-900, -420 + i * 160, 1800, 4, '#B5854F')) +
      at(
        0,
        0,
        rect(-376, -286, 770, 600, '#00000022', 10) +
          rect(-390, -300, 780, 600, white, 10) +
          opening(-356, -266, 712, 470, seaView(0) + at(372, 300, ears(0), 1.2)),
        1,
        -4,
      ) +
      at(560, 250, steam(t) + cup(), 1.9) +
      at(-600, -230, leafSprig, 1.6),
  },
  close: { station: [-60, 110], cabin: [-240, 90], sea: [120, 130] },
  cover:
    air('#0F2A45', '#3C5F7F') +
    stars(0) +
    at(120, -250, moon(80)) +
    hill(90, 110, '#274A63', 0, 900) +
    at(-150, 130, train(), 0.95) +
    ground(128, '#12293A') +
    repeat(7, i => at(-780 + i * 250, 300 + (i % 2) * 50, pine(night), 0.8)) +
    hill(330, 30, '#0E2231', 100, 1600) +
    at(-10, 350, cat(0), 2),
}
