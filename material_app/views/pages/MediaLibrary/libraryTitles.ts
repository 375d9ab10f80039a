import type { MediaLibraryType } from 'shared/models/MediaType.ts'

/** A playlist has a name of its own, as soon as it is known. */
export const libraryTitles = {
  bookmark: 'saved_videos',
  favorite: 'favorites',
  playlist: 'playlist',
} as const satisfies Record<MediaLibraryType, string>
