import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import type { SubtitleRequestEvent } from '../data/captions/SubtitleRequestEvent.ts'
import type { StallReport } from './PlayerBufferingTracker.ts'
import type { VideoSource } from './VideoSource.ts'

/** What the app does when something happens in the player. All places are seconds of the media. */
export interface PlayerCallbacks {
  onPause(): void
  onResume(): void
  /** The viewer went from one place to another. */
  onSeek(from: number, to: number): void
  /** The viewer went a line back or on, or so many seconds where there are no lines. */
  onReplayClicked(seconds: number, isByLine: boolean): void
  onForwardClicked(seconds: number, isByLine: boolean): void
  /** Playback stood still for want of data. */
  onRebuffer(report: StallReport): void
  /** There was no network, and now there is one. */
  onNetworkBack(): void
  /** Another media is ready. */
  onSourceReady(): void
  /** Every minute or so while playing. */
  onWatchTick(): void
  /** Once for each media, when most of it has been watched. */
  onWatchedToEnd(): void
  onReachedEnd(): void
  /** A media could not be started. */
  onInitError(text: string): void
  /** There is nothing at the address of a media; once for each address. */
  onMasterNotFound(address: string): void
  /** Once for each quality and kind of decoder. */
  onDecoderError(text: string): void
  /** This device cannot decode the media in any quality; once for each player. */
  onDeviceSupportNotice(text: string): void
  /** A subtitle could not be loaded. It has no address when its text was at hand. */
  onSubtitleFailure(label: string, reason: string, address: string | undefined): void
  /** One measurement of an attempt to fetch a subtitle. */
  onSubtitleRequestEvent(event: SubtitleRequestEvent): void
  /** The server refuses the address: gives the media with its new one. */
  onSourceExpired(source: VideoSource): Promise<VideoSource | undefined>
}

/** Calls the app. A failure of its reaction is reported, and playback goes on. */
export async function tell<Name extends keyof PlayerCallbacks>(
  callbacks: Partial<PlayerCallbacks>,
  name: Name,
  ...details: Parameters<PlayerCallbacks[Name]>
): Promise<Awaited<ReturnType<PlayerCallbacks[Name]>> | undefined> {
  try {
    const react = callbacks[name] as ((...details: unknown[]) => unknown) | undefined
    return (await react?.(...details)) as Awaited<ReturnType<PlayerCallbacks[Name]>>
  } catch (error) {
    Bloc.reportException(error)
    return undefined
  }
}
