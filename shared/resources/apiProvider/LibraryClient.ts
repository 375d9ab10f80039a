import type { MediaLibraryType } from '../../models/MediaType.ts'
import { Movie } from '../../models/Movie.ts'
import { type PageQuery, pageOf } from '../../models/PageAbleContent.ts'
import { SearchItem } from '../../models/SearchItem.ts'
import { Episode } from '../../models/Series.ts'
import { StreamPlayList } from '../../models/StreamChannel.ts'
import { StreamVideo } from '../../models/StreamVideo.ts'
import { path } from '../address.ts'
import { area } from '../area.ts'

/** Where the items of a list are. Of bookmarks and favourites each user has one list, so their id says nothing. */
const itemsOf: { readonly [Kind in MediaLibraryType]: (playlistId: number) => string } = {
  bookmark: () => 'bookmark-box/bookmarks/',
  favorite: () => 'favorites/',
  playlist: id => path`user-playlist/playlists/${id}/items/`,
}

/** The lists of the media library: whatever their kind, they are read in the same way. */
export const LibraryClient = area('v1/', ({ get }) => ({
  getLibrary: (playlistId: number, kind: MediaLibraryType) =>
    get(kind === 'playlist' ? path`user-playlist/playlists/${playlistId}` : itemsOf[kind](playlistId), StreamPlayList),
  getLibraryItems: (playlistId: number, kind: MediaLibraryType, page: PageQuery, search_key: string) =>
    get(`${itemsOf[kind](playlistId)}search`, pageOf(SearchItem), { query: { search_key, ...page } }),
  getLibraryEpisodes: (playlistId: number, kind: MediaLibraryType, page: PageQuery) =>
    get(`${itemsOf[kind](playlistId)}episodes`, pageOf(Episode), { query: { ...page } }),
  getLibraryMovies: (playlistId: number, kind: MediaLibraryType, page: PageQuery) =>
    get(`${itemsOf[kind](playlistId)}movies`, pageOf(Movie), { query: { ...page } }),
  getLibraryStreamVideos: (playlistId: number, kind: MediaLibraryType, page: PageQuery) =>
    get(`${itemsOf[kind](playlistId)}streams`, pageOf(StreamVideo), { query: { ...page } }),
}))
