import { FileMedia } from './FileMedia.ts'
import { Field, flag, int, isJson, type Json, list, text } from './fields.ts'
import { Media } from './Media.ts'
import { MediaType, mediaTypeOf } from './MediaType.ts'
import { Movie } from './Movie.ts'
import { mediaInfo } from './mediaInfo.ts'
import { type RecordOf, record } from './record.ts'
import { Episode } from './Series.ts'
import { StreamVideo } from './StreamVideo.ts'

const media = new Field<Media>({
  ...Media.codec,
  read: found => found as Media,
  // What a title doesn't say stays unsaid on its way into the player. A null would say that nobody has begun it.
  write: media => JSON.parse(JSON.stringify(Media.toJson(media), (_, value) => value ?? undefined)),
})

/** What the player is to play, and which of its features it offers: only an explicit false takes one away. */
export const VideoPlayerArgument = record(
  'VideoPlayerArgument',
  {
    id: int,
    loop: flag.or(false),
    /** What the place is called from which the player was opened. */
    playerLastRoute: text,
    category: text,
    type: MediaType.or('none'),
    media,
    enableTimer: flag,
    /** From where the user stopped the last time. */
    shouldContinue: flag,
    /** When that place was kept for a reload, which may come long after. In milliseconds. */
    placeKeptAt: int,
    /** What the backend may name as that place while nobody has watched elsewhere: the last one need not have arrived. */
    knownPlaces: list(int),
    downloadTaskUniqId: int,
    downloadSessionId: text,
    enableSubtitle: flag.or(true),
    enableLeitnerBadges: flag.or(true),
    enableNext: flag.or(true),
    enablePrevious: flag.or(true),
    enableComments: flag.or(true),
    enableDownload: flag.or(true),
    enableShare: flag.or(true),
    enablePlaylist: flag.or(true),
    enableFavorite: flag.or(true),
    enableCaptionSettings: flag.or(true),
    enableOptions: flag.or(true),
    enableList: flag.or(true),
    /** The media was found by a link that somebody pasted. */
    fromDirectLink: flag.or(false),
    enableThumbnailVertical: flag.or(false),
  },
  { read: json => ({ media: mediaOf(json) }) },
)
export type VideoPlayerArgument = RecordOf<typeof VideoPlayerArgument>

const played: { readonly [type in MediaType]?: { fromJson(value: unknown): Media } } = {
  movie: Movie,
  stream: StreamVideo,
  series: Episode,
}

/** The media doesn't say what it is; a path shows a finished download. */
function mediaOf({ type, media }: Json): Media | undefined {
  if (!isJson(media)) return undefined
  if ('path' in media) return FileMedia.fromJson(media)
  // Written, films and episodes name their word counts otherwise than the backend does.
  return played[MediaType.fromText(type) ?? 'none']?.fromJson({ knowledge_status: media.vocabs, ...media })
}

/** What the player gets with an address alone. */
export const videoPlayerArgumentOf = (media: Media): VideoPlayerArgument =>
  VideoPlayerArgument.create({
    media,
    type: mediaTypeOf(mediaInfo(media).type),
    playerLastRoute: '',
    category: '',
    shouldContinue: true,
  })
