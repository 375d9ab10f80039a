import { text } from './fields.ts'
import { type RecordOf, record } from './record.ts'

/** One subtitle file of a watchable item. */
export const Subtitle = record('Subtitle', {
  url: text.or(''),
  language: text.or('en'),
  label: text.or(''),
  /** Where the file lies once it has been downloaded. */
  downloadPath: text.or(''),
})
export type Subtitle = RecordOf<typeof Subtitle>

export const displayLabel = ({ label, language }: Pick<Subtitle, 'label' | 'language'>): string => label || language

/** A caption that the viewer has switched on. */
export const ActiveCaption = record('ActiveCaption', { language: text.required(), label: text.required() })
export type ActiveCaption = RecordOf<typeof ActiveCaption>
