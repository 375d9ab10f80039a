/*
 * Builds the searchable list behind a home page section, choosing the backend call by section. A
 * text under three characters counts as none, so 'ab' leaves the full list.
 */
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import type { Media } from 'shared/models/Media.ts'
import type { HomeMorePageArgument } from '../../models/Arguments/HomeMorePageArgument.ts'
import { type SearchableListBloc, searchableMedia } from './SearchableListBloc.ts'

/** The full list of a section of the home page. */
export const homeMoreBloc = ({
  section,
  subSection,
  playlistId,
  categoryKeys,
}: HomeMorePageArgument): SearchableListBloc<Media> =>
  searchableMedia(
    (page, query) => {
      const search = query || undefined
      // Compared with undefined because a playlist id of 0 counts as given; without an id the
      // general call is used.
      return section === 'only_in_tavik' && playlistId !== undefined
        ? Bloc.mainDataManager.getOnlyInTavikMore(playlistId, page, search)
        : Bloc.mainDataManager.getMoreMedia(page, {
            section,
            sub_section: subSection,
            search,
            categories: categoryKeys,
          })
    },
    { shortest: 3 },
  )
