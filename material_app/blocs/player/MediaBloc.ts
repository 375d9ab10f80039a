/*
 * Keeps the state of the title that plays and asks the backend for its source, its comment count
 * and its place among the recently played. Requests go through the inherited read and write, which
 * yield an outcome. The methods that change what views show set the fields first and then call
 * notifyChanged. The volume takes a path of its own, into PlayerCache by way of a delayed save.
 */
import { Bloc, type Telling } from 'shared/blocs/bloc/Bloc.ts'
import { isGone, type Outcome, type Trouble } from 'shared/blocs/bloc/Outcome.ts'
import type { Media } from 'shared/models/Media.ts'
import type { Movie } from 'shared/models/Movie.ts'
import { mediaInfo } from 'shared/models/mediaInfo.ts'
import { Episode } from 'shared/models/Series.ts'
import type { StreamVideo } from 'shared/models/StreamVideo.ts'
import type { VideoPlayerArgument } from 'shared/models/VideoPlayerArgument.ts'
import { PlayerCache } from 'shared/resources/cacheProvider/PlayerCache.ts'
import { locator } from '../../start/locator.ts'
import { LateSave } from '../../utils/LateSave.ts'

type Playable = Movie | Episode | StreamVideo

/** What belongs to the media that plays, and what the backend tells of it. */
export class MediaBloc extends Bloc {
  currentMedia: Media | undefined
  isSourceLoading = false
  /** Set where the backend no longer has it. */
  goneFor: Trouble | undefined
  /** What the viewer has reported already. */
  readonly reported = new Set<number>()
  /** Unknown until the backend has said it. */
  commentCount: number | undefined
  /** An address that the page which opened the player doesn't know yet. */
  reloadedPlayerTranscodeUrl: string | undefined
  private readonly saving = new LateSave()

  constructor(media: Media | undefined) {
    super()
    this.currentMedia = media
  }

  /**
   * What was said of the former title is dropped with it. The reported ids stay, since they name
   * their media themselves.
   */
  setCurrentMedia(media: Media): void {
    this.currentMedia = media
    this.goneFor = undefined
    this.commentCount = undefined
    this.notifyChanged()
  }

  markReported(media: Media): void {
    this.reported.add(mediaInfo(media).mediaId)
    this.notifyChanged()
  }

  async loadCommentCount(): Promise<void> {
    if (!this.currentMedia) return
    const { type = 'movie', mediaId } = mediaInfo(this.currentMedia)
    const outcome = await this.read('comments', Bloc.mainDataManager.getCommentCount(type, mediaId), { quiet: true })
    // A failed request leaves the count as it was, so unknown never turns into zero.
    if (outcome.kind !== 'done') return
    this.commentCount = outcome.data?.count
    this.notifyChanged()
  }

  /** A finger on the picture changes it many times. */
  saveVolumeDebounced(volume: number): void {
    // The current value changes at once, and only the write is put off.
    PlayerCache.currentVolume = volume
    this.saving.soon(() => PlayerCache.writeVolume(volume))
  }

  /** Reads the whole media anew, with an address that plays. Nothing when it can't be had. */
  async loadSource(argument: VideoPlayerArgument, { waits = true } = {}): Promise<Playable | undefined> {
    // The player itself says what could not be had.
    const outcome = await this.during('isSourceLoading', this.readMedia(argument, { quiet: true, waits }))
    // Any other outcome clears it, so a lost connection is not shown as a title that was removed.
    this.goneFor = outcome.kind === 'failed' && isGone(outcome) ? outcome : undefined
    this.notifyChanged()
    if (outcome.kind !== 'done' || !outcome.data) return undefined
    // The time of asking goes along, so that a place the viewer has reached since then is not
    // overwritten by the older answer.
    locator().marks.noteAnswer([outcome.data], outcome.askedAt)
    // An empty address in the answer keeps the one known before.
    this.reloadedPlayerTranscodeUrl = outcome.data.transcode_url || this.reloadedPlayerTranscodeUrl
    return outcome.data
  }

  async postRecentlyPlayed(media: Media): Promise<void> {
    const { type, mediaId } = mediaInfo(media)
    if (type) await this.write(Bloc.mainDataManager.addRecentlyPlayed(type, mediaId), { quiet: true })
  }

  override dispose(): void {
    super.dispose()
    // The last volume may still be waiting for its delayed write when the player closes.
    this.saving.now()
  }

  private readMedia({ type, media, id = 0 }: VideoPlayerArgument, telling: Telling): Promise<Outcome<Playable>> {
    // Both are called without their object, so they must not rely on `this`.
    const { getMovie, getStreamVideo } = Bloc.mainDataManager
    const about = media && mediaInfo(media)
    if (type === 'stream' || type === 'youtube' || type === 'playlist' || type === 'video') {
      const { channelId = 0, playlistId = 0, mediaId = id } = about ?? {}
      return this.read('media', getStreamVideo(channelId, playlistId, mediaId), telling)
    }
    if (type === 'series' || type === 'episode' || type === 'season') return this.readEpisode(about ?? {}, telling)
    // Falls back for a zero id as well as a missing one: type 'movie' with id 12 and no media asks
    // for film 12.
    return this.read('media', getMovie(about?.mediaId || id), telling)
  }

  /**
   * Asks for the series and takes the episode that the answer features. Its title and series_title
   * both become the title of the series, from the answer or else from the media. An answer without
   * a featured episode stays 'done' but has no data, which loadSource turns into undefined.
   */
  private async readEpisode(about: Partial<ReturnType<typeof mediaInfo>>, telling: Telling) {
    const { seriesId = 0, seasonId, episodeId } = about
    const question = Bloc.mainDataManager.getSeries(seriesId, 'asc', seasonId, episodeId)
    const outcome = await this.read('media', question, telling)
    if (outcome.kind !== 'done') return outcome as Outcome<Episode>
    const { title = about.seriesTitle ?? '', featured_episode: episode } = outcome.data ?? {}
    return { ...outcome, data: episode && Episode.copyWith(episode, { title, series_title: title }) }
  }
}
