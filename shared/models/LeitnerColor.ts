import { type Color, color } from './color.ts'
import { flag, int, json, list } from './fields.ts'
import { type RecordOf, record } from './record.ts'

/** A colour in which the player shows words, and how many words it marks. */
export const LeitnerColor = record(
  'LeitnerColor',
  { id: int, color: color.required(), count: int.from('word_count').required(), is_default: flag.or(false) },
  { prints: 'LeitnerColor(color, count)' },
)
export type LeitnerColor = RecordOf<typeof LeitnerColor>

export const SelectedLeitnerColors = record('SelectedLeitnerColors', { colors: list(LeitnerColor).or([]) })
export type SelectedLeitnerColors = RecordOf<typeof SelectedLeitnerColors>

/** The user's words with the colours of their boxes, as texts. */
export const UserLeitner = record('UserLeitner', { items: json }, { prints: 'UserSubtitle(items)' })
export type UserLeitner = RecordOf<typeof UserLeitner>

/** Words of the default box are white. */
export const defaultWordColor: Color = 0xffffffff

/** One more word has this colour. */
export function withWordColored({ colors }: SelectedLeitnerColors, added: Color): SelectedLeitnerColors {
  const counted = colors.map(each => (each.color === added ? { ...each, count: each.count + 1 } : each))
  const isKnown = colors.some(each => each.color === added)
  const first = LeitnerColor.create({ color: added, count: 1, is_default: added === defaultWordColor })
  return { colors: isKnown ? counted : [...counted, first] }
}
