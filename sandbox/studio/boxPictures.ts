// Makes the pictures around the word boxes: npx tsx sandbox/studio/boxPictures.ts
import { cat, sittingFox, turtle } from './art/animals.ts'
import {
  amber,
  coral,
  darker,
  green,
  honey,
  ice,
  leaf,
  mint,
  navy,
  rose,
  sand,
  sea,
  sky,
  teal,
  white,
  wood,
} from './art/colors.ts'
import { card, dumbbell, leitnerBox, leitnerBoxClosed, star, trophy } from './art/learning.ts'
import { flower, house, lighthouse, tree } from './art/outdoors.ts'
import { facingLeft, person } from './art/person.ts'
import { at, circle, ellipse, line, rect, shape } from './art/svg.ts'
import { apple, cakeSlice, clock, laptop, openBook, plant, umbrella } from './art/things.ts'
import { save } from './savePicture.ts'
import { leila, mina, reza } from './scenes/cast.ts'

/**
 * Left, top, width and height of the visible part: x runs from -290 to 290 and y from -250 to 240.
 */
const scene = [-290, -250, 580, 490]
/**
 * The last two digits of the colour are its opacity, 2b or about 17 percent, so the shadow lets
 * what is behind it show through.
 */
const ground = ellipse(0, 214, 262, 22, '#17836f2b')

/**
 * At 0.48 a thing of about 100 units shrinks to 48 and fits on the card, a little below its
 * middle.
 */
const word = (color: string, thing: string) => card(color, at(0, 12, thing, 0.48))

// Words fly out of the book of somebody who begins …
save(
  'start_learning',
  scene,
  ground +
    at(-128, 214, person(leila, { left: [-58, -150], right: [66, -236] }), 1.22) +
    at(96, 126, openBook(teal), 2.4) +
    at(22, -36, word(coral, apple()), 1.15, -14) +
    at(112, -96, word(amber, umbrella(coral, rose)), 1.25, 4) +
    at(206, -30, word(green, house()), 1.15, 16) +
    at(-6, -170, star(0.42)) +
    at(216, -164, star(0.3)),
)

// … and lie in the box of somebody who goes on.
save(
  'continuation_longing',
  scene,
  ground +
    at(0, 190, person(mina, { left: [-66, -190], right: [68, -224] }), 1.2) +
    at(0, 6, leitnerBox, 0.84) +
    at(104, -112, word(amber, apple()), 1.15, 8) +
    at(-190, -130, clock(5, 0, coral), 1.15) +
    at(200, -150, star(0.34)),
)

/**
 * Hands and load are matched by numbers alone in `img_difficult_word`: hands at -288, scaled by
 * 0.64 and moved down by 112, end up near -72, next to the dumbbell at -74. Moving or resizing the
 * man means moving the dumbbell too.
 */
const wide = [-141, -120, 282, 240]
save('img_learned_word', wide, at(-34, 14, trophy, 1.05) + at(84, 110, cat(1), 1.05) + at(98, -84, star(0.3)))
save(
  'img_difficult_word',
  wide,
  at(0, 112, facingLeft(reza, { left: [-52, -288], right: [52, -288] }), 0.64) + at(0, -74, dumbbell, 0.8, -3),
)

/**
 * Has its middle at 0 0 and is shared by the growing plants and the badges.
 */
const square = [-64, -64, 128, 128]
const pot = shape('M-24 10H24L18 54H-18Z', coral) + rect(-28, 6, 56, 12, darker(coral), 4)
/**
 * The stem goes up from y = 8, and pairs of leaves follow from its tip downwards, 15 units apart.
 * A `height` of more than 15 * (`leaves` - 1) keeps the lowest pair above the pot.
 */
const sprout = (height: number, leaves: number) =>
  line(`M0 8V${8 - height}`, leaf, 6) +
  Array.from({ length: leaves }, (_, i) => {
    // For `sprout(46, 2)` the stem ends at -38 and the pairs sit at -40 and -25. A leaf begins 4
    // units below its own origin, 3.2 after scaling, so the top pair still touches the stem. The
    // left leaf is the right one mirrored by a negative x scale.
    const y = 6 - height + i * 15
    return (
      at(0, y, shape('M0 4C4-18 26-22 36-18C34-2 18 8 0 4Z', i % 2 ? leaf : green), 0.8, i % 2 ? 0 : -8) +
      at(0, y, `<g transform="scale(-1 1)">${shape('M0 4C4-18 26-22 36-18C34-2 18 8 0 4Z', leaf)}</g>`, 0.8)
    )
  }).join('')

// What a word grows into while it is reviewed.
save('learn_new_words', square, at(0, 16, openBook(teal), 1.05) + at(0, -36, star(0.36)))
// The pot follows the sprout to cover the foot of the stem.
save('review_after_1day', square, sprout(24, 1) + pot)
save('review_after_3day', square, sprout(46, 2) + pot)
save('review_after_7day', square, at(0, 4, plant(), 1.04))
// The stem of height 30 ends at -22, and the flower sits at -28 to cap it.
save('review_after_10day', square, at(0, 8, sprout(30, 2) + at(0, -28, flower(amber), 0.8) + pot, 0.92))
save(
  'review_after_14day',
  square,
  at(0, 60, tree(), 0.5) +
    [
      [-18, -24],
      [14, -36],
      [20, -8],
    ]
      .map(([x = 0, y = 0]) => circle(x, y, 6, coral))
      .join(''),
)

save(
  'img_active_flag',
  [-20, -20, 40, 40],
  line('M-9-14V16', wood, 4) + shape('M-8-14Q2-19 8-13T18-12V3Q10 6 4 2T-8 2Z', amber),
)

/**
 * The background fills `square` exactly, so the two have to keep the same numbers.
 */
const badge = (color: string, art: string) => rect(-64, -64, 128, 128, color) + art
save('img_daily_tooltip_completed', square, badge(mint, at(-8, 56, cat(1), 0.84) + at(38, -34, star(0.34))))
save('img_daily_tooltip_missed', square, badge(sand, at(4, 56, sittingFox(0, false, true), 0.78)))
save('img_daily_tooltip_progress', square, badge(sky, at(0, 40, turtle(0), 0.78)))
save('img_daily_tooltip_upcoming', square, badge(ice, at(0, 0, clock(9, 0, teal), 0.92)))
save('img_daily_tooltip_semi_completed', square, badge(mint, at(0, 2, cakeSlice, 0.92)))

save(
  'img_my_leitner',
  wide,
  at(0, 92, leitnerBoxClosed, 0.6) +
    at(-40, -64, word(coral, apple()), 0.8, -10) +
    at(40, -66, word(amber, openBook(coral)), 0.8, 8),
)
save('img_leitner_concept', wide, at(0, 4, leitnerBox, 0.46) + at(84, -86, star(0.3)))
save(
  'ic_dark_book',
  wide,
  at(0, 30, laptop(sea), 1.9) +
    at(-46, -46, word(coral, apple()), 0.74, -10) +
    at(44, -52, word(amber, umbrella()), 0.74, 8),
)

/**
 * `front` repeats these numbers for its background; changing one without the other leaves an empty
 * strip or cuts the colour off.
 */
const cover = [-39, -52, 78, 104]
/**
 * The white disc is 60 across, so art of about 100 units needs a scale near 0.46 to stay inside
 * it.
 */
const front = (color: string, art: string) => rect(-39, -52, 78, 104, color) + circle(0, 2, 30, white) + art
save('img_basic_leitner', cover, front(green, at(0, 2, apple(), 0.46)))
save('img_advanced_leitner', cover, front(navy, at(0, 28, lighthouse(honey), 0.16)))
save('img_word_skills_leitner', cover, front(coral, at(0, 4, openBook(teal), 0.46)))
