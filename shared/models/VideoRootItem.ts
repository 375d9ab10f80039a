import { plainName } from '../utils/texts.ts'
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

/** What the titles of the three lists have in common, however an editor words them. */
const stems = {
  movie: /film|movie|فیلم/,
  episode: /series|سریال/,
  stream: /channel|کانال/,
} as const satisfies Partial<Record<PlaylistItemType, RegExp>>

/** Only the title says what the item leads to. It may still be in the language that the app has just left. */
export const videoRootItemType = ({ title = '' }: Pick<VideoRootItem, 'title'>): keyof typeof stems | undefined =>
  (Object.keys(stems) as (keyof typeof stems)[]).find(kind => stems[kind].test(plainName(title)))
