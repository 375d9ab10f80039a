import type { PlaybackTrouble } from '../domain/nextStep.ts'
import { FileStream } from './FileStream.ts'

/** What brings one media into the `<video>`. */
export interface Stream {
  /** Changes with each piece of data that arrives. */
  readonly received: number
  /** Goes on at a place after trouble. */
  resume(position: number): void
  /** A fixed quality by its name; any other name follows the network. */
  switchTo(quality: string): void
  /** Where the segment that covers a place ends, in seconds. */
  endOfSegment(position: number): number
  /** Where the segment after that one begins, when all of it has come. Nothing when it doesn't come either. */
  bringNextSegment(position: number): Promise<number | undefined>
  close(): void
}

export interface StreamOptions {
  readonly address: string
  readonly position: number
  readonly quality: string
  /** How far ahead it loads at most, in seconds. For what shows only a part of the media, again and again. */
  readonly ahead?: number | undefined
  /** The fixed qualities are known, lowest first, or the chosen one was given up. */
  onQualities(fixed: readonly string[], quality: string): void
  onTrouble(trouble: PlaybackTrouble): void
  onEnd(): void
}

type OpenStream = (video: HTMLVideoElement, options: StreamOptions) => Stream

/** Fetches what an address needs. The video is left alone until the result is called. */
export async function prepareStream(address: string): Promise<OpenStream> {
  const canFeed = 'MediaSource' in window || 'ManagedMediaSource' in window
  if (!/\.m3u8/i.test(address) || !canFeed) return (video, options) => new FileStream(video, options)
  const { HlsStream } = await import('./HlsStream.ts')
  return (video, options) => new HlsStream(video, options)
}
