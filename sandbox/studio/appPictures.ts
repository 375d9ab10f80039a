// Makes the app's own illustrations: npx tsx sandbox/studio/appPictures.ts
import { cat, sittingFox } from './art/animals.ts'
import {
  amber,
  bark,
  brick,
  coral,
  cream,
  darker,
  fog,
  green,
  honey,
  ice,
  ink,
  leaf,
  mint,
  navy,
  night,
  sea,
  sky,
  steel,
  teal,
  white,
} from './art/colors.ts'
import { opening } from './art/indoors.ts'
import { card, dumbbell, leitnerBox, leitnerBoxClosed, star, trophy } from './art/learning.ts'
import { air, hill, house, moon, pine, stars, tree } from './art/outdoors.ts'
import { facingLeft, person, portrait } from './art/person.ts'
import { at, circle, ellipse, fade, line, mirror, rect, repeat, shape, svg } from './art/svg.ts'
import { apple, bag, bowl, camera, clock, laptop, openBook, plant, umbrella } from './art/things.ts'
import { save } from './savePicture.ts'
import { ali, leila, mina, newcomer, reza, villager } from './scenes/cast.ts'

/**
 * The feet come first, so that the seat, which reaches down to 336, covers their tops at 330. The
 * arms are kept apart because they have to be drawn after the people and the blanket.
 */
const sofa =
  rect(-226, 330, 24, 46, bark, 6) +
  rect(202, 330, 24, 46, bark, 6) +
  rect(-236, -60, 472, 330, teal, 60) +
  line('M0-40V120', darker(teal, 0.2), 5) +
  rect(-220, 120, 440, 216, darker(teal, 0.12), 24)

/**
 * Both begin 198 from the middle and so cover the ends of the seat at 220 and the lower corners of
 * the blanket at 200.
 */
const sofaArms = rect(-282, 90, 84, 250, green, 40) + rect(198, 90, 84, 250, green, 40)

/**
 * The shoes are drawn over the ends of the legs. The legs start at 300, where the hem of the
 * blanket hides them.
 */
const slippers = (x: number, color: string) =>
  line(svg`M${x - 24} 300v52M${x + 24} 300v52`, navy, 30) +
  shape(svg`M${x - 52} 378q-4-34 24-34t26 34zM${x + 2} 378q-2-34 26-34t24 34z`, color)

/**
 * In the hem each T mirrors the control point before it, so moving the first one, 150 338, changes
 * the whole wave.
 */
const blanket =
  shape('M-196 112Q-95 70 0 108Q95 70 196 112L200 300Q150 338 100 316T0 318T-100 316T-200 300Z', honey) +
  line(
    'M-196 164Q-95 124 0 160Q95 124 196 164M-198 212Q-95 174 0 208Q95 174 198 212M-199 260Q-95 224 0 256Q95 224 199 260',
    amber,
    14,
  )

/**
 * The heights go round in threes, -14, -23 and -32, so that the nine pieces from -44 to 44 look
 * heaped and not lined up.
 */
const popcorn =
  at(0, 0, bowl(cream), 1.2) + repeat(9, i => circle(-44 + i * 11, -14 - (i % 3) * 9, 11, i % 2 ? cream : white))

/**
 * The foot stands at 0, so the lamp is placed by the spot where it touches the floor.
 */
const floorLamp =
  fade(0.3, circle(0, -300, 130, honey)) +
  line('M0-270V0', navy, 9) +
  ellipse(0, 2, 52, 10, navy) +
  shape('M-40-352H40L70-256H-70Z', honey)

/**
 * The art is drawn around the middle of the bubble. The tail points down to the left; for a
 * speaker on the right the whole bubble is mirrored, and its art with it.
 */
const bubble = (art: string, color: string = white) =>
  shape('M-80-60H80Q112-60 112-28V28Q112 60 80 60H14L-18 100L-26 60H-80Q-112 60-112 28V-28Q-112-60-80-60Z', color) + art

/** Lines of speech; one word of them is marked. */
const spokenWords = line('M-76-18H-28M-70 20H-10M24 20H74', fog, 16) + line('M6-18H72', amber, 18)

/**
 * What comes later covers what came before: the people sit on the sofa, the blanket lies over
 * them, the popcorn on the blanket, and the cat comes after the arms. Moving a term changes who
 * hides whom.
 */
const filmNight =
  rect(-720, -450, 1440, 900, '#F97C1C') +
  circle(0, -10, 400, '#FF9238') +
  rect(-720, 350, 1440, 100, '#D9620F') +
  ellipse(0, 388, 420, 40, '#F2A35E') +
  at(-400, 372, floorLamp, 1.3) +
  at(400, 310, plant(), 1.7) +
  at(-130, -246, bubble(spokenWords)) +
  at(150, -262, mirror(bubble(at(0, 0, moon(30)), night)), 0.9) +
  sofa +
  at(-100, 300, person(leila, { right: [58, -138], left: [-34, -130] }), 1.42) +
  at(104, 300, person(ali, { left: [-60, -138], right: [40, -128], turn: -0.3 }), 1.42) +
  slippers(-96, coral) +
  slippers(96, mint) +
  blanket +
  at(0, 92, popcorn) +
  sofaArms +
  at(240, 100, cat(1), 0.9)

save('img_login', [-720, -450, 1440, 900], filmNight)

/**
 * The angle is in degrees, clockwise from straight up, on an oval around (0, -60): 0 gives (0,
 * -330), and 88 about (230, -69).
 */
const badge = (angle: number, color: string, art: string, scale = 1) => {
  const turn = (angle * Math.PI) / 180
  return at(Math.sin(turn) * 230, -60 - Math.cos(turn) * 270, circle(0, 0, 68, color) + at(0, 0, art, scale))
}

const juggler =
  ellipse(0, 372, 190, 20, '#0E4A3F') +
  badge(-88, honey, bag(coral), 0.95) +
  badge(-44, cream, laptop(mint), 0.95) +
  badge(0, coral, at(0, 4, openBook(navy), 0.95)) +
  badge(44, mint, at(0, 44, house(), 0.62)) +
  badge(88, amber, camera, 0.9) +
  at(0, 370, person(newcomer, { left: [-74, -262], right: [74, -262] }), 1.5) +
  at(150, 372, cat(1), 0.9)

/**
 * The inner shift puts the floor line, 370, at the origin before the scaling, so the feet stay
 * where they are and the rest shrinks towards them: the top badge moves from -330 to 370 - 0.85 *
 * 700 = -225.
 */
const manyReasons =
  rect(-720, -450, 1440, 900, '#176D60') +
  circle(0, -30, 400, '#1F7A6C') +
  hill(330, 60, '#115447', 200, 1300) +
  at(-440, 344, pine('#0E4A3F'), 1.5) +
  at(440, 344, pine('#0E4A3F'), 1.2) +
  // Small enough to stay clear of a phone's edges.
  at(0, 370, at(0, -370, juggler), 0.85)

save('img_complete_signup', [-720, -450, 1440, 900], manyReasons)

/**
 * The stand comes first, so that the ball hides its upper end. The shadow starts and ends on the
 * rim, as 30² + 87² is about 92²; a new radius needs new points there.
 */
const globe =
  line('M0 96V130M-50 136H50', bark, 14) +
  circle(0, 0, 92, sea) +
  shape(
    'M-66-40Q-30-80 14-74Q20-44-6-34Q-10-6-40 2Q-70-6-66-40ZM10 6Q50-14 74 10Q66 52 34 70Q8 50 10 6ZM-50 34Q-26 26-20 46Q-24 66-34 70Q-54 54-50 34Z',
    green,
  ) +
  fade(0.18, shape('M30-87A92 92 0 0 1 30 87Q70 0 30-87Z', navy))

/**
 * Both have the same pose and only one is turned round, so they face each other. The second bubble
 * is mirrored to bring its tail to the speaker on the right.
 */
const twoLanguages =
  ellipse(0, 206, 300, 20, '#115447') +
  at(0, 70, globe) +
  at(-170, 206, person(reza, { right: [54, -214], turn: 0.7 }), 1.02) +
  at(170, 206, facingLeft(villager, { right: [54, -214], turn: 0.7 }), 1.02) +
  at(-112, -170, bubble(spokenWords), 0.9) +
  at(112, -170, mirror(bubble(spokenWords, cream)), 0.9)

save('img_select_language', [-320, -240, 640, 470], twoLanguages)

const community =
  ellipse(0, 206, 320, 20, '#0E4A3F') +
  at(-216, 206, person(leila, { right: [54, -214], turn: 0.5 }), 0.95) +
  at(-72, 206, person(ali, { left: [-60, -138], turn: 0.3 }), 1.02) +
  at(72, 206, facingLeft(mina, { right: [54, -214], turn: 0.3 }), 0.98) +
  at(216, 206, facingLeft(villager, { left: [-60, -138], turn: 0.5 }), 1) +
  at(-140, -180, bubble(spokenWords), 0.8) +
  at(136, -190, mirror(bubble(spokenWords, cream)), 0.8) +
  at(0, 206, cat(1), 0.8)

save('community', [-320, -250, 640, 480], community)

// Flags are cut to the square that a round button shows.
const flag = [-15, -15, 30, 30]

/**
 * The bars reach 20 from the middle, beyond the 15 that the flag shows, so their ends are never
 * seen.
 */
const cross = (color: string, width: number) => line('M0-20V20M-20 0H20', color, width)

/**
 * The diagonals are those of a flag 60 wide, of which only the middle 30 are shown. The thin red
 * ones run 1.3 beside the white ones' middle, and the upright cross has to come last to cover
 * where they start. Its widths of 10 and 6 leave a white edge of 2 on each side.
 */
const unitedKingdom =
  rect(-15, -15, 30, 30, '#012169') +
  line('M-30-15L30 15M-30 15L30-15', white, 6) +
  line('M0 1.3L-30-13.7M0-1.3L30 13.7M1.3 0L-28.7 15M-1.3 0L28.7-15', '#C8102E', 2) +
  cross(white, 10) +
  cross('#C8102E', 6)

/**
 * Only the left half; the flag draws it a second time, mirrored.
 */
const emblem = 'M-.9-3.2Q-3.6.4-.9 3.1M-2-3.5C-6-1-5.2 3.8-1.6 3.9'
const iran =
  rect(-15, -15, 30, 10, '#239F40') +
  rect(-15, -5, 30, 10, white) +
  rect(-15, 5, 30, 10, '#DA0000') +
  line('M0-3.6V3.9', '#DA0000', 0.9) +
  line(emblem, '#DA0000', 0.8) +
  mirror(line(emblem, '#DA0000', 0.8))

save('ic_flag_en', flag, unitedKingdom)
save('ic_flag_ir', flag, iran)

// The intro's slides have no ground of their own: the page behind them changes its colour.
const slide = [-320, -270, 640, 534]
/**
 * White at a tenth of its strength lightens any colour behind it, so it goes with every slide.
 */
const halo = fade(0.1, circle(0, 0, 262, white))

/**
 * The white line stops at -54 and goes on at 64, which leaves a gap around the marked word from
 * -18 to 28.
 */
const subtitle = (x: number, y: number) =>
  at(x, y, line('M-100 0H-54M64 0H100', white, 18) + line('M-18 0H28', amber, 20))

const foxFilm =
  air('#12304A', '#3F7C8C') +
  stars(0, 20, -80) +
  at(150, -180, moon(40)) +
  hill(-56, 50, '#1B4A55', 60, 700) +
  at(-30, -34, sittingFox(0), 1.1)

/**
 * Drawn in the person's own coordinates, so it has to be added before the person is moved and
 * scaled.
 */
const scarfFromBehind = shape(
  'M-38-262C-40-314 40-314 38-262C38-236 48-212 42-194Q0-180-42-194C-48-212-38-236-38-262Z',
  honey,
)

/**
 * The slide ends at -270 + 534 = 264. The two stand at 396, far below that, and the sofa is drawn
 * over their backs from 166 down to that very edge.
 */
const watching =
  halo +
  rect(-236, -262, 472, 292, ink, 20) +
  opening(-222, -248, 444, 262, foxFilm) +
  subtitle(0, -12) +
  rect(-60, 30, 120, 14, ink, 4) +
  rect(-256, 42, 512, 18, bark, 8) +
  at(-84, 396, person(villager, { away: true }) + scarfFromBehind, 1.1) +
  at(84, 396, person(reza, { away: true }), 1.1) +
  rect(-220, 166, 440, 98, coral, 40) +
  line('M0 180V250', darker(coral), 5)

save('slide_1', slide, watching)

const speaker = circle(0, 0, 22, teal) + shape('M-12-5H-5L4-12V12L-5 5H-12Z', white) + line('M9-6Q13 0 9 6', white, 3)

const skin = '#F2C19C'
/**
 * The fingertip lies near the origin, so the hand is placed by the point it touches.
 */
const pointingHand =
  rect(-2, 166, 80, 110, teal, 14) +
  line('M0 14V90', skin, 30) +
  shape(
    'M-16 76Q-16 60 0 60H50Q84 62 84 100V150Q80 180 40 180H16Q-8 176-20 150L-44 112Q-50 94-34 92Q-24 92-16 106Z',
    skin,
  ) +
  line('M24 66v26M50 68v24', darker(skin, 0.14), 5)

/**
 * The tip of the tail is at (-12, 120). Moved by (12, -82) on the slide it comes to (0, 38), just
 * above the marked word at 76.
 */
const meaning =
  shape(
    'M-190-100H190Q214-100 214-76V60Q214 84 190 84H14L-12 120L-38 84H-190Q-214 84-214 60V-76Q-214-100-190-100Z',
    white,
  ) +
  circle(-132, -8, 64, cream) +
  at(-132, -8, umbrella()) +
  line('M-40-48H60', amber, 20) +
  line('M-40-2H156M-40 38H100', fog, 16) +
  at(166, -48, speaker)

/**
 * The screen leaves a rim of 14 all round: 272 - 28 is 244, and 484 - 28 is 456. The card is wider
 * than the phone and the hand reaches over the word, so both come after the screen.
 */
const reading =
  halo +
  rect(-136, -262, 272, 484, ink, 36) +
  opening(
    -122,
    -248,
    244,
    456,
    air('#3F7C8C', '#7FC6DA') + hill(100, 50, leaf, 60, 500) + at(84, 200, tree(teal), 0.42),
  ) +
  subtitle(0, 76) +
  at(12, -82, meaning) +
  at(10, 96, pointingHand, 0.6)

save('slide_2', slide, reading)

/**
 * The box is drawn after the person and so stands in front; the card comes after the box.
 */
const reviewing =
  halo +
  at(0, 220, person(mina, { left: [-66, -190], right: [68, -224] }), 1.35) +
  leitnerBox +
  at(114, -112, card(amber, at(0, 10, apple(), 0.5)), 1.2, 8) +
  at(-190, -130, clock(5, 0, coral), 1.2)

save('slide_3', slide, reviewing)

const sparks = (color: string = cream) =>
  at(-150, -60, star(0.42, color), 1, -14) +
  at(150, -84, star(0.5, color), 1, 12) +
  at(-118, 74, star(0.26, color)) +
  at(128, 60, star(0.3, color), 1, 20)

/**
 * The disc begins at 34 - 62 = -28 and hides the lower ends of the ribbons, so it must follow
 * them.
 */
const medal =
  shape('M-52-100H-8L30-10L-4 10Z', coral) +
  shape('M52-100H8L-30-10L4 10Z', darker(coral, 0.12)) +
  circle(0, 34, 62, amber) +
  circle(0, 34, 48, honey) +
  at(0, 34, star(0.62, cream))

const risingBook =
  at(0, 40, openBook(navy), 1.9) + at(0, -64, star(0.9)) + line('M-64-40L-84-58M64-40L84-58M0-116V-134', cream, 8)

/**
 * One frame for all four verdicts, so that each takes the same room.
 */
const verdict = [-190, -140, 380, 250]
save('img_wonderful', verdict, at(0, 0, trophy, 1.12) + sparks())
save('img_great', verdict, medal + sparks())
save('img_good', verdict, risingBook + sparks())
save(
  'img_need_practice',
  verdict,
  at(0, 10, dumbbell, 1.1, -16) + at(-120, -78, star(0.4, cream)) + at(124, 76, star(0.3, cream)),
)

// The lower part of the picture lies behind the verdict.
save(
  'img_person_exam_result',
  [-190, -340, 380, 340],
  at(0, 0, person(mina, { left: [-92, -262], right: [92, -268] }), 1.06) +
    at(-104, -292, openBook(coral), 0.62, -12) +
    at(104, -300, star(0.44, honey)),
)

// Its sides meet, so that it can be repeated.
save('exam_result_vector', [0, 0, 240, 96], line('M-60 48Q-30 12 0 48T60 48T120 48T180 48T240 48T300 48', ink, 9))

/**
 * A colour of eight digits carries its opacity in the last two: 2b of ff is about 17 percent, so
 * the page shows through.
 */
const ground = (color: string) => ellipse(0, 214, 250, 22, color)

save(
  'img_youre_all_caught_up',
  [-290, -190, 580, 430],
  ground('#17836f2b') +
    at(-46, 214, person(mina, { left: [-66, -190], right: [62, -246] }), 1.24) +
    at(148, 214, leitnerBoxClosed, 0.62) +
    at(44, -112, star(0.5)) +
    at(-168, 190, plant(), 1),
)

save(
  'img_no_word_to_review',
  [-290, -190, 580, 430],
  ground('#17836f2b') +
    at(-150, 214, cat(1), 1.1) +
    at(40, 214, leitnerBoxClosed, 0.9) +
    at(158, -96, at(0, 0, moon(44))) +
    at(-40, -120, star(0.4)) +
    at(80, -150, star(0.26)),
)

/**
 * The triangle reaches further right than left because its centre of weight counts: (-9 - 9 + 17)
 * / 3 is nearly 0.
 */
const filmCard = (color: string) =>
  rect(-84, -56, 168, 112, color, 16) + circle(0, 0, 30, white) + shape('M-9-15L17 0L-9 15Z', navy)

/** A suitcase with more films than it can hold. */
save(
  'img_web_download',
  [-240, -230, 480, 400],
  fade(0.2, circle(0, -20, 190, honey)) +
    at(-92, -74, filmCard(teal), 1, -18) +
    at(94, -80, filmCard(coral), 1, 16) +
    at(0, -112, filmCard(amber), 1, -3) +
    rect(-170, -20, 340, 160, navy, 28) +
    rect(-170, 40, 340, 14, darker(navy, 0.3)) +
    rect(-110, 30, 34, 38, honey, 8) +
    rect(76, 30, 34, 38, honey, 8),
)

// The banners of the video tab show them on grounds of their own colours, at the side where reading begins.
const banner = [-230, -100, 460, 200]

/**
 * 1.257 is a fifth of a full turn in radians. The holes reach from 22 to 50 from the middle, clear
 * of the hub at 8 and the rim at 62.
 */
const reel =
  circle(0, 0, 62, navy) +
  repeat(5, i => circle(Math.sin(i * 1.257) * 36, Math.cos(i * 1.257) * 36, 14, honey)) +
  circle(0, 0, 8, honey)

/**
 * The striped bar has its origin at its left end, so the tilt of -14 lifts the right end as if it
 * hung on a hinge.
 */
const clapper =
  rect(-64, -22, 128, 84, ink, 8) +
  line('M-44 14H44M-44 38H10', steel, 7) +
  at(
    -60,
    -26,
    rect(0, -22, 126, 22, cream, 4) +
      repeat(4, i => shape(`M${8 + i * 32}-22H${24 + i * 32}L${12 + i * 32} 0H${i * 32 - 4}Z`, ink)),
    1,
    -14,
  )

save('img_movie_box', banner, at(-128, -14, reel, 1.1) + at(24, 14, clapper, 1.12) + at(160, 52, popcorn, 0.8))

/**
 * The screen ends at 60 while the case goes on to 100, which leaves the strip for the two knobs at
 * 80.
 */
const television =
  line('M-26-76L0-52L30-84', ink, 6) +
  rect(-100, -54, 200, 132, bark, 16) +
  opening(-86, -42, 146, 108, air(sky, cream) + hill(50, 20, leaf, 60, 240) + at(-14, 54, sittingFox(), 0.5)) +
  circle(80, -22, 9, honey) +
  circle(80, 6, 9, honey) +
  line('M-60 80V98M60 80V98', bark, 10)

// The legs of the television end at 98, where the cat stands too, just inside the lower edge at
// 100.
save('img_series_box', banner, at(-60, 0, television) + at(140, 98, cat(1), 0.86))

// She stands at 244, far below the lower edge at 100, so only her upper part is in the picture.
save(
  'img_stream_box',
  banner,
  at(-142, 244, person(mina, { right: [66, -230] }), 1.1) +
    at(0, -30, bubble(shape('M-22-30L34 0L-22 30Z', coral)), 0.72) +
    at(136, 20, camera, 1.1) +
    line('M136 48L110 100M136 48L162 100M136 48V100', ink, 6),
)

const juggledBall = (x: number, y: number, color: string) =>
  circle(x, y, 24, color) + fade(0.4, circle(x - 8, y - 8, 7, white))

/**
 * Only the hair colour and the top replace those of the cast member; the rest follows any change
 * made there. Collar, nose and hat are fitted to the portrait's own coordinates.
 */
const clown =
  portrait({ ...ali, hairColor: brick, top: sea }, 'happy') +
  repeat(5, i => at(-40 + i * 20, -222, circle(0, 0, 14, i % 2 ? honey : cream))) +
  circle(0, -252, 9, brick) +
  at(16, -302, shape('M-22 4L2-52L24 4Z', teal) + circle(2, -52, 8, honey), 1, 14)

// With 1.62 and 442 the nose comes to 442 - 1.62 * 252, about 34, and the lower edge at 180 cuts
// the portrait at its own -162.
save(
  'img_clown_question',
  [-320, -180, 640, 360],
  rect(-320, -180, 640, 360, sky) +
    circle(0, 10, 170, ice) +
    juggledBall(-200, -10, coral) +
    juggledBall(-152, -96, honey) +
    juggledBall(200, -10, green) +
    juggledBall(152, -96, amber) +
    at(0, 442, clown, 1.62),
)
