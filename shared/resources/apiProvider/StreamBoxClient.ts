import { pageOf } from '../../models/PageAbleContent.ts'
import { nothing } from '../../models/ResponseEntity.ts'
import { SlidersResponse } from '../../models/Section.ts'
import { StreamChannel, StreamPlaylistsListResponse, StreamSubscriptionResponse } from '../../models/StreamChannel.ts'
import { StreamVideo } from '../../models/StreamVideo.ts'
import { path, type Query } from '../address.ts'
import { area } from '../area.ts'

export const StreamBoxClient = area('v1/stream-box/', ({ get, post }) => ({
  getStreamBox: () => get('', SlidersResponse),
  getChannels: (search_key: string, category_id: string, per_page: number, page: number) =>
    get('channels', pageOf(StreamChannel), { query: { search_key, category_id, per_page, page } }),
  getChannel: (id: number) => get(path`channels/${id}`, StreamChannel),
  getChannelPlaylists: (id: number) => get(path`channels/${id}/playlists-list`, StreamPlaylistsListResponse),
  getChannelVideos: (query: Query, channelId: number) =>
    get(path`channels/${channelId}/videos`, pageOf(StreamVideo), { query }),
  getPlaylistVideos: (query: Query, channelId: number, playlistId: number) =>
    get(path`channels/${channelId}/playlists/${playlistId}/videos`, pageOf(StreamVideo), { query }),
  getStreamVideo: (channelId: number, playlistId: number, id: number) =>
    get(path`channels/${channelId}/playlists/${playlistId}/videos/${id}`, StreamVideo),
  toggleStreamVideoWatched: (channelId: number, playlistId: number, id: number) =>
    post(path`channels/${channelId}/playlists/${playlistId}/videos/${id}/toggle-watch`, nothing),
  toggleChannelSubscription: (id: number) => post(path`channels/${id}/toggle-subscribe`, StreamSubscriptionResponse),
}))
