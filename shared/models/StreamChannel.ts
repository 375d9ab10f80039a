/*
 * Describes channels and playlists, which refer to each other, along with the responses that carry
 * playlists or a subscription state. A playlist record serves both for a channel's playlist, with
 * its content in videos, and for a user's own list, whose streams, movies and series are read but
 * never written back. Two functions then make titles from these records for display.
 */
import { sideBySide, type TextOf } from '../utils/texts.ts'
import { constant, flag, int, list, shown, text } from './fields.ts'
import { libraryType } from './MediaType.ts'
import { Movie } from './Movie.ts'
import { Photo } from './Photo.ts'
import { type RecordOf, record } from './record.ts'
import { Episode } from './Series.ts'
import { StreamVideo } from './StreamVideo.ts'
import { User } from './User.ts'

/** A playlist of a channel, or one of the user's own lists with all that was saved in it. */
export const StreamPlayList = record(
  'StreamPlayList',
  {
    kind: constant('playlist'),
    id: int,
    channel_id: int,
    title: text,
    level: text,
    is_live: flag,
    updated_at: text,
    created_at: text,
    photos: list(Photo),
    videos_count: int,
    watchers_count: int,
    featured_video: StreamVideo,
    description: text,
    // A getter, because StreamChannel is declared further down: a plain property would touch that
    // constant before it is initialised and throw.
    get channel() {
      return StreamChannel
    },
    streams: list(StreamVideo).writtenAs(false).or([]),
    movies: list(Movie).writtenAs(false).or([]),
    /** Saved episodes. */
    series: list(Episode).writtenAs(false).or([]),
    /** What a channel's playlist holds. */
    videos: list(StreamVideo).or([]),
    audios_count: int.writtenAs(false),
    total_duration: int.writtenAs(false),
    total_vocabs: int.writtenAs(false),
    number: int,
    type: libraryType,
    user: User.writtenAs(false),
  },
  { leavesOut: 'absent nested' },
)
export type StreamPlayList = RecordOf<typeof StreamPlayList>

export const StreamChannel = record(
  'StreamChannel',
  {
    kind: constant('channel'),
    id: int,
    title: shown(text),
    level: text,
    description: shown(text),
    is_subscribed: flag.nullAs(false),
    owner: text,
    photos: list(Photo),
    videos_count: int,
    watchers_count: int,
    playlists_count: int,
    subscribers_count: int,
    featured_video: StreamVideo,
    // Closes the circle with the channel of a playlist. The list is built on access, not while the
    // fields are being declared.
    get latest_playlists() {
      return list(StreamPlayList)
    },
    similar_videos: list(StreamVideo),
    created_at: text,
  },
  { leavesOut: 'absent nested' },
)
export type StreamChannel = RecordOf<typeof StreamChannel>

/**
 * A response without playlists is read as an empty list, so callers need no check for undefined.
 */
export const StreamPlaylistsListResponse = record(
  'StreamPlaylistsListResponse',
  { playlists: list(StreamPlayList).or([]) },
  { leavesOut: 'absent' },
)
export type StreamPlaylistsListResponse = RecordOf<typeof StreamPlaylistsListResponse>

/**
 * subscribe has no default, so a response without it fails to be read instead of passing for an
 * unsubscribed channel.
 */
export const StreamSubscriptionResponse = record(
  'StreamSubscriptionResponse',
  { subscribe: flag.required() },
  { prints: 'StreamChannelSubscribeResponse(subscribe)' },
)
export type StreamSubscriptionResponse = RecordOf<typeof StreamSubscriptionResponse>

/** The favourites are called so whatever title they have. */
export const displayTitle = (
  { type, title }: Pick<StreamPlayList, 'type' | 'title'>,
  text: TextOf<'favorites' | 'saved_video'>,
): string => (type === 'favorite' ? text('favorites') : (title ?? text('saved_video')))

/** "Playlist 2, video 5" of a video, or else their names; empty where it is in none of the playlists. */
export function playlistEpisodeTitle(
  playlists: readonly StreamPlayList[],
  media: Pick<StreamVideo, 'id' | 'playlist_id'> | undefined,
  text: TextOf<'playlist_x_episode_x'>,
): string {
  // Finds the playlist by the media's playlist_id; without media there is nothing to look for and
  // the result is undefined.
  const playlist = media && playlists.find(({ id }) => id === media.playlist_id)
  // The video is looked up again inside the playlist because media is only known to carry ids,
  // while the number and title needed below come from the playlist's own entry.
  const video = playlist?.videos.find(({ id }) => id === media?.id)
  if (!playlist || !video) return ''
  // Both numbers are needed for the numbered form, as with playlist 2 and video 5. If either is
  // undefined, the two titles are joined instead. A number of 0 still counts as a number.
  return playlist.number === undefined || video.number === undefined
    ? sideBySide(playlist.title, video.title)
    : text('playlist_x_episode_x', { playlist: playlist.number, video: video.number })
}
