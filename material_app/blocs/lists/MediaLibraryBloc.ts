import { answerTo } from 'shared/blocs/bloc/Answer.ts'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import type { Media } from 'shared/models/Media.ts'
import type { LibraryKind, MediaLibraryType } from 'shared/models/MediaType.ts'
import { StreamPlayList } from 'shared/models/StreamChannel.ts'
import { locator } from '../../start/locator.ts'
import { libraryCalls } from './libraryCalls.ts'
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
    const { marks, playlists } = locator()
    this.library = this.part(
      answerTo(
        () => playlists.readOrDrop(StreamPlayList.create({ id: listId, type })),
        (library, askedAt) => {
          playlists.noteAnswer([{ ...library, id: library.id ?? listId, type }], askedAt)
          marks.noteAnswer([...library.streams, ...library.series, ...library.movies], askedAt)
          return library
        },
        StreamPlayList.create(),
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

/** Everything of one kind in such a list. */
export const mediaLibraryItemsBloc = ({ type, listId }: Library, kind: LibraryKind): SearchableListBloc<Media> =>
  searchableMedia(page => libraryCalls[kind](listId, type, page))
