import type { TextOf } from '../utils/texts.ts'
import { flag, text } from './fields.ts'
import type { PlaylistItemType } from './MediaType.ts'
import { type RecordOf, record } from './record.ts'

/** Leads to the list of all movies, series or channels. */
export const VideRootItem = record(
  'VideRootItem',
  {
    has_content: flag.required(),
    /** That of its section. */
    title: text.writtenAs(false),
  },
  { notCompared: ['title'], prints: 'VideoSection(has_content)' },
)
export type VideRootItem = RecordOf<typeof VideRootItem>

const kinds = { movie_box: 'movie', series_box: 'episode', channel_box: 'stream' } as const satisfies Record<
  string,
  PlaylistItemType
>

/** Only the title, in the language of the app, says what the item leads to. */
export const videRootItemType = (
  { title }: Pick<VideRootItem, 'title'>,
  translate: TextOf<keyof typeof kinds>,
): PlaylistItemType | undefined =>
  Object.entries(kinds).find(([key]) => translate(key as keyof typeof kinds) === title)?.[1]
