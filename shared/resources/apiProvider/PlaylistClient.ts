/*
 * Manages playlists and what is in them. Listing and creating use the area's own address, while
 * the other calls put the playlist id into the path.
 */
import { type PageQuery, pageOf } from '../../models/PageAbleContent.ts'
import { nothing } from '../../models/ResponseEntity.ts'
import { StreamPlayList } from '../../models/StreamChannel.ts'
import { path } from '../address.ts'
import { area } from '../area.ts'

/** The user's own playlists. */
export const PlaylistClient = area('v1/user-playlist/playlists/', calls => ({
  getPlaylists: (page: PageQuery) => calls.get('', pageOf(StreamPlayList), { query: { ...page } }),
  createPlaylist: (title: string) => calls.post('', StreamPlayList, { title }),
  renamePlaylist: (id: number, title: string) => calls.put(path`${id}`, StreamPlayList, { title }),
  deletePlaylist: (id: number) => calls.delete(path`${id}`, nothing),
  // The playlist id goes into the path and the item's id into the body; both are numbers, so the
  // compiler won't notice if they are swapped.
  addToPlaylist: (playlistId: number, type: string, id: number) =>
    calls.post(path`${playlistId}/items/add`, nothing, { type, id }),
  removeFromPlaylist: (playlistId: number, type: string, id: number) =>
    calls.post(path`${playlistId}/items/remove`, nothing, { type, id }),
}))
