import { enumeration, Field, type MemberOf } from './fields.ts'

/** The kinds of watchable items that calls name as "type". */
export const PlaylistItemType = enumeration('PlaylistItemType', ['channel', 'stream', 'episode', 'movie', 'series'])
export type PlaylistItemType = MemberOf<typeof PlaylistItemType>

/** The texts that name a kind: `localizedName` on its own, `boxTitle` as the title of its part of the app. */
export const playlistItemTypeTexts = {
  channel: { localizedName: 'channel', boxTitle: 'channel_box' },
  stream: { localizedName: 'stream', boxTitle: 'channel_box' },
  episode: { localizedName: 'series', boxTitle: 'series_box' },
  movie: { localizedName: 'movie', boxTitle: 'movie_box' },
  series: { localizedName: 'series', boxTitle: 'series_box' },
} as const satisfies Record<PlaylistItemType, { localizedName: string; boxTitle: string }>

/** What the player, the library and the home page are asked for. */
export const MediaType = enumeration('MediaType', [
  'stream',
  'movie',
  'series',
  'user_playlist',
  'music',
  'podcast',
  'youtube',
  'none',
  'playlist',
  'episode',
  'video',
  'season',
  'channel',
])
export type MediaType = MemberOf<typeof MediaType>

/** The player plays an episode as a part of its series. */
export function mediaTypeOf(type: PlaylistItemType | undefined): MediaType {
  if (type === 'episode') return 'series'
  return type === 'movie' || type === 'stream' ? type : 'none'
}

export const playlistItemTypeOf = (type: MediaType | undefined): PlaylistItemType | undefined =>
  type === 'movie' || type === 'stream' || type === 'series' ? type : undefined

export const MediaLibraryType = enumeration('MediaLibraryType', ['bookmark', 'playlist', 'favorite'])
export type MediaLibraryType = MemberOf<typeof MediaLibraryType>

/** What the user can keep in such a list, as addresses call it. */
export const libraryKinds = ['stream', 'series', 'movie'] as const satisfies readonly MediaType[]
export type LibraryKind = (typeof libraryKinds)[number]

/** A user's playlist travels under another name than in addresses. */
export const libraryType = new Field<MediaLibraryType>({
  ...MediaLibraryType.codec,
  read: found => (found === 'user_list' ? 'playlist' : MediaLibraryType.fromText(found)),
  write: value => (value === 'playlist' ? 'user_list' : value),
})
