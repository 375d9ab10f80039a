/*
 * Declares the record for a shared box. The id, the name and the two flags have fallbacks, so they
 * can be read without a check, while the counts, the date, the sharer and the type have none here.
 */
import { dateTime, flag, int, list, text } from './fields.ts'
import { LeitnerType } from './Leitner.ts'
import { Photo } from './Photo.ts'
import { type RecordOf, record } from './record.ts'
import { User } from './User.ts'

/** The preview of a word box that somebody shared. */
export const IncomeShareData = record('IncomeShareData', {
  id: int.or(0),
  added_to_player: flag.or(false),
  added_before: flag.or(false),
  name: text.or(''),
  image: list(Photo),
  word_count: int,
  categories_count: int,
  lesson_count: int,
  updated_at: dateTime,
  shared_by_count: int,
  shared_by: User,
  type: LeitnerType,
})
export type IncomeShareData = RecordOf<typeof IncomeShareData>
