/*
 * Describes a studio as a record that can't be read without an id.
 */
import { int, text } from './fields.ts'
import { type RecordOf, record } from './record.ts'

export const Studio = record(
  'Studio',
  { id: int.required(), title: text, description: text },
  { prints: 'MovieStudio(id, title, description, photos)' },
)
export type Studio = RecordOf<typeof Studio>
