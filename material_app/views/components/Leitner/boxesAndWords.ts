/*
 * Joins the two counts into one line and drops a part whose text is empty or missing, so that no
 * slash is left over at either end.
 */
import { counted } from 'material_app/utils/texts.ts'
import type { TextOf } from 'shared/utils/texts.ts'

interface Counts {
  readonly leitners_count: number | undefined
  readonly words_count: number | undefined
}

/** "3 boxes / 12 words", as far as somebody has counted them. */
export const boxesAndWords = (text: TextOf<'x_leitners' | 'x_words'>, counts: Counts | undefined): string =>
  [counted(text, 'x_leitners', counts?.leitners_count), counted(text, 'x_words', counts?.words_count)]
    .filter(Boolean)
    .join(' / ')
