import { Bloc } from 'shared/blocs/bloc/Bloc.ts'

/**
 * Where playback stands, in seconds. It changes many times a second, so only what shows the time reads it; everything
 * else reads the controller.
 */
export class PlayerClock extends Bloc {
  position = 0
  /** How far the media is loaded from here on. */
  bufferedEnd = 0
  /** How much of this media has been played, wherever that was. */
  played = 0
  private lastTickAt: number | undefined

  /** Follows the video. `now` is in milliseconds. */
  tick(video: HTMLVideoElement, now: number, isMoving: boolean): void {
    if (isMoving && this.lastTickAt !== undefined) {
      const most = ((now - this.lastTickAt) / 1000) * video.playbackRate
      this.played += Math.min(Math.max(video.currentTime - this.position, 0), most)
    }
    this.lastTickAt = isMoving ? now : undefined
    this.set(video.currentTime, video.currentTime + bufferedAhead(video))
  }

  jumpTo(position: number): void {
    this.set(position, Math.max(position, this.bufferedEnd))
  }

  /** For another media. */
  restart(position: number): void {
    this.played = 0
    this.lastTickAt = undefined
    this.set(position, position)
  }

  private set(position: number, bufferedEnd: number): void {
    if (position === this.position && bufferedEnd === this.bufferedEnd) return
    this.position = position
    this.bufferedEnd = bufferedEnd
    this.notifyChanged()
  }
}

/** A hole this small is jumped over without a stop. */
const smallHole = 0.1

export function bufferedAhead({ buffered, currentTime }: HTMLVideoElement): number {
  for (let i = 0; i < buffered.length; i++) {
    if (buffered.start(i) <= currentTime + smallHole && buffered.end(i) >= currentTime) {
      return buffered.end(i) - currentTime
    }
  }
  return 0
}
