// Makes the pictures of the reward pages: npx tsx sandbox/studio/rewardPictures.ts

import { chestOf, coin, metals } from './art/chest.ts'
import { amber, brick, coral, cream, darker, green, honey, ice, ink, mint, teal, white } from './art/colors.ts'
import { cupOf, star } from './art/learning.ts'
import { facingLeft, person } from './art/person.ts'
import { at, blend, circle, ellipse, fade, rect, repeat, shape } from './art/svg.ts'
import { openBook } from './art/things.ts'
import { save } from './savePicture.ts'
import { ali, leila, mina, newcomer, reza } from './scenes/cast.ts'

// The name of a metal goes into two file names, so a new entry in metals brings a new box and a
// new cup.
for (const [metal, color] of Object.entries(metals)) {
  save(`img_${metal}_box`, [-92, -130, 184, 148], chestOf(color))
  save(`img_${metal}_cup`, [-114, -106, 228, 212], cupOf(color, darker(color, 0.16)))
}

/**
 * The two loops mirror each other and meet at 0, -64, where the gift's knot later covers the join.
 */
const bow =
  shape('M0-64C-16-104-62-100-54-78C-48-62-18-60 0-64Z', brick) +
  shape('M0-64C16-104 62-100 54-78C48-62 18-60 0-64Z', brick)

// Painted from the box outwards. The lid overlaps the box by 6, and the ribbon runs from the lid's
// top at -62 to the box's foot at 14, so it has to follow both.
save(
  'img_affiliate_gift',
  [-72, -104, 144, 124],
  rect(-50, -40, 100, 54, teal, 8) +
    rect(-60, -62, 120, 28, green, 8) +
    rect(-11, -62, 22, 76, honey) +
    bow +
    circle(0, -64, 9, coral),
)

/** Friends who learn together, and what comes of it. Its lower part lies under a text. */
save(
  'img_affiliate_banner',
  [-300, -400, 600, 900],
  blend(-300, -400, 600, 900, cream, mint) +
    fade(0.6, circle(0, -110, 240, white)) +
    repeat(9, i => at(-240 + i * 60, -330 + ((i * 67) % 90), coin(0.8 + (i % 3) * 0.3))) +
    ellipse(0, 112, 290, 28, green) +
    at(-160, 110, person(leila, { right: [54, -214], turn: 0.6 }), 1.05) +
    at(160, 110, facingLeft(ali, { right: [54, -214], turn: 0.6 }), 1.05) +
    at(0, 116, person(mina, { left: [-70, -214], right: [70, -214] }), 1.16) +
    at(0, 250, chestOf(metals.gold), 1.3),
)

// What the guidelines tell in pictures, each on the same round ground.

const guide = (name: string, color: string, art: string) =>
  save(
    `img_affiliate_${name}`,
    [-170, -166, 340, 322],
    circle(0, -8, 150, color) + ellipse(0, 132, 132, 14, green) + art,
  )

/**
 * The screen leaves rims of 8 at the sides and 12 above and below. The triangle reaches from -16
 * to 26.
 */
const playing =
  rect(-52, -96, 104, 192, ink, 18) + rect(-44, -84, 88, 168, teal, 10) + shape('M-16-26L26 0L-16 26Z', cream)

// The coins climb in a zigzag above the chest: x changes between 30 and 86 while y goes from -18
// to -108.
guide(
  'what_is',
  ice,
  at(-62, 30, playing, 1, -6) +
    at(62, 132, chestOf(metals.gold), 0.94) +
    repeat(4, i => at(30 + (i % 2) * 56, -18 - i * 30, coin(0.9))),
)

/**
 * The bubble and its tail are one outline, with the tail's point at -42, 66.
 */
const message = shape(
  'M-58-40H58Q74-40 74-24V24Q74 40 58 40H-16L-42 66L-44 40H-58Q-74 40-74 24V-24Q-74-40-58-40Z',
  white,
)
/**
 * Drawn around the same origin as the bubble, so the two can be joined and then moved and scaled
 * together.
 */
const heart = shape('M0 26C-44-4-30-34-12-30Q-2-28 0-16Q2-28 12-30C30-34 44-4 0 26Z', coral)

guide(
  'invite_earn',
  honey,
  at(-78, 132, person(mina, { right: [58, -206], turn: 0.6 }), 0.76) +
    at(86, 132, facingLeft(ali, { turn: 0.5, mood: 'surprised' }), 0.76) +
    at(0, -112, message + heart, 0.6),
)

// Both have the same pose, mirrored for the one on the right. Leila's right hand at 40, -150 lands
// near -30, 6 after scaling by 0.84 and moving, which is beside the book; the book is drawn later
// and lies over the hands.
guide(
  'boost_engagement',
  mint,
  at(-64, 132, person(leila, { right: [40, -150], left: [-8, -146], turn: 0.5 }), 0.84) +
    at(64, 132, facingLeft(reza, { right: [40, -150], left: [-8, -146], turn: 0.5 }), 0.84) +
    at(0, 4, openBook(coral), 0.9) +
    repeat(3, i => at(-32 + i * 32, -122 - (i % 2) * 14, star(0.24, amber))),
)

// The remainder scatters the coins without chance, so each run gives the same picture: their
// heights are -24, -65, -36, -77 and -48.
guide(
  'watch_learn_rewards',
  cream,
  at(-56, 132, person(newcomer, { left: [-70, -262], right: [70, -262] }), 0.84) +
    at(72, 132, chestOf(metals.gold), 0.84) +
    repeat(5, i => at(28 + i * 24, -24 - ((i * 41) % 70), coin(0.7))),
)
