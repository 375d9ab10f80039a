/*
 * Reports the playing of one film to the shared video analytics. The session begins with the bloc
 * and ends with its disposal. In between, follow updates in place the playback object that the
 * logger was given once, and setPaused passes on real changes.
 */
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { VideoPlayerArgument } from 'shared/models/VideoPlayerArgument.ts'
import { VideoPlayerEventLogger } from '../player/VideoPlayerEventLogger.ts'

/** Tells analytics how the film about the programme is watched, as of any other. */
export class AffiliateFilm extends Bloc {
  isPaused = false
  private readonly playback = { position: 0, duration: 0, isStarted: false }
  private readonly events = new VideoPlayerEventLogger(this.playback)

  constructor() {
    super()
    this.events.begin(VideoPlayerArgument.create({ type: 'stream' }))
  }

  follow({ currentTime: position, duration }: HTMLVideoElement): void {
    // Read before it is set, so that only the first call logs; 93.7 seconds go out as '93'.
    const { isStarted } = this.playback
    Object.assign(this.playback, { position, duration, isStarted: true })
    if (!isStarted) this.events.log('MediaPlayerSessionReadyToPlay', { videoPlayerDuration: `${Math.floor(duration)}` })
  }

  setPaused(isPaused: boolean): void {
    if (isPaused === this.isPaused) return
    this.isPaused = isPaused
    const { onPause, onResume } = this.events.callbacks
    if (isPaused) onPause()
    else onResume()
    this.notifyChanged()
  }

  override dispose(): void {
    this.events.end()
    super.dispose()
  }
}
