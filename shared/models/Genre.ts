/*
 * Reads genres and names the first few; the cut comes before untitled ones are dropped, so fewer
 * than `most` titles can come back.
 */
import { int, text } from './fields.ts'
import { type RecordOf, record } from './record.ts'

export const Genre = record(
  'Genre',
  { id: int.required(), title: text, description: text },
  { prints: 'Ganre(id, title, description)' },
)
export type Genre = RecordOf<typeof Genre>

/** What the first of the genres are called. */
export const genreTitles = (genres: readonly Genre[] = [], most = 2): readonly string[] =>
  genres.slice(0, most).flatMap(({ title }) => title || [])
