import type { PlaydeckController } from 'playdeck/domain/PlaydeckController.ts'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { moment } from 'shared/blocs/bloc/moment.ts'
import { isLost } from 'shared/blocs/bloc/Outcome.ts'
import type { Media } from 'shared/models/Media.ts'
import { mediaInfo } from 'shared/models/mediaInfo.ts'
import type { Operation } from 'shared/resources/ApiClientProvider.ts'
import { locator } from '../../start/locator.ts'
import { askForPlace } from './askForPlace.ts'
import { followReport } from './followReport.ts'
import { playedTitle } from './playedTitle.ts'
import { shortLook } from './shortLook.ts'
import type { VideoPlayerEventLogger } from './VideoPlayerEventLogger.ts'

/** Tells the backend where the viewer stands in a title. */
export class WatchReports {
  /** Settles with the answer to it. */
  lastReport: Promise<unknown> | undefined
  private media: Media | undefined
  /**
   * The backend hears of none before it: the viewer has come there on another device. Unknown where it could not say how
   * far they are.
   */
  private toldPlace: number | undefined
  /**
   * Those that were known or told here, whether or not an answer came. While the backend names one of them, the viewer has
   * not gone on elsewhere.
   */
  knownPlaces: readonly number[] = []
  /** Of the one who watches. */
  private token: string | undefined
  private reportedPlace: number | undefined
  /** It began anew, though the viewer had come further before. */
  private hasOlderPlace = false
  private reportedAt: number | undefined
  /** What the backend knows of this title is known here since then. */
  private knownAt: number | undefined
  private running: { readonly media: Media; readonly call: Operation<unknown> } | undefined
  private readonly controller: PlaydeckController
  private readonly events: VideoPlayerEventLogger

  constructor(controller: PlaydeckController, events: VideoPlayerEventLogger) {
    this.controller = controller
    this.events = events
  }

  /** In whole seconds. Unknown until the title plays. */
  get lastWatchedTime(): number | undefined {
    return this.media && Math.floor(this.controller.position)
  }

  /**
   * A title stands at its beginning, or at the place from which it goes on. Where `isTold` is false, the backend may know
   * a later place, and hears of this one only when the viewer has come further.
   */
  begin(media: Media | undefined, isTold = true): void {
    this.media = media
    this.toldPlace = isTold ? 0 : undefined
    this.token = locator().user.token
    this.reportedPlace = this.lastWatchedTime
    const { marks } = locator()
    const { lastTime = 0 } = media ? mediaInfo(marks.of(media)) : {}
    this.hasOlderPlace = !this.reportedPlace && lastTime > 0
    this.knownPlaces = [this.reportedPlace ?? 0, lastTime, ...(media ? marks.knownPlacesOf(media) : [])]
    this.knownAt = moment()
  }

  /** The title plays on. The backend hears of it no more often than it wants to. */
  async watchedAMinute(): Promise<void> {
    if (this.toldPlace === undefined || this.isOutdated) await this.catchUp()
    else if (this.isDue) await this.report()
  }

  /** The title was paused, perhaps for hours. */
  async playOn(): Promise<void> {
    if (this.isOutdated) await this.catchUp()
  }

  /** Some time has passed. The viewer may have come further on another device: the backend is asked first. */
  async catchUp(): Promise<void> {
    const { media } = this
    if (!media || !this.isDue) return
    this.reportedAt = this.knownAt = moment()
    this.takeBackOlder(media)
    const told = await askForPlace(media, true)
    if (media !== this.media) return
    if (told) this.hear(mediaInfo(told).lastTime ?? 0)
    await this.report()
  }

  /** The backend has named this place. */
  hear(place: number): void {
    this.toldPlace = this.knownPlaces.includes(place) ? 0 : place
  }

  /** Nothing where the viewer has not moved since the last time. */
  async report(): Promise<void> {
    const { media, token, lastWatchedTime = 0 } = this
    const title = media && playedTitle(media)
    // The film may end because somebody else has signed in.
    if (!title || lastWatchedTime === this.reportedPlace || token !== locator().user.token) return
    if (this.hasOlderPlace && lastWatchedTime < shortLook(this.controller.duration)) return
    if (this.toldPlace === undefined || lastWatchedTime < this.toldPlace) return
    this.toldPlace = 0
    this.reportedPlace = lastWatchedTime
    this.knownPlaces = [...this.knownPlaces, lastWatchedTime]
    this.reportedAt = this.knownAt = moment()
    this.takeBackOlder(media)
    const call = Bloc.mainDataManager.sendWatchProgress(title.type, title.id, lastWatchedTime)
    this.running = { media, call }
    const sent = followReport(call, media, lastWatchedTime)
    this.lastReport = sent
    // The film goes on from here, whether or not the backend hears of it.
    locator().marks.notePlace(media, lastWatchedTime, moment(), this.knownPlaces)
    this.events.log('MediaProgress', { current_time: String(lastWatchedTime) })
    const outcome = await sent
    if (this.running?.call === call) this.running = undefined
    const isLatest = media === this.media && lastWatchedTime === this.reportedPlace
    if (outcome.kind !== 'done' && isLatest) this.reportedPlace = undefined
    // The next one need not wait: the backend may have heard nothing.
    if (isLost(outcome)) this.reportedAt = this.knownAt = undefined
  }

  /** The title is left for another one, or for good. */
  end(): void {
    const { media, token } = this
    const { position, duration } = this.controller
    const reported = this.report()
    this.media = undefined
    if (!media || !duration || position < 0.9 * duration) return
    // Only the backend knows whether the title counts as watched now.
    void reported.then(async () => {
      if (token === locator().user.token) await askForPlace(media, true)
    })
  }

  /** A report that is still being tried would arrive after what is newer. A phone may have slept meanwhile. */
  private takeBackOlder(media: Media): void {
    if (this.running?.media === media) this.running.call.cancel()
  }

  private get isDue(): boolean {
    const { mediaWatchInterval = 30 } = locator().connection
    return !this.reportedAt || moment() - this.reportedAt >= mediaWatchInterval * 1000
  }

  /** The device may have slept while its viewer went on with another one, and plays on by itself. */
  private get isOutdated(): boolean {
    return !this.knownAt || moment() - this.knownAt > 2 * this.controller.watchInterval() * 1000
  }
}
