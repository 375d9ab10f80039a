import { awaitFile } from 'shared/utils/lateFiles.ts'
import { prepareStream, type Stream, type StreamOptions } from '../data/Stream.ts'
import { bufferedAhead, PlayerClock } from './PlayerClock.ts'

type PlaybackListener = Pick<StreamOptions, 'onQualities' | 'onTrouble' | 'onEnd'> & {
  /** The video stands at its place, with data to play from. */
  onArrive(): void
  onChange(): void
  /** Volume or mute have changed, perhaps through a button of the browser. */
  onSound(): void
  /** The device has a network again. */
  onOnline(): void
}

const changes = [
  'playing',
  'waiting',
  'canplay',
  'seeking',
  'seeked',
  'timeupdate',
  'durationchange',
  'progress',
  'ended',
]

/** One `<video>` and what brings a media into it. Place, speed, volume and the wish to play outlive every reload. */
export class VideoPlayback {
  /** The same one for every media: a browser that has allowed it to play allows it again. */
  readonly video = document.createElement('video')
  readonly clock = new PlayerClock()
  wantsToPlay = false
  /** The browser does not let it play before a tap of the viewer, or not with sound. */
  isRefused = false
  /** The video has no data yet, or is not at its place: until then the clock keeps the place. */
  isAway = true
  private readonly listener: PlaybackListener
  private readonly listening = new AbortController()
  private stream: Stream | undefined
  /** The number of the latest change: what an older one still brings is dropped. */
  private lastChange = 0
  private lastPlay = 0
  /** The app has heard that a file of the player does not come. */
  private isMissingTold = false

  constructor(listener: PlaybackListener) {
    this.listener = listener
    const { video } = this
    const on = (event: string, react: () => void) => video.addEventListener(event, react, this.listening)
    video.playsInline = true
    video.preload = 'auto'
    // Firefox would lay its button for that over the lines.
    video.disablePictureInPicture = true
    // Nor does the Tab key have to stop at the picture, which has no buttons of its own.
    video.tabIndex = -1
    for (const event of changes) on(event, listener.onChange)
    // The browser has buttons of its own to play and pause. It pauses after an error too, which nobody has wished.
    for (const event of ['play', 'pause']) on(event, () => this.followBrowser())
    for (const event of ['emptied', 'error']) on(event, () => this.leave())
    on('loadedmetadata', () => this.arrive())
    on('volumechange', listener.onSound)
    window.addEventListener('online', listener.onOnline, this.listening)
  }

  get isPlaying(): boolean {
    return this.isAway ? this.wantsToPlay : !this.video.paused && !this.video.ended
  }

  /** Pages below the current one are not drawn. */
  get isSeen(): boolean {
    return !document.hidden && this.video.getClientRects().length > 0
  }

  /** Nothing that is loaded is left to play. */
  get isStarving(): boolean {
    return this.isAway || (this.video.readyState < HTMLMediaElement.HAVE_FUTURE_DATA && !this.video.ended)
  }

  get bufferedAhead(): number {
    return bufferedAhead(this.video)
  }

  /** Something loads the media. Before that its library is on the way, which takes as long as it takes. */
  get isLoading(): boolean {
    return !!this.stream
  }

  /** Changes with each piece of data that arrives. */
  get received(): number {
    return this.stream?.received ?? 0
  }

  /** Past the segment that does not come, and not less than 5 seconds on. */
  get placeAfterGap(): number {
    const { position } = this.clock
    // Playback can also stand still in front of much that is loaded: then the fault is here, not behind all that.
    return Math.max(position + 5, this.stream?.endOfSegment(position + 0.5) ?? 0)
  }

  /** Where playback can go on behind that segment, once more of the film has come. */
  async placeOfNext(): Promise<number | undefined> {
    return this.stream?.bringNextSegment(this.clock.position + 0.5)
  }

  get duration(): number {
    const { duration } = this.video
    return this.isAway || !Number.isFinite(duration) ? 0 : duration
  }

  async open(address: string, quality: string): Promise<void> {
    this.empty()
    const change = this.lastChange
    let isPlayerMissing = true
    try {
      const openStream = await awaitFile(prepareStream(address), () => change === this.lastChange)
      isPlayerMissing = this.isMissingTold = false
      if (change !== this.lastChange) return
      this.stream = openStream(this.video, { ...this.listener, address, quality, position: this.clock.position })
    } catch (error) {
      // The app may have an answer to a file of its own that is missing. It is asked for again and again.
      if (!this.isMissingTold) reportError(error)
      this.isMissingTold = isPlayerMissing
      if (change === this.lastChange) this.listener.onTrouble({ kind: 'network', text: String(error), isPlayerMissing })
    }
  }

  /** Nothing is loaded any more, and nothing that is still on its way comes in. */
  empty(): void {
    this.lastChange++
    this.stream?.close()
    this.stream = undefined
    this.leave()
  }

  /** Loads on after trouble; false when there is nothing that could. */
  resume(): boolean {
    this.stream?.resume(this.clock.position)
    return !!this.stream
  }

  switchTo(quality: string): void {
    this.stream?.switchTo(quality)
  }

  /** A server that can't send a part of a file by itself has only its beginning to go to. */
  canSeekTo(position: number): boolean {
    const { seekable } = this.video
    return this.isAway || !seekable.length || position < seekable.end(seekable.length - 1) + 1
  }

  seekTo(position: number): void {
    this.clock.jumpTo(position)
    if (!this.isAway) this.video.currentTime = position
  }

  async play(): Promise<void> {
    this.wantsToPlay = true
    this.isRefused = false
    const play = ++this.lastPlay
    try {
      await this.video.play()
    } catch (error) {
      // The player then stands there paused, unless it has been asked once more, perhaps without sound.
      if (error instanceof DOMException && error.name === 'NotAllowedError' && play === this.lastPlay) {
        this.wantsToPlay = false
        this.isRefused = true
      }
      this.listener.onChange()
    }
  }

  pause(): void {
    this.wantsToPlay = false
    this.video.pause()
  }

  /** The browser goes back to its default speed whenever it loads a media. */
  setSpeed(speed: number): void {
    this.video.defaultPlaybackRate = this.video.playbackRate = speed
  }

  close(): void {
    this.lastChange++
    this.listening.abort()
    this.pause()
    this.stream?.close()
    this.clock.dispose()
  }

  private followBrowser(): void {
    if (!this.isAway && !this.video.error) this.wantsToPlay = !this.video.paused
    this.listener.onChange()
  }

  private leave(): void {
    this.isAway = true
    this.listener.onChange()
  }

  private arrive(): void {
    this.isAway = false
    if (this.clock.position) this.video.currentTime = this.clock.position
    this.listener.onArrive()
    if (this.wantsToPlay) void this.play()
    this.listener.onChange()
  }
}
