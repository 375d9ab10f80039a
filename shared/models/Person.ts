/*
 * Holds the record of a person, which a movie uses for its writer, director and actors. `role` is
 * not compared, so the same person in two roles counts as equal.
 */
import { int, list, text } from './fields.ts'
import { Photo } from './Photo.ts'
import { type RecordOf, record } from './record.ts'

/** An actor, a writer or a director. */
export const Person = record(
  'Person',
  {
    id: int,
    name: text,
    birthdate: text,
    biography: text,
    roles: list(text),
    photos: list(Photo),
    created_at: text,
    updated_at: text,
    role: text,
  },
  {
    leavesOut: 'absent nested',
    notCompared: ['role'],
    prints: 'Writer(id, name, birthdate, biography, roles, photos, created_at, updated_at)',
  },
)
export type Person = RecordOf<typeof Person>
