import { constant, flag, int, list, real, text } from './fields.ts'
import { PlaylistItemType } from './MediaType.ts'
import { Photo } from './Photo.ts'
import { type RecordOf, record } from './record.ts'
import { Subtitle } from './Subtitle.ts'
import { Vocab } from './Vocab.ts'

/** Something to play that has no more than an address: the next item of a queue, a clip of the tutorial. */
export const URLMedia = record(
  'URLMedia',
  {
    kind: constant('url'),
    url: text.or(''),
    actions: flag.or(false),
    name: text,
    id: int,
    photo: Photo,
    vocab: Vocab,
    subtitles: list(Subtitle),
    favoriteCount: int,
    favorite: flag,
    needChangeIp: flag,
    watchCount: int,
    playlistItemType: PlaylistItemType,
    duration: int,
    ratio: real,
    seasonNumber: int,
    episodeNumber: int,
  },
  { write: (_, { url, ratio }) => ({ url, ratio }) },
)
export type URLMedia = RecordOf<typeof URLMedia>
