/*
 * Describes the backend's answer at the start as a record. No field is required or has a fallback,
 * so callers must expect each to be undefined.
 */
import { flag, int, text } from './fields.ts'
import { type RecordOf, record } from './record.ts'

/** What the backend tells the app at its start. */
export const Boot = record(
  'Boot',
  {
    force_update: flag,
    version: text,
    build_number: int,
    minimum_build_number_to_force_update: int,
    media_watch_interval: int,
    is_internal_ip: flag,
    enable_affiliate: flag,
    language: text,
  },
  {
    compared: ['force_update', 'version'],
    prints: 'Boot(force_update, version)',
  },
)
export type Boot = RecordOf<typeof Boot>
