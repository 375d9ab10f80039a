// Makes the pictures of the reward pages: npx tsx sandbox/studio/rewardPictures.ts

import { chestOf, coin, metals } from './art/chest.ts'
import { brick, coral, cream, darker, green, honey, mint, teal, white } from './art/colors.ts'
import { cupOf } from './art/learning.ts'
import { facingLeft, person } from './art/person.ts'
import { at, blend, circle, ellipse, fade, rect, repeat, shape } from './art/svg.ts'
import { save } from './savePicture.ts'
import { ali, leila, mina } from './scenes/cast.ts'

for (const [metal, color] of Object.entries(metals)) {
  save(`img_${metal}_box`, [-92, -130, 184, 148], chestOf(color))
  save(`img_${metal}_cup`, [-114, -106, 228, 212], cupOf(color, darker(color, 0.16)))
}

const bow =
  shape('M0-64C-16-104-62-100-54-78C-48-62-18-60 0-64Z', brick) +
  shape('M0-64C16-104 62-100 54-78C48-62 18-60 0-64Z', brick)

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
