/*
 * Maps each library kind to the data manager call that fetches one page of a list, so callers can
 * pick it by kind. The arrows pass their arguments on unchanged and look up `Bloc.mainDataManager`
 * at each call, so a manager set later is used.
 */
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import type { Media } from 'shared/models/Media.ts'
import type { LibraryKind, MediaLibraryType } from 'shared/models/MediaType.ts'
import type { PageAbleContent, PageQuery } from 'shared/models/PageAbleContent.ts'
import type { ResponseEntity } from 'shared/models/ResponseEntity.ts'
import type { Operation } from 'shared/resources/ApiClientProvider.ts'

type AskLibrary = (
  listId: number,
  type: MediaLibraryType,
  page: PageQuery,
) => Operation<ResponseEntity<PageAbleContent<Media>>>

/** Each kind of title in a list of the media library is asked for by itself. */
export const libraryCalls: { readonly [kind in LibraryKind]: AskLibrary } = {
  stream: (...about) => Bloc.mainDataManager.getLibraryStreamVideos(...about),
  series: (...about) => Bloc.mainDataManager.getLibraryEpisodes(...about),
  movie: (...about) => Bloc.mainDataManager.getLibraryMovies(...about),
}
