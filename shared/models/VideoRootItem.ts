import { readsTheSame } from '../utils/texts.ts'
import { flag, text } from './fields.ts'
import type { PlaylistItemType } from './MediaType.ts'
import { type RecordOf, record } from './record.ts'

/** Leads to the list of all movies, series or channels. */
export const VideoRootItem = record(
  'VideoRootItem',
  {
    has_content: flag.required(),
    /** That of its section. */
    title: text.writtenAs(false),
  },
  { notCompared: ['title'], prints: 'VideoSection(has_content)' },
)
export type VideoRootItem = RecordOf<typeof VideoRootItem>

/** The titles of the three lists in both languages: those of the app's own texts. */
const titles = {
  movie: ['Films', 'فیلم‌ها'],
  episode: ['Series', 'سریال‌ها'],
  stream: ['Channels', 'کانال‌ها'],
} as const satisfies Partial<Record<PlaylistItemType, readonly string[]>>

/** Only the title says what the item leads to. It may still be in the language that the app has just left. */
export const videoRootItemType = ({ title = '' }: Pick<VideoRootItem, 'title'>): keyof typeof titles | undefined =>
  (Object.keys(titles) as (keyof typeof titles)[]).find(kind => titles[kind].some(known => readsTheSame(known, title)))
