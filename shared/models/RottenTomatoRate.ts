/*
 * Holds two scores read loosely, so a text that is no number becomes undefined.
 */
import { looseInt } from './looseFields.ts'
import { type RecordOf, record } from './record.ts'

export const RottenTomatoRate = record('RottenTomatoRate', { tomato_meter: looseInt, audience: looseInt })
export type RottenTomatoRate = RecordOf<typeof RottenTomatoRate>
