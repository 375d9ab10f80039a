import { type Color, color } from './color.ts'
import { flag, int, json, list } from './fields.ts'
import type { Leitner } from './Leitner.ts'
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

/** Words of the default box, and of the one that a title has, are white until these get a colour. */
export const defaultWordColor: Color = 0xffffffff

/** The colour that the user gave a box for the player. Where an answer leaves it out, the badge of the box may know. */
export function ownWordColor(box: Leitner, { colors }: SelectedLeitnerColors): Color | undefined {
  const badge = colors.find(({ id }) => id !== undefined && id === box.id)
  return box.added_to_player === false ? undefined : (box.color ?? badge?.color)
}

/** One more word went into this box. While its id is unknown, any badge of its colour counts the word. */
export function withWordColored(
  { colors }: SelectedLeitnerColors,
  color: Color,
  boxId?: number,
): SelectedLeitnerColors {
  const counted =
    colors.find(({ id }) => id !== undefined && id === boxId) ??
    colors.find(each => each.color === color && (each.id === undefined || boxId === undefined))
  if (counted) return { colors: colors.map(each => (each === counted ? { ...each, count: each.count + 1 } : each)) }
  const first = LeitnerColor.create({ id: boxId, color, count: 1, is_default: color === defaultWordColor })
  return { colors: [...colors, first] }
}
