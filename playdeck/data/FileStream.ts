import type { Trouble } from '../domain/nextStep.ts'
import type { Stream, StreamOptions } from './Stream.ts'

export function kindOfError({ code }: MediaError): Trouble['kind'] {
  if (code === MediaError.MEDIA_ERR_NETWORK) return 'network'
  return code === MediaError.MEDIA_ERR_DECODE ? 'decoding' : 'other'
}

/** An address that the browser plays by itself: one file, or a playlist where it knows no other way. */
export class FileStream implements Stream {
  received = 0
  private readonly video: HTMLVideoElement
  private readonly closing = new AbortController()

  constructor(video: HTMLVideoElement, { address, onTrouble }: StreamOptions) {
    this.video = video
    video.addEventListener(
      'error',
      () => {
        const { error } = video
        if (error) onTrouble({ kind: kindOfError(error), text: `Media error ${error.code}: ${error.message}` })
      },
      this.closing,
    )
    video.addEventListener('progress', () => this.received++, this.closing)
    video.src = address
  }

  resume(): void {
    this.video.load()
  }

  switchTo(): void {}

  endOfSegment(position: number): number {
    return position
  }

  async bringNextSegment(): Promise<undefined> {}

  close(): void {
    this.closing.abort()
    this.video.removeAttribute('src')
    this.video.load()
  }
}
