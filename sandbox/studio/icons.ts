/*
 * Builds small pictures as strings of SVG when the module loads, and groups them in tables by
 * name. Art is joined with plus, so a later piece lies over an earlier one, and each drawing is
 * placed around the origin of its box. makePictures in pictures.ts turns the keys into file names
 * and adds the backgrounds and discs, which is why the tables carry colours beside the art.
 * Renaming a key therefore renames its picture.
 */
import { cat, dog, turtle, walkingFox } from './art/animals.ts'
import {
  amber,
  brick,
  coral,
  cream,
  green,
  honey,
  ice,
  ink,
  leaf,
  mint,
  navy,
  rose,
  sand,
  sky,
  steel,
  teal,
  white,
} from './art/colors.ts'
import { bus, cloud, flower, house, lighthouse, moon, sun, tree } from './art/outdoors.ts'
import type { Look } from './art/person.ts'
import { at, circle, line, rect, shape } from './art/svg.ts'
import {
  apple,
  bag,
  ball,
  basket,
  boat,
  book,
  bread,
  cake,
  camera,
  car,
  carrot,
  chair,
  cheese,
  clock,
  cup,
  hat,
  key,
  laptop,
  letter,
  plant,
  umbrella,
} from './art/things.ts'
import { aunt, grandmother, leila, mina, oldMan, reza } from './scenes/cast.ts'
import { engine } from './scenes/the-night-train.ts'

/**
 * The tip lies at y 44 and the lobes rise to about -44, so the heart sits evenly around the origin
 * and needs little shifting when it is scaled.
 */
const heart = (color = coral) => shape('M0 44C-70 0-50-46-22-44Q-6-42 0-24Q6-42 22-44C50-46 70 0 0 44Z', color)

/**
 * The mouth is a path in the face's own units, within its radius of 40. As y grows downwards,
 * 'M-14 12Q0 26 14 12' bends below its ends and smiles, while 'M-12 20Q0 8 12 20' bends above them
 * and frowns.
 */
const smile = (color: string, mouth: string) =>
  circle(0, 0, 40, color) + circle(-14, -8, 5, ink) + circle(14, -8, 5, ink) + line(mouth, ink, 5)

/**
 * The dark point repeats the slope of the wood: at y 39 the wood is about 3.8 wide on each side of
 * the middle, so a base from -4 to 4 meets its edges.
 */
const pencil =
  rect(-9, -46, 18, 70, amber) +
  rect(-9, -58, 18, 14, coral, 5) +
  shape('M-9 24H9L0 50Z', sand) +
  shape('M-4 39H4L0 50Z', ink)

/**
 * The handle comes first, so that the bag, whose top is at y -22, hides the handle's ends at y
 * -18.
 */
const shoppingBag =
  line('M-16-18V-34Q-16-48 0-48Q16-48 16-34V-18', navy, 6) +
  shape('M-38-22H38L44 46H-44Z', teal) +
  at(0, 14, heart(honey), 0.4)

/**
 * The screen ends at y 34 and the body at 48, which leaves a rim of 14 for the button of radius 4
 * at y 41.
 */
const phone = rect(-26, -48, 52, 96, navy, 10) + rect(-20, -38, 40, 72, mint, 4) + circle(0, 41, 4, steel)

/**
 * Two bars of 40 by 14 cross at the origin; they are white and need a darker shape beneath them,
 * here the brick heart of the health box.
 */
const cross = rect(-7, -20, 14, 40, white, 4) + rect(-20, -7, 40, 14, white, 4)

// Boxes and words show x and y from -100 to 100.

export const boxes: Readonly<Record<string, readonly [background: string, disc: string, art: string]>> = {
  travel: ['#8CCBD6', sky, at(-22, 14, bag(), 1.15) + at(44, -34, camera, 0.6) + at(46, 44, boat(), 0.55)],
  food: ['#F6B99A', '#FBD9C5', at(-30, 10, apple(), 1.1) + at(42, 34, bread, 0.75) + at(40, -32, carrot(), 0.7, 24)],
  work: [honey, cream, at(0, 16, laptop(), 1.35) + at(54, 28, cup(coral), 0.5) + at(-2, -48, clock(9, 5), 0.5)],
  home: [green, mint, at(0, 62, house(), 0.82) + at(60, 54, plant(), 0.42) + at(-54, -46, cloud(white), 0.3)],
  nature: [
    '#9BD5B4',
    '#CDEBD8',
    at(-12, 66, tree(leaf), 0.66) + at(52, -50, sun(15, amber)) + at(48, 66, flower(coral), 1.1),
  ],
  school: ['#F2A08C', '#FBD3C6', at(-16, 8, book(), 1.1) + at(50, 8, pencil, 1, 14)],
  feelings: [
    '#C9B6DE',
    '#E4DAF0',
    at(-34, -20, smile(amber, 'M-14 12Q0 26 14 12')) +
      at(38, -8, smile('#7FB5D6', 'M-12 20Q0 8 12 20'), 0.8) +
      at(-2, 44, heart(), 0.66),
  ],
  health: ['#A8D5CB', ice, at(0, 6, heart(brick), 1.35) + at(0, 2, cross)],
  shopping: [amber, honey, at(-20, 10, shoppingBag, 1.1) + at(50, 36, apple(), 0.55) + at(48, -26, cheese, 0.5)],
  sport: ['#7DC29B', '#C2E5CF', at(0, 4, ball, 1.35)],
  technology: ['#5B8AA0', '#B7D3DC', at(-22, 12, laptop(honey), 1.15) + at(52, 8, phone, 0.85)],
  time: ['#2F5A75', '#7FA8BC', at(0, 4, clock(10, 10, amber), 1.25) + at(58, -54, moon(12))],
}

/** Whoever has none here comes without an icon. */
export const genres: Readonly<Record<string, readonly [disc: string, art: string]>> = {
  drama: ['#FBD3C6', at(0, 6, heart(brick), 1.2)],
  comedy: [sky, at(0, 0, smile(amber, 'M-16 10Q0 32 16 10'), 1.5)],
  family: [mint, at(0, 66, house(), 0.8)],
  adventure: [honey, at(0, 8, bag(), 1.35)],
  mystery: ['#C9B6DE', at(-6, 0, key(), 1.2, -24)],
  science: [navy, at(0, 0, sun(30, amber), 0.9)],
}

/** Lines in a box of 24, for the app to colour. */
export const genreIcons: Readonly<Record<string, string>> = {
  drama: '<path d="M12 20C6 15.5 3 12.5 3 8.8A4.6 4.6 0 0 1 12 7a4.6 4.6 0 0 1 9 1.8c0 3.7-3 6.7-9 11.2z"/>',
  comedy: '<circle cx="12" cy="12" r="9"/><path d="M7.5 13.5c2 4 7 4 9 0M9 9v.01M15 9v.01"/>',
  family: '<path d="M4 11l8-7 8 7v9H4zM10 20v-6h4v6"/>',
  adventure: '<circle cx="12" cy="12" r="9"/><path d="M15.5 8.5l-2 5-5 2 2-5z"/>',
  mystery: '<circle cx="10.5" cy="10.5" r="6.5"/><path d="M15.5 15.5L21 21"/>',
  science: '<path d="M9 3h6M10 3v6l-5 9.5A1.7 1.7 0 0 0 6.5 21h11a1.7 1.7 0 0 0 1.5-2.5L14 9V3M7.5 15h9"/>',
}

/**
 * The order counts: pictures.ts gives each word a background by its position, so a word put in the
 * middle changes the colours of those after it. The scales bring drawings of very different sizes
 * to the same box, such as 0.26 for the bus and 1.3 for the apple. Turtle and fox take a time, and
 * a fixed number holds them in one pose.
 */
export const words: Readonly<Record<string, string>> = {
  apple: at(0, 2, apple(), 1.3),
  basket: at(0, 4, basket, 1.25),
  boat: at(0, 4, boat(), 1.25),
  book: at(0, 2, book(), 1.25),
  bread: at(0, 0, bread, 1.3),
  bus: at(0, 44, bus(0), 0.26),
  cake: at(0, 14, cake(), 1.15),
  car: at(0, 0, car(), 1.2),
  carrot: at(0, 2, carrot(), 1.15, 20),
  cat: at(-8, 62, cat(0), 1.05),
  chair: at(0, 0, chair(), 1.25),
  cheese: at(0, 0, cheese, 1.3),
  dog: at(4, 62, dog(0), 1.02),
  fox: at(8, 40, walkingFox(0.12), 0.8),
  hat: at(0, 6, hat(), 1.2),
  key: at(-8, 0, key(), 1.3, -24),
  letter: at(0, 0, letter(), 1.25),
  lighthouse: at(0, 82, lighthouse(honey), 0.38),
  moon: circle(0, 0, 78, navy) + at(0, 0, moon(36)),
  sun: at(0, 0, sun(38, amber)),
  train: at(0, 30, engine(honey), 0.27),
  tree: at(0, 70, tree(leaf), 0.6),
  turtle: at(-4, 26, turtle(0), 1.05),
  umbrella: at(0, 2, umbrella(), 1.1),
}

/**
 * Used in turn, so the fifth word, bread, gets the first colour again. The list may grow or shrink
 * without other changes, because the reader divides by its length.
 */
export const wordColours = [ice, '#FDEBD0', '#FBDCD2', '#DDEBF3']

/**
 * The position gives the file its number, from avatar-1 on, so a new look belongs at the end if
 * the present names are to keep their faces. The spreads change clothes or hair on a copy and
 * leave the cast of the films as it is.
 */
export const avatars: readonly (readonly [background: string, look: Look])[] = [
  [honey, { ...mina, top: teal }],
  [mint, reza],
  [rose, leila],
  [sky, { ...oldMan, hairColor: '#5A4036', hair: 'short' }],
  ['#C9B6DE', { ...aunt, top: amber }],
  ['#9BD5B4', { ...grandmother, top: coral }],
]
