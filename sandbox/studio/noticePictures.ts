// Makes the pictures of notices and reminders: npx tsx sandbox/studio/noticePictures.ts
import {
  amber,
  bark,
  brick,
  cream,
  fog,
  green,
  honey,
  leaf,
  mint,
  navy,
  night,
  sand,
  sky,
  teal,
  white,
} from './art/colors.ts'
import { bus, cloud, hill, house, moon, sun, tree } from './art/outdoors.ts'
import { at, circle, ellipse, line, rect, shape } from './art/svg.ts'
import { apple, bowl, bread, clock, cup, openBook } from './art/things.ts'
import { save } from './savePicture.ts'

/**
 * The clapper comes first, so the bell, which ends at y 38, covers the top of its circle, which
 * begins at 35. The darker shape shares the bell's right edge and shades that side.
 */
const bell =
  circle(0, 46, 11, bark) +
  shape('M-50 38Q-36 24-36-6Q-36-44 0-48Q36-44 36-6Q36 24 50 38Z', amber) +
  shape('M14-46Q36-38 36-6Q36 24 50 38H22Q14 0 14-46Z', '#E79600') +
  line('M0-48V-58', bark, 8)

/**
 * The inner pair comes first: a count of 0 gives a bare bell, 1 the inner waves, 2 both pairs.
 */
const waves = (count: number) =>
  ['M58-30Q70-6 58 18M-58-30Q-70-6-58 18', 'M74-44Q94-6 74 32M-74-44Q-94-6-74 32']
    .slice(0, count)
    .map(path => line(path, green, 8))
    .join('')

// The position of each name is its count of waves, so the order of the names matters.
for (const [count, name] of ['minimal', 'normal', 'maximum'].entries()) {
  save(`img_${name}_intensity`, [-100, -100, 200, 200], bell + waves(count))
}

save(
  'img_bell_cta',
  [-120, -110, 240, 220],
  circle(0, 0, 100, mint) + ellipse(0, 78, 60, 8, green) + at(0, 0, bell, 1.2) + at(66, -62, cloud(white), 0.4),
)

save('img_review_state', [-60, -80, 120, 160], at(0, 26, openBook(teal), 1.05) + at(0, -40, clock(10, 10), 0.62))

// Each moment of a day has its own light.

const scene = (name: string, color: string, art: string) =>
  save(`img_${name}`, [-160, -90, 320, 180], rect(-160, -90, 320, 180, color) + art)

/**
 * Reaches down to y 104, past the picture's edge at 90, so no gap shows below. It goes before the
 * dishes, which then stand in front of it.
 */
const table = rect(-160, 44, 320, 60, '#C98E5C') + rect(-160, 44, 320, 8, bark)

scene('just_woke_up', sky, at(-50, 20, sun(34)) + hill(60, 60, leaf, 80, 420) + at(74, 6, clock(7, 50), 0.95))
scene('around_breakfast', cream, table + at(-52, 8, cup(teal), 0.95) + at(58, 18, bread, 0.9))
scene(
  'way_to_work_or_school',
  sky,
  at(-96, -52, cloud(white), 0.45) + rect(-160, 62, 320, 40, '#7F939C') + at(0, 72, bus(0), 0.38),
)
scene('around_lunchtime', honey, table + at(-40, 10, bowl(green), 1) + at(66, 14, apple(brick), 0.66))
// The sun comes before the hill, and so lies behind it where they meet.
scene(
  'way_back_home',
  '#F7B98B',
  at(-92, 30, sun(30, '#FF8A4C')) +
    hill(64, 40, teal, 40, 500) +
    at(36, 66, house(cream, brick, honey), 0.72) +
    at(112, 66, tree(green), 0.5),
)
// The five stars step through three heights, -70, -54 and -38, then begin again. The bed is built
// from back to front: the blanket starts at x -44 and so overlaps the pillow, which ends at -38.
scene(
  'in_bed',
  night,
  [-120, -70, -30, 20, 130].map((x, i) => circle(x, -70 + (i % 3) * 16, 1.6, cream)).join('') +
    at(88, -42, moon(22)) +
    rect(-120, -8, 16, 84, bark, 6) +
    rect(-112, 34, 232, 30, sand, 8) +
    rect(-100, 12, 62, 28, white, 12) +
    shape('M-44 20Q40-6 120 26V56H-44Z', navy) +
    line('M-30 40Q40 16 118 44', fog, 5),
)
