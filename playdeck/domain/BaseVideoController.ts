import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { autoQuality } from './qualities.ts'
import type { VideoSource } from './VideoSource.ts'

/** What the views around a player show of it. */
export abstract class BaseVideoController extends Bloc {
  /** A source was given. */
  isStarted = false
  /** A source was ready to play at least once. */
  isInitialized = false
  /** Another media is on its way. */
  isChangingSource = false
  activeSource: VideoSource | undefined
  /** "Auto" first, then the fixed ones from the highest. */
  qualities: readonly string[] = [autoQuality]
  /** The chosen quality. */
  activeSourceName: string = autoQuality
  /** Seconds; 0 until it is known. */
  duration = 0
  /** Of the picture; undefined until it is known, and for sound alone. */
  aspectRatio: number | undefined
  /** True while playback waits for data too. */
  isPlaying = false
  isBuffering = false
  isSeeking = false
  isAtEnd = false
  /** It stands still for a while, as behind a sheet, and goes on afterwards. */
  isResting = false
  readonly speeds: readonly number[] = [0.2, 0.5, 0.6, 0.8, 1, 1.2, 1.5, 2]
  /** None until a speed is chosen, -1 for one that is not offered. */
  selectedSpeedIndex: number | undefined
  loopSetting = false
  /** From 0 to 1. */
  volume = 1
  isMuted = false

  // The rest is set by the views themselves, through `change`.
  /** The media must be fetched again before it may play. */
  needChangeIp = false
  wasPlayingBeforeBackground = false
  isDraggingProgress = false

  get title(): string {
    return this.activeSource?.title ?? ''
  }

  /** The place of the usual speed, which counts until another one is chosen. */
  get playbackSpeedIndex(): number {
    return this.speeds.indexOf(1)
  }

  get speed(): number {
    return this.speeds[this.selectedSpeedIndex ?? this.playbackSpeedIndex] ?? 1
  }

  change(fields: ViewFields): void {
    this.update(fields)
  }

  /** Tells the views only when something has changed. */
  protected update(fields: PlayerFields): void {
    const changed = Object.entries(fields).filter(([name, value]) => !Object.is(this[name as keyof this], value))
    if (!changed.length) return
    Object.assign(this, Object.fromEntries(changed))
    this.notifyChanged()
  }
}

type PlayerFields = Partial<Omit<BaseVideoController, keyof Bloc | 'change' | 'title' | 'playbackSpeedIndex' | 'speed'>>
type ViewFields = Partial<
  Pick<BaseVideoController, 'needChangeIp' | 'wasPlayingBeforeBackground' | 'isDraggingProgress'>
>
