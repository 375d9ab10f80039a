/*
 * Turns numeric colours into CSS text, and holds a fixed palette in the same number format.
 */
import type { Color } from 'shared/models/color.ts'

/**
 * Alpha is the top byte of the number but comes last in CSS: 0xff5c5f65 becomes #5c5f65ff. Padding
 * keeps leading zeros, and a number without a top byte comes out fully transparent.
 */
export const cssColor = (color: Color): string =>
  `#${(color & 0xffffff).toString(16).padStart(6, '0')}${((color >>> 24) & 0xff).toString(16).padStart(2, '0')}`

/** The fixed palette of word placeholders and box pictures: a base colour and its shades. */
export const AppColor: readonly { readonly base: Color; readonly shades: readonly Color[] }[] = [
  {
    base: 0xff5c5f65,
    shades: [0xfffdf196, 0xfff7e74a, 0xffffcf2b, 0xffffcf2b, 0xffea9215, 0xffff5722, 0xfff96d00],
  },
  { base: 0xffebf1f1, shades: [0xff71c9ce, 0xff57d1c9, 0xff09c6ab, 0xff068888, 0xff105e62, 0xff02556d] },
  { base: 0xffffcf2b, shades: [0xff99cda9, 0xff64bd97, 0xff378c7b] },
  { base: 0xff393e46, shades: [0xfffcdec4, 0xfffff5eb] },
  { base: 0xfffff5eb, shades: [0xff5c5f65, 0xff393e46, 0xff233142] },
  { base: 0xfffdf196, shades: [0xff7b99fa, 0xff5e88fc, 0xff7c73e6, 0xff0e7cf4, 0xff324abf] },
  { base: 0xff5c5f65, shades: [0xffd7eef2, 0xffafffff, 0xff74dbef] },
]
