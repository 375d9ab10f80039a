/*
 * Draws a film set at night, building each scene from the back: sky, moon, woods, ground, then the
 * animals. The seconds move the water, the trees and the walking legs, and part carries the
 * events, such as the climb up the hill or the clouds opening. The two scenes by the water share
 * one bank and differ in what is put upon it. The cover uses the same pieces at second 0.
 */
import { sittingFox, turtle, walkingFox } from '../art/animals.ts'
import { amber, bark, honey, night, steel } from '../art/colors.ts'
import { opening } from '../art/indoors.ts'
import { air, cloud, ground, moon, pine, stars } from '../art/outdoors.ts'
import { at, ease, ellipse, fade, line, mirror, rect, repeat, shape, svg, wave } from '../art/svg.ts'
import { bowl } from '../art/things.ts'
import type { Film } from './cast.ts'

const deep = '#17344C'
const near = '#102839'

const heaven = (t: number) => air('#0E2742', '#3F6E86') + stars(t)

/**
 * Ten trees 190 apart fill 1900 exactly, so the row closes on itself as it shifts. The second
 * remainder is needed because the first can be negative: tree 0 at shift 20 gives -20, then 1880,
 * and stands at x 930. Trees jump at 950, outside the scene's edge at 800.
 */
const woods = (y: number, color: string, shift: number, size: number) =>
  repeat(10, i =>
    at(((((i * 190 - shift) % 1900) + 1900) % 1900) - 950, y + (i % 3) * 12, pine(color), size * (1 + (i % 3) * 0.2)),
  )

const den =
  shape('M-210 0C-220-250 220-250 210 0Z', '#6B4A3A') +
  shape('M-210 0C-220-250 220-250 210 0Q160-190 0-196Q-160-190-210 0Z', '#3F7A62') +
  shape('M-80 0C-84-150 84-150 80 0Z', honey) +
  fade(0.5, shape('M-54 0C-56-110 56-110 54 0Z', '#FFE7B0'))

const stone = shape('M-120 20C-130-30-70-50 0-46C70-50 124-24 118 20Z', steel)

/**
 * The shine goes over the water but under the stone and the near bank, so it never covers them.
 */
const bank = (t: number, shine: string) =>
  heaven(t) +
  at(250, -270, moon(62)) +
  woods(70, deep, 0, 1) +
  ground(64, '#2B5A76') +
  rect(-900, 64, 1800, 8, '#4C86A2') +
  shine +
  at(-430, 250, stone, 1.8) +
  shape('M-900 270Q-300 240-60 340T300 470L-900 500Z', near)

/**
 * The strips lie below the moon, which bank puts at x 250. The fourth is the widest at 54, and
 * they narrow to 24 at the bottom.
 */
const broken = (t: number) =>
  repeat(9, i =>
    ellipse(
      250 + wave(t, 2 + (i % 3), 26, i / 5) + ((i % 3) - 1) * 50,
      130 + i * 26,
      54 - Math.abs(i - 3) * 6,
      6,
      '#FFF1C9',
    ),
  )

export const film: Film = {
  scenes: {
    forest: t =>
      heaven(t) +
      woods(130, deep, 0, 1.4) +
      ground(130, near) +
      at(230, 250, den, 1.7) +
      at(230, 250, sittingFox(t, true), 1.25) +
      at(-150, 300, sittingFox(t + 1), 1.55) +
      at(-640, 420, pine(night), 2.2) +
      at(720, 440, pine(night), 2),
    hill: (t, part) => {
      // The fox climbs from the left, and the height follows the slope: at x -520 it is about 424,
      // and from -20 on it stays at 58. Math.max is needed there, as a negative number to the
      // power 1.25 is NaN. The tilt ends at x -60, and the legs stop after part 0.85.
      const x = -520 + ease(part, -0.1, 0.9) * 560
      return (
        heaven(t) +
        at(430, -230, moon(80)) +
        woods(260, deep, 0, 0.9) +
        shape('M-900 470C-500 420-260 70 60 50C300 60 480 360 900 420V900H-900Z', near) +
        at(
          x,
          58 + Math.max(0, -x - 20) ** 1.25 * 0.155,
          walkingFox(part > 0.85 ? 0.25 : t * 0.9),
          1.25,
          x < -60 ? -24 : 0,
        )
      )
    },
    // Three rings spread a third of a cycle apart, each growing for two seconds while it fades. At
    // second 1 the middle one is about 142 wide to each side and nearly gone.
    river: (t, part) =>
      bank(t, broken(t * (part < 0.5 ? 2 : 1))) +
      at(-430, 186, sittingFox(t, false, part > 0.5), 1.6) +
      repeat(3, i =>
        fade(
          1 - ((t * 0.5 + i / 3) % 1),
          svg`<ellipse cx="${-60}" cy="200" rx="${((t * 0.5 + i / 3) % 1) * 170}" ry="${((t * 0.5 + i / 3) % 1) * 24}" fill="none" stroke="#9CC7D6" stroke-width="5"/>`,
        ),
      ),
    // The turtle swims in during the first 0.3 of the scene; the bowl appears only after 0.6.
    turtle: (t, part) =>
      bank(t, broken(t * 0.6)) +
      at(-430, 186, sittingFox(t), 1.6) +
      at(40 - ease(part, 0, 0.3) * 100, 330 - ease(part, 0, 0.3) * 20, mirror(turtle(t)), 1.7) +
      (part > 0.6 ? at(-250, 318, bowl('#3B2A20'), 1) : ''),
    // The fox walks on the spot while the woods pass, the far ones by 20 a second and the near
    // ones by 110, which gives depth.
    walk: t =>
      heaven(t) +
      at(380, -260, moon(62)) +
      woods(190, deep, t * 20, 1.4) +
      ground(186, near) +
      at(0, 330, walkingFox(t * 0.8, at(-6, -96, bowl('#CFE6EE'), 0.75)), 1.7) +
      ground(330, '#0C1F2E') +
      woods(600, '#091824', t * 110, 0.9),
    home: (t, part) => {
      // The clouds move apart by up to 330 each, out past the window's sides at 180.
      const away = ease(part, 0.15, 0.55) * 330
      // Starts later than the clouds, and lights both the floor and the bowl, so the two stay in
      // step.
      const shine = ease(part, 0.35, 0.6)
      const view =
        heaven(t) +
        at(0, -200, moon(70)) +
        at(30 + away, -190, cloud('#54788E'), 1.8) +
        at(-90 - away, -150, cloud('#476A80'), 1.7)
      // The dark frame goes before the opening and is 26 larger at the sides and top, which leaves
      // a rim around the view.
      return (
        rect(-900, -900, 1800, 1900, '#5A3D31') +
        repeat(5, i => line(svg`M${-800 + i * 390}-900Q${-760 + i * 390}-300 ${-820 + i * 390} 260`, '#4D3329', 14)) +
        rect(-206, -366, 412, 392, bark, 30) +
        opening(-180, -340, 360, 340, view) +
        rect(-230, 10, 460, 24, amber, 8) +
        ground(250, '#3E2A22') +
        ellipse(0, 330, 560, 70, '#7C4A3A') +
        fade(0.14 * shine, shape('M-180 34H180L150 330Q0 390-150 330Z', '#FFF1C9')) +
        at(-370, 330, sittingFox(t, true, part < 0.3), 1.8) +
        at(370, 340, mirror(sittingFox(t + 1)), 1.6) +
        at(0, 290, bowl('#2E5B74') + fade(shine, ellipse(0, -6, 17, 6, '#FFF1C9')), 1.9)
      )
    },
  },
  close: { forest: [60, 110], river: [-250, 80], turtle: [-220, 130], home: [0, 30] },
  cover:
    heaven(0) +
    at(0, -170, moon(190)) +
    woods(210, deep, 90, 1) +
    shape('M-900 330C-400 320-200 190 0 186C200 190 400 320 900 330V900H-900Z', near) +
    at(10, 204, sittingFox(0), 2.1),
}
