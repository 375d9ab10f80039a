/*
 * Plays an address by handing it to the video element itself. The constructor adds its listeners
 * first and sets src last; from then on errors go to onTrouble, progress events raise received,
 * and the metadata lead to the choice of a sound. One AbortController holds the three listeners
 * until close().
 */
import type { PlaybackTrouble } from '../domain/nextStep.ts'
import { autoQuality } from '../domain/qualities.ts'
import { soundToHear } from '../domain/soundToHear.ts'
import type { Stream, StreamOptions } from './Stream.ts'

/** Not every browser lets us choose. */
interface SoundTrack {
  readonly language: string
  readonly label: string
  enabled: boolean
}

export function kindOfError({ code }: MediaError): PlaybackTrouble['kind'] {
  if (code === MediaError.MEDIA_ERR_NETWORK) return 'network'
  return code === MediaError.MEDIA_ERR_DECODE ? 'decoding' : 'other'
}

/** An address that the browser plays by itself: one file, or a playlist where it knows no other way. */
export class FileStream implements Stream {
  /**
   * Counts progress events, not bytes: what matters is that it changes.
   */
  received = 0
  private readonly video: HTMLVideoElement
  /**
   * Passed whole as the options of addEventListener, which reads its signal.
   */
  private readonly closing = new AbortController()

  constructor(video: HTMLVideoElement, { address, onQualities, onTrouble }: StreamOptions) {
    this.video = video
    onQualities([], autoQuality)
    video.addEventListener(
      'error',
      () => {
        const { error } = video
        if (!error) return
        const kind = kindOfError(error)
        // The browser says of a dead line, too, that it can't play this.
        onTrouble({ kind: kind === 'other' ? 'network' : kind, text: `Media error ${error.code}: ${error.message}` })
      },
      this.closing,
    )
    video.addEventListener('progress', () => this.received++, this.closing)
    video.addEventListener('loadedmetadata', () => this.chooseSound(), this.closing)
    video.src = address
  }

  resume(): void {
    this.video.load()
  }

  switchTo(): void {}

  /**
   * Without segments there is nothing to go past, so the place itself is the answer.
   */
  endOfSegment(position: number): number {
    return position
  }

  async bringNextSegment(): Promise<undefined> {}

  close(): void {
    // The listeners go first, so that emptying the element is not reported as trouble.
    this.closing.abort()
    this.video.removeAttribute('src')
    this.video.load()
  }

  private chooseSound(): void {
    const { audioTracks = [] } = this.video as { readonly audioTracks?: ArrayLike<SoundTrack> }
    const sounds = Array.from(audioTracks, track => ({
      track,
      lang: track.language,
      name: track.label,
      default: track.enabled,
    }))
    const chosen = soundToHear(sounds)?.track
    // When nothing was chosen, or the chosen sound is on already, no track is touched.
    if (!chosen || chosen.enabled) return
    for (const { track } of sounds) track.enabled = track === chosen
  }
}
