/*
 * Holds the record of a help page item. Its link may be absent, while `last_time` and `duration`
 * fall back to 0 and the photos to an empty list.
 */
import { int, list, text } from './fields.ts'
import { ready } from './looseFields.ts'
import { Photo } from './Photo.ts'
import { type RecordOf, record } from './record.ts'

/** One item of the help page. */
export const NeedAHand = record(
  'NeedAHand',
  {
    id: int,
    title: text,
    level: text,
    url: text,
    status: text,
    description: text,
    photo: list(Photo).or([]),
    meta_data: list(ready<unknown>()),
    last_time: int.or(0),
    duration: int.or(0),
  },
  { prints: 'NeedAHand(id, title, url, status, description, photo, metaData:meta_data, lastTime:last_time, duration)' },
)
export type NeedAHand = RecordOf<typeof NeedAHand>
