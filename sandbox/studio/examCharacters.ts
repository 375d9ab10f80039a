// Makes the people who accompany the questions of an exam: npx tsx sandbox/studio/examCharacters.ts
import { amber, bark, brick, coral, cream, darker, green, honey, mint, sand, sea, steel, wood } from './art/colors.ts'
import { type Look, type Pose, person, walking } from './art/person.ts'
import { at, circle, ellipse, line, rect, repeat, shape } from './art/svg.ts'
import { bag, cup } from './art/things.ts'
import { save } from './savePicture.ts'

// Nothing of them is so dark that it would sink into a dark page.
const light = '#F2C19C'
const redhead: Look = {
  skin: light,
  hair: 'tail',
  hairColor: '#C9573A',
  top: mint,
  legs: sea,
  shoes: coral,
  wear: 'dress',
}
const skater: Look = { skin: '#DDA27A', hair: 'curly', hairColor: bark, top: amber, legs: sea, shoes: coral }
/**
 * `top` has the colour of the skin, so chest and arms look bare; the `vest` is painted over him
 * separately.
 */
const strongman: Look = {
  skin: light,
  hair: 'short',
  hairColor: bark,
  beard: true,
  top: light,
  legs: sea,
  shoes: amber,
}
const hiker: Look = {
  skin: '#B97D57',
  hair: 'short',
  hairColor: '#5A3A2A',
  beard: true,
  top: green,
  legs: sand,
  shoes: wood,
}
const officeWoman: Look = {
  skin: light,
  hair: 'bun',
  hairColor: bark,
  glasses: true,
  top: coral,
  legs: steel,
  shoes: brick,
  wear: 'coat',
}

/** The feet stand a little above the lower edge. */
const upright = [-104, -328, 208, 336]

/**
 * The lowered hips take the whole upper body down, so the cap is moved down by the same 24 where
 * this pose is used.
 */
const onBoard: Pose = {
  leftFoot: [-34, -12],
  rightFoot: [34, -12],
  hips: [0, 24],
  left: [-74, -166],
  right: [76, -180],
}

/**
 * Drawn upright with its tip at 0 42; `at` tilts it and puts it into the hand.
 */
const pencil = rect(-7, -44, 14, 66, amber) + rect(-7, -54, 14, 12, coral, 4) + shape('M-7 22H7L0 42Z', cream)

/**
 * Drawn in the coordinates of a standing person, feet at 0 and head near -276, so it fits without
 * `at` as long as the pose doesn't lower the head.
 */
const cap =
  shape('M-38-276C-36-320 36-320 38-276Q0-290-38-276Z', coral) +
  shape('M-40-276Q-8-292 64-270Q66-262 54-264Q0-282-38-268Z', brick)

/**
 * The wheels sit at -46 and 46, evenly about the middle.
 */
const skateboard = rect(-74, -16, 148, 11, coral, 6) + repeat(2, i => circle(i * 92 - 46, 0, 9, honey))

const vest = shape(
  'M-30-225L-22-206Q0-188 22-206L30-225L37-190L34-120Q33-110 22-110H-22Q-33-110-34-120L-37-190Z',
  brick,
)

/**
 * The keys become file names. Order matters most for the hiker: bag and stick come before him, the
 * straps after him, so that he seems to wear the bag on his back. The strongman's two shaded
 * ellipses sit at -54 and 54, on his raised arms.
 */
const standing = {
  redhead_girl_standing: person(redhead, { right: [62, -216], left: [-40, -116] }),
  redhead_girl_running: person(redhead, { ...walking(0.06), left: [-52, -150], right: [58, -168] }),
  skater_boy_holding_pencil: person(skater, { right: [60, -186] }) + cap + at(62, -204, pencil, 1, 24),
  skater_boy_on_skateboard: at(0, -8, at(0, -14, person(skater, onBoard) + at(0, 24, cap)) + skateboard),
  strongman_flexing:
    person(strongman, { left: [-64, -262], right: [64, -262] }) +
    vest +
    [-1, 1].map(side => ellipse(side * 54, -206, 17, 15, darker(strongman.top))).join(''),
  hiker_man_smiling:
    at(-34, -164, bag(coral), 0.9) +
    line('M66 0L58-206', bark, 7) +
    person(hiker, { right: [60, -160] }) +
    line('M-22-222Q-30-170-26-130M22-222Q30-170 26-130', coral, 8),
  office_woman_standing: person(officeWoman, { right: [52, -176], left: [-40, -116] }) + at(60, -188, cup(honey), 0.46),
}

for (const [name, art] of Object.entries(standing)) save(`LeitnerExamCharacters/${name}`, upright, art)

/**
 * The hands go up to -240 beside the face because the picture below shows just the part from -326
 * to -202.
 */
const scared = person(skater, { mood: 'surprised', left: [-40, -240], right: [40, -240] }) + cap
save('LeitnerExamCharacters/skater_boy_face_scared', [-62, -326, 124, 124], scared)
