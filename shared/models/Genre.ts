import { int, text } from './fields.ts'
import { type RecordOf, record } from './record.ts'

export const Genre = record(
  'Genre',
  { id: int.required(), title: text, description: text },
  { prints: 'Ganre(id, title, description)' },
)
export type Genre = RecordOf<typeof Genre>

/** The first two genres. */
export const genresText = (genres: readonly Genre[] = []): string =>
  genres
    .slice(0, 2)
    .map(({ title }) => title)
    .filter(Boolean)
    .join(', ')
