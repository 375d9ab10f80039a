import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import type { Media } from 'shared/models/Media.ts'
import type { PlaylistItemType } from 'shared/models/MediaType.ts'
import { Movie } from 'shared/models/Movie.ts'
import { Series } from 'shared/models/Series.ts'
import { StreamChannel } from 'shared/models/StreamChannel.ts'
import type { MediaFinderPageArgument } from '../../models/Arguments/MediaFinderPageArgument.ts'
import { type SearchableListBloc, searchableMedia } from './SearchableListBloc.ts'

type Listed = Parameters<typeof Bloc.mainDataManager.searchByUrl<Media>>[2]

const records: Readonly<Record<PlaylistItemType, Listed>> = {
  movie: Movie,
  series: Series,
  episode: Series,
  channel: StreamChannel,
  stream: StreamChannel,
}

/** The backend looks closer from this length on. */
const shortestKey = 3

/** The list behind an address of the backend. Each page is asked for in the same words as the first. */
export const mediaFinderBloc = ({
  moreUrl = '',
  playlistItemType = 'movie',
}: MediaFinderPageArgument): SearchableListBloc<Media> =>
  searchableMedia(
    (page, query) =>
      Bloc.mainDataManager.searchByUrl(moreUrl, page, records[playlistItemType], {
        search: query || undefined,
        search_key: query.length < shortestKey ? undefined : query,
      }),
    { shortest: 1 },
  )
