/*
 * Reads channels, their playlists and videos, and flips what the user has watched or subscribed
 * to. A single video is addressed through its channel and playlist, and `videoPath` builds that
 * address for both reading and toggling. Ids from the arguments are often passed as `known` too.
 */
import { type PageQuery, pageOf } from '../../models/PageAbleContent.ts'
import { nothing } from '../../models/ResponseEntity.ts'
import { SlidersResponse } from '../../models/Section.ts'
import { StreamChannel, StreamPlaylistsListResponse, StreamSubscriptionResponse } from '../../models/StreamChannel.ts'
import { StreamVideo } from '../../models/StreamVideo.ts'
import { path } from '../address.ts'
import { area } from '../area.ts'

/** Not every video is in a playlist: the id of the missing one is 0. */
const videoPath = (channelId: number, playlistId: number, id: number) =>
  path`channels/${channelId}/playlists/${playlistId}/videos/${id}`

export const StreamBoxClient = area('v1/stream-box/', ({ get, post }) => ({
  getStreamBox: () => get('', SlidersResponse),
  getChannels: (page: PageQuery, filter: { readonly search_key: string; readonly category_id: string }) =>
    get('channels', pageOf(StreamChannel), { query: { ...filter, ...page } }),
  getChannel: (id: number) => get(path`channels/${id}`, StreamChannel, { known: { id } }),
  getChannelPlaylists: (id: number) => get(path`channels/${id}/playlists-list`, StreamPlaylistsListResponse),
  // No playlist is named here, so only the channel is known of these videos.
  getChannelVideos: (channelId: number, page: PageQuery, video_id?: number) =>
    get(path`channels/${channelId}/videos`, pageOf(StreamVideo), {
      query: { ...page, video_id },
      known: { channel_id: channelId },
    }),
  getPlaylistVideos: (channelId: number, playlistId: number, page: PageQuery) =>
    get(path`channels/${channelId}/playlists/${playlistId}/videos`, pageOf(StreamVideo), {
      query: { ...page },
      known: { channel_id: channelId, playlist_id: playlistId },
    }),
  // A playlist id of 0 stays in the address but not in `known`: (4, 0, 9) reads
  // `channels/4/playlists/0/videos/9` and leaves `playlist_id` undefined.
  getStreamVideo: (channelId: number, playlistId: number, id: number) =>
    get(videoPath(channelId, playlistId, id), StreamVideo, {
      known: { id, channel_id: channelId, playlist_id: playlistId || undefined },
      endsSession: false,
    }),
  // The request carries no wanted state, so sending it again is not the same as sending it once.
  toggleStreamVideoWatched: (channelId: number, playlistId: number, id: number) =>
    post(`${videoPath(channelId, playlistId, id)}/toggle-watch`, nothing, undefined, { outlivesPage: true }),
  // Unlike the watched toggle, this one has an answer to read.
  toggleChannelSubscription: (id: number) =>
    post(path`channels/${id}/toggle-subscribe`, StreamSubscriptionResponse, undefined, { outlivesPage: true }),
}))
