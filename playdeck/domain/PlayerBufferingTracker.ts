/** One pass over the playback. Places and lengths are seconds of the media, `now` is milliseconds of the clock. */
export interface PlaybackMoment {
  readonly now: number
  readonly position: number
  readonly duration: number
  readonly bufferedAhead: number
  readonly isPlaying: boolean
  readonly isBuffering: boolean
  /** Nothing is there to play, whether or not anybody waits for it. */
  readonly isStarving: boolean
  /** Waiting is expected now: the user seeks, or another source is coming. */
  readonly suppressed: boolean
}

/** Names what is playing in a report. */
export interface PlaybackLabels {
  readonly quality: string
  readonly mediaName: string
  readonly mediaUrl: string
  readonly recoveryState: string
}

type Told =
  | ('reason' | 'stall_duration_ms' | 'buffered_ahead_ms' | 'position_seconds' | 'resume_position_seconds')
  | ('position_bucket' | 'position_percent_bucket' | 'media_duration_seconds' | 'quality' | 'media_name' | 'media_url')
  | ('stall_count_in_session' | 'total_stall_ms_in_session' | 'network_available' | 'recovery_state')
export type StallReport = Readonly<Record<Told, string>>

const graceMs = 3000
const shortestStallMs = 1500
const mostReports = 20

/** Measures how often and how long playback stands still for want of data. */
export class PlayerBufferingTracker {
  private stall: { readonly startedAt: number; readonly position: number; readonly bufferedAhead: number } | undefined
  private playbackStartedAt: number | undefined
  private lastSeekAt: number | undefined
  private stallCount = 0
  private reportCount = 0
  private totalStallMs = 0

  update(moment: PlaybackMoment, labels: PlaybackLabels): StallReport | undefined {
    const { now, position, bufferedAhead } = moment
    if (moment.isPlaying) this.playbackStartedAt ??= now
    // Whoever pauses meanwhile has not got any data.
    if (!moment.isStarving) return this.endStall('resumed', moment, labels)
    if (!moment.isBuffering) return undefined
    const isSettled = (since: number | undefined) => since !== undefined && now - since >= graceMs
    const isCounted = isSettled(this.playbackStartedAt) && (this.lastSeekAt === undefined || isSettled(this.lastSeekAt))
    if (!this.stall && isCounted && !moment.suppressed) {
      this.stall = { startedAt: now, position, bufferedAhead }
      this.stallCount++
    }
    return undefined
  }

  finishOnDispose(moment: PlaybackMoment, labels: PlaybackLabels): StallReport | undefined {
    const position = this.stall?.position ?? moment.position
    return this.endStall('disposed_during_stall', { ...moment, position }, labels)
  }

  markSeek(now: number): void {
    this.stall = undefined
    this.lastSeekAt = now
  }

  /** For a new start of playback. The totals go on until another media comes. */
  reset({ resetSessionTotals = false } = {}): void {
    this.stall = this.playbackStartedAt = this.lastSeekAt = undefined
    if (resetSessionTotals) this.stallCount = this.reportCount = this.totalStallMs = 0
  }

  private endStall(reason: string, moment: PlaybackMoment, labels: PlaybackLabels): StallReport | undefined {
    const { stall } = this
    if (!stall) return undefined
    this.stall = undefined
    const length = moment.now - stall.startedAt
    this.totalStallMs += length
    if (length < shortestStallMs || this.reportCount >= mostReports) return undefined
    this.reportCount++
    const tens = Math.floor(stall.position / 10) * 10
    return {
      reason,
      stall_duration_ms: whole(length),
      position_seconds: whole(stall.position),
      position_bucket: `${tens}-${tens + 10}s`,
      position_percent_bucket: percentBucket(stall.position, moment.duration),
      resume_position_seconds: whole(moment.position),
      buffered_ahead_ms: whole(stall.bufferedAhead * 1000),
      media_duration_seconds: whole(moment.duration),
      quality: labels.quality,
      media_name: labels.mediaName,
      media_url: labels.mediaUrl,
      stall_count_in_session: whole(this.stallCount),
      total_stall_ms_in_session: whole(this.totalStallMs),
      network_available: 'true',
      recovery_state: `TsErrorRecoveryState.${labels.recoveryState}`,
    }
  }
}

const whole = (number: number): string => String(Math.trunc(number))

function percentBucket(position: number, duration: number): string {
  if (duration < 0.000001) return 'unknown'
  const percent = Math.min(100, Math.max(0, Math.trunc((position / duration) * 100)))
  const tens = Math.floor(percent / 10) * 10
  return `${tens}-${Math.min(tens + 10, 100)}%`
}
