import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import type { Media } from 'shared/models/Media.ts'
import { mediaInfo } from 'shared/models/mediaInfo.ts'
import { VideoPlayerArgument } from 'shared/models/VideoPlayerArgument.ts'
import { pause } from 'shared/utils/pause.ts'
import { pageStack } from '../../router/navigation.ts'
import { locator } from '../../start/locator.ts'
import { OfflineVideoProgressTracker } from '../downloads/OfflineVideoProgressTracker.ts'
import { askForPlace } from './askForPlace.ts'
import { playedTitle } from './playedTitle.ts'
import type { VideoPlayerHelpers } from './VideoPlayerHelpers.ts'
import { WatchReports } from './WatchReports.ts'

/** In milliseconds: how long a kept film, which could play at once, waits to hear where to begin. */
const patience = 3000

/** As a `moment`. */
const longAgo = 1

interface Opened {
  /** The title plays from the device. */
  readonly isKept: boolean
  /**
   * The first title of this page. A step forward in the browser opens it with the old place: the backend may know a
   * later one.
   */
  readonly isFirst: boolean
  readonly goesOn: boolean
}

/** Where the viewer has stopped in a title before. */
interface EarlierPlace {
  readonly media: Media
  readonly seconds: number
  /** If not, the backend may know a later place. */
  readonly isTold: boolean
  /** Set where the viewer may have come further on another device since it was told. */
  readonly latest?: Promise<Media | undefined>
}

/** Where the viewer stands in the title that plays: for the backend, for the device and for a reload of the page. */
export class ViewerPlace extends Bloc {
  /** Of this page. It names the title that plays. */
  address = pageStack().top.address
  private readonly player: Pick<VideoPlayerHelpers, 'argument' | 'controller'>
  private readonly reports: WatchReports
  private readonly onDevice: OfflineVideoProgressTracker
  private earlier: EarlierPlace | undefined
  private pausing: ReturnType<typeof setTimeout> | undefined

  constructor(player: Pick<VideoPlayerHelpers, 'argument' | 'controller' | 'events'>) {
    super()
    this.player = player
    this.reports = new WatchReports(player.controller, player.events)
    this.onDevice = new OfflineVideoProgressTracker(player.controller)
  }

  /** In whole seconds. Unknown until the title plays. */
  get lastWatchedTime(): number | undefined {
    return this.reports.lastWatchedTime
  }

  /** Settles with the answer of the backend to it. */
  get lastReport(): Promise<unknown> | undefined {
    return this.reports.lastReport
  }

  async findEarlier(media: Media, { isKept, isFirst, goesOn }: Opened): Promise<EarlierPlace> {
    const { marks } = locator()
    const { placeKeptAt, knownPlaces = [] } = this.player.argument
    const { lastTime } = mediaInfo(media)
    if (isFirst && placeKeptAt && lastTime !== undefined) {
      // A page that is loaded anew knows no more than when it was left. Where the clock was set back, that was long ago.
      marks.notePlace(media, lastTime, placeKeptAt > Date.now() ? longAgo : placeKeptAt, knownPlaces)
    }
    // A film from the network is on its way meanwhile.
    const latest = !isKept && goesOn && marks.isPlaceOutdated(media) ? askForPlace(media) : undefined
    const told = isKept && isFirst ? await Promise.race([askForPlace(media), pause(patience)]) : marks.of(media)
    const known = told ?? marks.of(media)
    // Only what the backend knows, too, has a place on the device.
    const isOnDevice = isKept || (playedTitle(known) && !marks.hasPlaceOf(known))
    const seconds = isOnDevice ? await OfflineVideoProgressTracker.placeIn(known) : marks.placeOf(known)
    return { media: known, seconds, isTold: told !== undefined, latest }
  }

  /** The title is on its way, to begin there or anew. */
  expect(earlier: EarlierPlace): void {
    this.earlier = earlier
    void this.followLatest(earlier)
  }

  /** The title stands at its beginning, or at the place from which it goes on. */
  begin(): void {
    if (!this.earlier) return
    const { media, seconds, isTold, latest } = this.earlier
    this.reports.begin(media, isTold && !latest)
    this.onDevice.begin(playedTitle(media) && media, seconds)
  }

  /** The title plays on. */
  tick(): void {
    void this.reports.watchedAMinute()
    this.keepForReload()
  }

  /** The title plays again. */
  playOn(): void {
    void this.reports.playOn()
  }

  /** The title was paused. Where it stands still, its viewer may go on from there with another device. */
  pause(): void {
    const { controller } = this.player
    clearTimeout(this.pausing)
    this.pausing = setTimeout(() => controller.isPlaying || this.catchUp(), controller.watchInterval() * 1000)
  }

  /** The viewer is back, or the network. */
  catchUp(): void {
    void this.reports.catchUp()
  }

  save(): void {
    clearTimeout(this.pausing)
    this.onDevice.save()
    void this.reports.report()
    this.keepForReload()
  }

  /** The title is left for another one, or for good. */
  end(): void {
    clearTimeout(this.pausing)
    this.onDevice.end()
    this.reports.end()
  }

  /** A reload or a copied link finds the title that plays, where it stands, and not as the player was opened. */
  keepForReload(last_time = this.lastWatchedTime): void {
    const { argument } = this.player
    const { media } = argument
    if (!media || !this.ownPage || last_time === undefined) return
    const reached = {
      ...argument,
      media: { ...media, last_time },
      shouldContinue: true,
      placeKeptAt: Date.now(),
      knownPlaces: this.reports.knownPlaces,
    }
    const { mediaKey } = mediaInfo(media)
    if (mediaKey) this.address = this.address.replace(/(?<=\/videoPlayer\/)[^/?#]+/, mediaKey)
    void pageStack().keepExtra(this.ownPage, VideoPlayerArgument.toJson(reached), this.address)
  }

  /** A film that shows already stays where it is. The backend then hears of its place only once it lies further on. */
  private async followLatest(earlier: EarlierPlace): Promise<void> {
    const { controller } = this.player
    if (!earlier.latest) return
    const latest = await earlier.latest
    if (earlier !== this.earlier) return
    const seconds = latest ? locator().marks.placeOf(latest) : earlier.seconds
    if (!controller.isChangingSource) return this.reports.hear(seconds)
    this.earlier = { ...earlier, seconds, latest: undefined }
    // The viewer may have chosen another place meanwhile.
    if (controller.position === earlier.seconds) controller.seekTo(seconds, { forceSeek: true })
  }
}
