import { text } from './fields.ts'
import { type RecordOf, record } from './record.ts'

/** One subtitle file of a watchable item. */
export const Subtitle = record('Subtitle', {
  url: text.or(''),
  language: text.or('en'),
  label: text.or(''),
  downloadPath: text.or(''),
})
export type Subtitle = RecordOf<typeof Subtitle>
