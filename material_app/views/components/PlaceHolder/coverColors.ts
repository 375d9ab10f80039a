import { AppColor } from 'material_app/styles/colors.ts'
import type { Color } from 'shared/models/color.ts'

interface CoverColors {
  readonly letters: Color
  readonly background: Color
}

/** The same box always gets the same colours. The last shade of a group is left to words. */
export function boxColors(colorIndex: number, title: string): CoverColors {
  const sum = title.split('').reduce((sum, letter) => sum + letter.charCodeAt(0), 0)
  return colorsAt(colorIndex, shades => sum % (shades.length - 1))
}

export const wordColors = (id: number): CoverColors => colorsAt(id, shades => id % shades.length)

function colorsAt(index: number, shadeOf: (shades: readonly Color[]) => number): CoverColors {
  const { base, shades } = AppColor.at(index % AppColor.length) ?? { base: 0, shades: [] }
  return { letters: base, background: shades.at(shadeOf(shades)) ?? base }
}
