import { keepAwake } from 'shared/platform/keepAwake.ts'
import { canSetVolume } from 'shared/platform/volume.ts'
import { BaseVideoController } from './BaseVideoController.ts'
import { PlayerCaptions } from './captions/PlayerCaptions.ts'
import { PlaybackRecovery } from './PlaybackRecovery.ts'
import { PlaybackReports } from './PlaybackReports.ts'
import type { PlaybackMoment } from './PlayerBufferingTracker.ts'
import { type PlayerCallbacks, tell } from './PlayerCallbacks.ts'
import type { PlayerClock } from './PlayerClock.ts'
import { autoQuality } from './qualities.ts'
import { VideoPlayback } from './VideoPlayback.ts'
import type { VideoSource } from './VideoSource.ts'

/** What may stand between a new media and its playing. The film rests while it is active, and is silent. */
export interface Opening {
  readonly isActive: boolean
  /** `isFirst`: no other media was played before. */
  start(about: { readonly isFirst: boolean }): void
  /** The viewer wants to see the film, and what still keeps it waiting does not count. */
  hurry(): void
  reset(): void
}

const passMs = 100
/** In seconds. What is missing so close to the end may be a hole in the film, which would never end by itself. */
const lastMoment = 0.3

/** One playback, with the operations of the views around it. All times are seconds. */
export class PlaydeckController extends BaseVideoController {
  readonly captions = new PlayerCaptions(this)
  readonly recovery: PlaybackRecovery
  readonly callbacks: Partial<PlayerCallbacks> = {}
  opening: Opening | undefined
  /** How often the app wants to hear that a film goes on, in seconds. It may change meanwhile. */
  watchInterval = () => 60
  private readonly playback: VideoPlayback
  private readonly reports = new PlaybackReports(this)
  private passing: ReturnType<typeof setInterval> | undefined
  private letSleep: (() => void) | undefined
  /** What the app was told last. */
  private isRunning = false
  /** By the viewer, for all media of this player. Not each of them offers it. */
  private chosenQuality = autoQuality

  constructor() {
    super()
    this.playback = new VideoPlayback({
      onChange: () => this.pass(),
      onArrive: () => this.startMedia(),
      onQualities: (fixed, quality) => this.showQualities([autoQuality, ...fixed.toReversed()], quality),
      onTrouble: trouble => this.recovery.meet(trouble),
      onEnd: () => this.reachEnd(),
      onSound: () => this.followSound(),
      onOnline: () => {
        this.recovery.retry()
        this.followNetworkBack()
      },
    })
    this.recovery = new PlaybackRecovery({
      situation: () => ({
        isStuck: this.playback.isAway || this.playback.bufferedAhead < 0.5,
        quality: this.activeSourceName,
        fixedQualities: this.qualityKeys,
        canSkip: this.duration > 0,
        canRenew: !!this.callbacks.onSourceExpired,
        hasNetwork: navigator.onLine,
        position: this.position,
        played: this.clock.played,
        received: this.playback.received,
      }),
      moveTo: (position, quality) => this.moveTo(position, quality),
      skip: () => this.moveTo(this.playback.placeAfterGap),
      placeOfNext: () => this.playback.placeOfNext(),
      resume: () => {
        if (!this.playback.resume()) this.open()
        // Captions too may have been lost with the connection.
        void this.captions.loadMissing()
      },
      renewSource: () => this.renewSource(),
      isSeen: () => this.playback.isSeen,
      onNetworkBack: () => this.followNetworkBack(),
      onStep: (step, trouble, errorCount) => this.reports.takeStep(step, trouble, errorCount),
      notifyChanged: () => this.notifyChanged(),
    })
  }

  /** For the one view that shows the picture. */
  get video(): HTMLVideoElement {
    return this.playback.video
  }

  /** For what shows the time: it tells of each tenth of a second. */
  get clock(): PlayerClock {
    return this.playback.clock
  }

  get position(): number {
    return this.clock.position
  }

  /** The fixed qualities, lowest first. */
  get qualityKeys(): readonly string[] {
    return this.qualities.filter(name => name !== autoQuality).toReversed()
  }

  /** Plays another media. */
  changeSource(activeSource: VideoSource, { autoPlay = true, position = 0 } = {}): void {
    if (this.disposed) return
    this.playback.wantsToPlay = autoPlay
    this.isRunning = false
    this.captions.clear()
    this.clock.restart(position)
    this.reports.startMedia()
    this.recovery.reset()
    this.opening?.reset()
    this.update({ activeSource, isStarted: true, isChangingSource: true, isAtEnd: false, duration: 0 })
    this.isResting = false
    this.showQualities([autoQuality], this.chosenQuality)
    this.open()
  }

  /** It plays, or will as soon as it can. */
  get wantsToPlay(): boolean {
    return this.playback.isPlaying
  }

  /** A film that has failed begins anew, or else goes on by itself once it can be had again. */
  async play({ triesAgain = true } = {}): Promise<void> {
    if (this.opening?.isActive || this.needChangeIp) return
    this.restartIfEnded()
    if (triesAgain) this.recovery.retry()
    await this.playback.play()
    this.pass()
  }

  pause(): void {
    this.isResting = false
    this.playback.pause()
    this.pass()
  }

  /** Pauses until `goOn`, which plays only what has played before. */
  rest(): void {
    const isResting = this.isResting || this.playback.isPlaying
    this.pause()
    this.isResting = isResting
  }

  /** Plays only if nobody has paused or started the film since. */
  goOn(): void {
    const { isResting } = this
    this.isResting = false
    if (isResting && !this.disposed) void this.play()
  }

  async togglePlayPause(): Promise<void> {
    if (this.opening?.isActive) this.opening.hurry()
    else if (this.isPlaying) this.pause()
    else await this.play()
  }

  restartIfEnded(): void {
    if (this.isAtEnd) this.seekTo(0, { forceSeek: true })
  }

  /** The very start must be meant: it takes `forceSeek`. A media that is still on its way begins where it was sent. */
  seekTo(target: number, { forceSeek = false, isUserInitiated = false } = {}): void {
    if ((Math.trunc(target * 1000) === 0 && !forceSeek) || !this.isStarted) return
    const from = this.position
    const to = Math.min(Math.max(target, 0), this.duration || Number.POSITIVE_INFINITY)
    if (!this.playback.canSeekTo(to)) return
    this.reports.markSeek()
    this.captions.endHold()
    this.moveTo(to)
    this.recovery.retry()
    if (isUserInitiated) tell(this.callbacks, 'onSeek', from, to)
  }

  /** Fails for a speed of zero or below. */
  setPlaybackSpeed(speed: number): void {
    if (speed <= 0) throw new RangeError(`There is no speed ${speed}`)
    this.playback.setSpeed(speed)
    this.update({ selectedSpeedIndex: this.speeds.indexOf(speed) })
  }

  /** All the way down is mute. */
  setVolume(volume: number): void {
    this.video.volume = Math.min(Math.max(volume, 0), 1)
    this.setMuted(volume <= 0)
  }

  setMuted(isMuted: boolean): void {
    this.update({ volume: canSetVolume() ? this.video.volume : 1, isMuted })
    this.applyMute()
  }

  setRepeat(loopSetting: boolean): void {
    this.video.loop = loopSetting
    this.update({ loopSetting })
  }

  /** Plays on in another quality, and so do the media that follow. What has ended stays at its end. */
  async switchToQuality(name: string): Promise<void> {
    if (name === this.activeSourceName || !this.qualities.includes(name)) return
    this.chosenQuality = name
    this.moveTo(this.position, name)
    if (!this.isAtEnd) await this.play()
  }

  override dispose(): void {
    if (this.disposed) return
    clearInterval(this.passing)
    this.reports.dispose(this.moment)
    this.opening?.reset()
    this.recovery.reset()
    this.captions.clear()
    super.dispose()
    this.playback.close()
    this.letSleep?.()
  }

  private open(): void {
    if (this.activeSource) void this.playback.open(this.activeSource.video, this.activeSourceName)
  }

  private followNetworkBack(): void {
    void this.captions.loadMissing()
    tell(this.callbacks, 'onNetworkBack')
  }

  private async renewSource(): Promise<boolean> {
    const { activeSource } = this
    const renewed = activeSource && (await tell(this.callbacks, 'onSourceExpired', activeSource))
    if (!renewed || activeSource !== this.activeSource || this.disposed) return false
    this.update({ activeSource: { ...renewed, subtitle: renewed.subtitle ?? activeSource.subtitle } })
    this.open()
    void this.captions.loadMissing()
    return true
  }

  private showQualities(qualities: readonly string[], activeSourceName: string): void {
    const areNew = qualities.join() !== this.qualities.join()
    this.update({ activeSourceName, qualities: areNew ? qualities : this.qualities })
  }

  private moveTo(position: number, quality = this.activeSourceName): void {
    if (position !== this.position) this.playback.seekTo(position)
    if (quality !== this.activeSourceName) this.playback.switchTo(quality)
    this.update({ activeSourceName: quality })
    this.pass()
  }

  private startMedia(): void {
    const { isChangingSource, isInitialized, playback, opening } = this
    this.reports.startPlayback()
    this.letSleep ??= keepAwake()
    this.update({
      isInitialized: true,
      isChangingSource: false,
      duration: playback.duration,
      aspectRatio: this.pictureRatio,
    })
    if (!isChangingSource) return
    // Watched to its end, it begins anew.
    if (playback.duration && this.position > playback.duration - 1) this.moveTo(0)
    if (opening) {
      // Leaving the app has paused it while it was still loading.
      this.isResting ||= playback.wantsToPlay || this.wasPlayingBeforeBackground
      playback.pause()
      opening.start({ isFirst: !isInitialized })
    }
    this.applyMute()
    tell(this.callbacks, 'onSourceReady')
  }

  /** Brings everything up to date with the video: at its events and, while time passes, ten times a second. */
  private pass(): void {
    const { video, playback, clock, recovery, moment } = this
    if (!this.isStarted || this.disposed) return
    this.holdForOpening()
    const { isPlaying, isBuffering, duration } = moment
    if (!playback.isAway) clock.tick(video, moment.now, isPlaying && !isBuffering)
    this.update({
      isPlaying: isPlaying && !recovery.failure,
      isBuffering: isBuffering && !recovery.failure && !this.opening?.isActive && !this.isAtEnd,
      isSeeking: video.seeking,
      isAtEnd: this.isAtEnd && clock.position > duration - 1,
      duration,
      aspectRatio: this.pictureRatio ?? this.aspectRatio,
    })
    const left = playback.duration ? playback.duration - video.currentTime : Number.POSITIVE_INFINITY
    if (video.ended || (isBuffering && left <= (isPlaying ? lastMoment : 0))) this.reachEnd()
    this.tellPlaying()
    this.captions.moveTo(clock.position)
    this.reports.follow(moment)
    recovery.watch({
      now: moment.now,
      position: clock.position,
      played: clock.played,
      isPlaying: isPlaying && playback.isLoading,
      received: playback.isStarving ? playback.received : 0,
    })
    this.keepPassing(isPlaying || isBuffering || playback.isAway)
  }

  /** Headphones may start the film during its opening: it is paused, and the opening hurries. */
  private holdForOpening(): void {
    if (!this.opening?.isActive || this.video.paused) return
    this.playback.pause()
    this.opening.hurry()
  }

  /** Whoever has started or stopped the film: the viewer, a button of the browser, or the change to this title. */
  private tellPlaying(): void {
    const { playback, video } = this
    // A reload pauses the video too, which nobody has wished.
    const isRunning = this.isRunning ? playback.wantsToPlay : !playback.isAway && !video.paused
    if (isRunning === this.isRunning) return
    this.isRunning = isRunning
    if (isRunning) {
      this.isResting = false
      this.applyMute()
    }
    tell(this.callbacks, isRunning ? 'onResume' : 'onPause')
  }

  private applyMute(): void {
    this.video.muted = this.isMuted || !!this.opening?.isActive
  }

  private followSound(): void {
    const { volume, muted } = this.video
    if (!this.opening?.isActive) this.update({ volume, isMuted: muted })
  }

  private keepPassing(isMoving: boolean): void {
    if (isMoving) this.passing ??= setInterval(() => this.pass(), passMs)
    else {
      clearInterval(this.passing)
      this.passing = undefined
    }
  }

  private reachEnd(): void {
    if (this.isAtEnd) return
    if (this.loopSetting) {
      this.seekTo(0, { forceSeek: true })
      return
    }
    this.playback.pause()
    this.isRunning = false
    this.update({ isAtEnd: true, isPlaying: false })
    tell(this.callbacks, 'onReachedEnd')
  }

  private get pictureRatio(): number | undefined {
    const { videoWidth, videoHeight } = this.video
    return videoHeight ? videoWidth / videoHeight : undefined
  }

  private get moment(): PlaybackMoment {
    const { playback, video } = this
    return {
      now: performance.now(),
      position: this.position,
      duration: playback.duration || this.duration,
      bufferedAhead: playback.bufferedAhead,
      isPlaying: playback.isPlaying,
      isBuffering: (playback.isPlaying || video.seeking) && playback.isStarving,
      isStarving: playback.isStarving,
      suppressed: this.isChangingSource || video.seeking || this.isDraggingProgress,
    }
  }
}
