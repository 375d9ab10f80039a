// Makes the pictures of the account: npx tsx sandbox/studio/accountPictures.ts
import {
  amber,
  bark,
  brick,
  coral,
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
  wood,
} from './art/colors.ts'
import { tree } from './art/outdoors.ts'
import { type Look, portrait } from './art/person.ts'
import { at, circle, ellipse, line, rect, shape } from './art/svg.ts'
import { apple, plant } from './art/things.ts'
import { save } from './savePicture.ts'

// The more minutes a day, the more grows.

const soil = ellipse(0, 44, 46, 9, wood) + ellipse(0, 41, 36, 6, bark)

const sprout =
  soil +
  line('M0 40V8', leaf, 6) +
  shape('M0 12C-6-8-26-10-32-8C-30 8-16 16 0 12Z', green) +
  shape('M0 10C4-12 24-16 32-14C30 4 16 14 0 10Z', leaf)

const youngTree =
  soil +
  line('M0 40V-6M0 18L14 4', bark, 7) +
  circle(0, -20, 24, green) +
  circle(18, -6, 15, leaf) +
  circle(-16, -6, 15, leaf)

/**
 * The apples keep the picture's own coordinates and the size 0.13, whatever the size of the tree:
 * who changes the tree has to move them as well.
 */
const appleTree = (size: number, apples: readonly (readonly [number, number])[]) =>
  soil + at(0, 42, tree(leaf), size) + apples.map(([x, y]) => at(x, y, apple(), 0.13)).join('')

const goals = {
  fast: sprout,
  casual: at(0, 2, plant()),
  regular: youngTree,
  serious: appleTree(0.42, []),
  intense: appleTree(0.46, [
    [-22, -18],
    [2, -38],
    [24, -20],
    [4, -12],
  ]),
}

// Each key becomes part of a file name, as in img_fast_goal. The frame is left, top, width and
// height, here x from -72 to 72 and y from -64 to 64.
for (const [name, art] of Object.entries(goals)) save(`img_${name}_goal`, [-72, -64, 144, 128], art)

// Faces for those who have no picture of their own.

const skins = ['#F2C19C', '#DDA27A', '#B97D57', '#8A5A3C', '#F7D3B5']
const hairColors = ['#33282B', '#6B4230', '#A9533A', '#D9A441', '#D3D3D8']
const hairs: readonly Look['hair'][] = ['short', 'scarf', 'curly', 'long', 'bun', 'tail']
const tops = [teal, coral, navy, amber, green, brick, sea]
const backgrounds = [honey, mint, rose, sky, sand, ice]
/**
 * Worn with the hair 'scarf', where the colour of the hair is taken as that of the cloth.
 */
const scarves = [coral, sea, honey, teal, rose]

/** Hair and background go round at different speeds, so that no two are the same. */
const pick = <T>(list: readonly T[], place: number) => list[place % list.length] as T

for (let number = 1; number <= 30; number++) {
  const hair = pick(hairs, number)
  // Shifts the background by one after every six faces. Hairs and backgrounds are both six, so
  // without it each hair would keep one background: numbers 1 and 7 both have a scarf, but places
  // 1 and 8 % 6 = 2 give mint and rose. The pairs first repeat at number 37.
  const round = Math.floor(number / hairs.length)
  // The beard comes at 12 and 24 only, and six divides both, so their hair is short anyway.
  const look: Look = {
    hair,
    skin: pick(skins, number + round),
    hairColor: pick(hair === 'scarf' ? scarves : hairColors, number * 2 + round),
    top: pick(tops, number),
    legs: navy,
    glasses: number % 4 === 1,
    beard: hair === 'short' && number % 12 === 0,
  }
  const art =
    rect(-80, -330, 160, 160, pick(backgrounds, number + round)) + portrait(look, number % 5 === 2 ? 'calm' : 'happy')
  save(`../../public/avatars/avatar_${String(number).padStart(2, '0')}`, [-80, -330, 160, 160], art)
}
