import { answerTo } from 'shared/blocs/bloc/Answer.ts'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import type { Media } from 'shared/models/Media.ts'
import type { LibraryKind, MediaLibraryType } from 'shared/models/MediaType.ts'
import type { PageAbleContent, PageQuery } from 'shared/models/PageAbleContent.ts'
import type { ResponseEntity } from 'shared/models/ResponseEntity.ts'
import type { Operation } from 'shared/resources/ApiClientProvider.ts'
import { locator } from '../../start/locator.ts'
import { type SearchableListBloc, searchableMedia, searchedItems } from './SearchableListBloc.ts'

/** Saved videos, favourites, or one of the user's playlists. Only playlists have ids. */
export interface Library {
  readonly type: MediaLibraryType
  readonly listId: number
}

/** One list of what the user keeps, and a search through all of it. */
export class MediaLibraryBloc extends Bloc {
  readonly library
  readonly results

  constructor({ type, listId }: Library) {
    super()
    this.library = this.part(
      answerTo(
        () => Bloc.mainDataManager.getLibrary(listId, type),
        (library, askedAt) => {
          locator().marks.learnFrom([...library.streams, ...library.series, ...library.movies], askedAt)
          return library
        },
      ),
    )
    this.results = this.part(
      searchedItems((page, query) => Bloc.mainDataManager.getLibraryItems(listId, type, page, query)),
    )
  }

  readAnew(): void {
    void this.library.load()
    if (this.results.query) void this.results.list.refresh()
  }
}

type AskLibrary = (
  listId: number,
  type: MediaLibraryType,
  page: PageQuery,
) => Operation<ResponseEntity<PageAbleContent<Media>>>

const calls: { readonly [kind in LibraryKind]: AskLibrary } = {
  stream: (...about) => Bloc.mainDataManager.getLibraryStreamVideos(...about),
  series: (...about) => Bloc.mainDataManager.getLibraryEpisodes(...about),
  movie: (...about) => Bloc.mainDataManager.getLibraryMovies(...about),
}

/** Everything of one kind in such a list. */
export const mediaLibraryItemsBloc = ({ type, listId }: Library, kind: LibraryKind): SearchableListBloc<Media> =>
  searchableMedia(page => calls[kind](listId, type, page))
