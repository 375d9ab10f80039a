/*
 * Loads a channel, its playlists, its videos and the one video above them as separate parts, so
 * that one can be asked for again without the others. The selected playlist decides what the list
 * of videos asks for, and each change of it starts that list anew. When the playlists arrive,
 * `begin` checks the selection against them. What the player reports goes both into the list and
 * to the video on top.
 */
import { Answer } from 'shared/blocs/bloc/Answer.ts'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { PagedList } from 'shared/blocs/bloc/PagedList.ts'
import { channelRoutePath } from 'shared/models/routePaths.ts'
import type { StreamChannel, StreamPlayList, StreamPlaylistsListResponse } from 'shared/models/StreamChannel.ts'
import type { StreamVideo } from 'shared/models/StreamVideo.ts'
import { PostHogAnalyticsEventRepository } from '../../repositories/PostHogAnalyticsEventRepository.ts'
import { locator } from '../../start/locator.ts'
import { TitleAnswer } from './TitleAnswer.ts'
import { isPlayed, playedIn, withPlayed } from './withPlayed.ts'

interface Asked {
  readonly streamId: number
  /** Where a link leads. */
  readonly playlistId?: number
  /**
   * Loaded only if the link names a playlist too. With it, the list below begins with all videos.
   */
  readonly videoId?: number
  /**
   * Goes only into the analytics event, where it comes before `videoId`.
   */
  readonly featuredVideoId?: number
}

/** The page of a channel, with all its videos or those of one playlist. */
export class StreamBloc extends Bloc {
  readonly channel: Answer<StreamChannel>
  readonly playlists: Answer<StreamPlaylistsListResponse>
  readonly videos: PagedList<StreamVideo>
  /** What stands above the others: the video of a link, then the one that was watched last. */
  readonly selectedStreamVideo: Answer<StreamVideo>
  /** None: all videos of the channel. */
  selectedPlaylist: Pick<StreamPlayList, 'id'> | undefined
  private readonly asked: Asked

  constructor(asked: Asked) {
    super()
    this.asked = asked
    const { streamId: id, playlistId, videoId, featuredVideoId } = asked
    // Has to be set before `load`, which starts the list of videos. A playlist 0 counts as none.
    if (playlistId && videoId === undefined) this.selectedPlaylist = { id: playlistId }
    const { marks } = locator()
    this.channel = this.part(
      new TitleAnswer(() => Bloc.mainDataManager.getChannel(id), channelRoutePath(id, playlistId, videoId)),
    )
    this.playlists = this.part(
      new Answer(
        () => Bloc.mainDataManager.getChannelPlaylists(id),
        data => this.begin(data),
      ),
    )
    this.selectedStreamVideo = this.part(
      new TitleAnswer(() => Bloc.mainDataManager.getStreamVideo(id, playlistId ?? 0, videoId ?? 0)),
    )
    // The selection is read anew for each page, so whoever changes it must begin the list again,
    // or pages of two lists would mix.
    this.videos = this.part(
      new PagedList(
        page =>
          this.selectedPlaylist?.id === undefined
            ? Bloc.mainDataManager.getChannelVideos(id, page)
            : Bloc.mainDataManager.getPlaylistVideos(id, this.selectedPlaylist.id, page),
        { keyOf: ({ id = 0 }) => id, onAnswer: marks.noteAnswer },
      ),
    )
    // Comes after all parts are made, because it uses each of them.
    this.load()
    PostHogAnalyticsEventRepository.logMediaBoxOpen({
      media_type: 'stream',
      media_id: id,
      channel_id: id,
      playlist_id: playlistId,
      video_id: featuredVideoId ?? videoId,
    })
  }

  /** What is still missing: also after a failure. */
  load(): void {
    const { playlistId, videoId } = this.asked
    const isVideoNamed = playlistId !== undefined && videoId !== undefined
    const parts = [this.channel, this.playlists, ...(isVideoNamed ? [this.selectedStreamVideo] : [])]
    for (const part of parts) part.loadMissing()
    // An empty list counts as missing, so a channel without videos is asked again on each call.
    // One that is loading is left alone.
    if (!this.videos.items.length && !this.videos.loading) void this.videos.begin()
  }

  get heldState() {
    return { playlist: this.selectedPlaylist?.id }
  }

  /**
   * The same playlist as now does nothing, which spares a second request for the first page.
   */
  set heldState({ playlist: id }) {
    if (id !== this.selectedPlaylist?.id) this.setSelectedPlaylist(id === undefined ? undefined : { id })
  }

  setSelectedPlaylist(playlist: StreamBloc['selectedPlaylist']): void {
    this.selectedPlaylist = playlist
    void this.videos.begin()
    this.notifyChanged()
  }

  /** The video that played last comes to the top, which may be another one than was opened. */
  applyPlayerResult(result: unknown, opened: StreamVideo): void {
    const played = playedIn(result)
    this.videos.replace(this.videos.items.map(video => withPlayed(video, played)))
    // Looks only among the videos loaded so far. If the one that played isn't there, the opened
    // one takes the top.
    const last = this.videos.items.find(video => isPlayed(video, played)) ?? opened
    // Applied once more because `opened` need not have come from the list changed above.
    this.selectedStreamVideo.replace(withPlayed(last, played))
  }

  /** A link may name a playlist that is gone. */
  private begin(data: StreamPlaylistsListResponse): StreamPlaylistsListResponse {
    const { selectedPlaylist } = this
    // With playlist 8 selected and only 7 in the answer, the selection is lifted and the list
    // starts again with all videos.
    if (selectedPlaylist && !data.playlists.some(({ id }) => id === selectedPlaylist.id))
      this.setSelectedPlaylist(undefined)
    return data
  }
}
