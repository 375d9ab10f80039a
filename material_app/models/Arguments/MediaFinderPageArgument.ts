import { flag, ReadError, text } from 'shared/models/fields.ts'
import { PlaylistItemType } from 'shared/models/MediaType.ts'
import { type RecordOf, record } from 'shared/models/record.ts'
import { readSegment } from '../../router/routes/readers.ts'
import { type CompactFields, encodeCompact, readCompact } from './compactArgument.ts'

const itemType = PlaylistItemType.readBy(found => {
  const type = PlaylistItemType.fromText(found)
  if (!type) throw new ReadError('a kind of media', found)
  return type
})

const argument = record(
  'MediaFinderPageArgument',
  {
    title: text.required(),
    /** Such a list can't be searched. */
    isTopRated: flag.required(),
    /** The address at the backend whose pages are listed. */
    moreUrl: text,
    playlistItemType: itemType,
  },
  { strict: true },
)
export type MediaFinderPageArgument = RecordOf<typeof argument>

const fields: CompactFields = {
  title: 'text',
  isTopRated: 'flag',
  moreUrl: 'text',
  playlistItemType: { members: PlaylistItemType.members, fallback: 'movie' },
}

/** A list of media that the backend keeps under an address of its own. */
export const MediaFinderPageArgument = {
  toBase64: (own: MediaFinderPageArgument): string => encodeCompact(fields, own),
  fromBase64: (segment: string | undefined): MediaFinderPageArgument =>
    readSegment(segment, bytes => argument.fromJson(readCompact(fields, bytes, { title: '', isTopRated: false }))),
}
