import { decoderFamilyOf } from 'shared/utils/decoderReports.ts'
import type { PlaybackTrouble, Step } from './nextStep.ts'
import type { PlaydeckController } from './PlaydeckController.ts'
import { type PlaybackLabels, type PlaybackMoment, PlayerBufferingTracker } from './PlayerBufferingTracker.ts'
import { tell } from './PlayerCallbacks.ts'
import { reportDecoderError, reportDecoderStep, reportStep } from './reportStep.ts'

/** A media counts as watched when the viewer is at 98 % of it and has played half of it. */
const watched = { position: 0.98, played: 0.5 }

/** What the app is told of the course of a playback. */
export class PlaybackReports {
  private readonly player: PlaydeckController
  private readonly tracker = new PlayerBufferingTracker()
  private isWatched = false
  /** What is told only once for each player. */
  private readonly told = new Set<string>()
  /** Until playback has come through it. */
  private decoderError: string | undefined
  private tickedAt = performance.now()

  constructor(player: PlaydeckController) {
    this.player = player
  }

  startMedia(): void {
    this.isWatched = false
    this.decoderError = undefined
    this.tracker.reset({ resetSessionTotals: true })
  }

  /** Playback starts, or starts again after a reload. */
  startPlayback(): void {
    this.tracker.reset()
  }

  markSeek(): void {
    this.tracker.markSeek(performance.now())
  }

  follow(moment: PlaybackMoment): void {
    const { callbacks, clock, duration, recovery, isPlaying, watchInterval } = this.player
    if (isPlaying && moment.now - this.tickedAt >= (watchInterval() + 1) * 1000) {
      this.tickedAt = moment.now
      tell(callbacks, 'onWatchTick')
    }
    const report = this.tracker.update(moment, this.labels)
    if (report) tell(callbacks, 'onRebuffer', report)
    if (this.decoderError && recovery.state === 'recovered') {
      reportDecoderStep('initialize_succeeded_after_codec_error', this.decoderError, this.player)
      this.decoderError = undefined
    }
    if (this.isWatched || !duration || clock.position < duration * watched.position) return
    if (clock.played < duration * watched.played) return
    this.isWatched = true
    tell(callbacks, 'onWatchedToEnd')
  }

  /** A step out of trouble, and how many errors have led to it. */
  takeStep({ do: step }: Step, trouble: PlaybackTrouble, errorCount: number): void {
    const { callbacks, activeSource, isChangingSource } = this.player
    const address = activeSource?.video ?? ''
    if (trouble.kind === 'decoding') this.meetDecoderError(step, trouble.text)
    else reportStep(step, trouble, this.player, errorCount)
    if (step !== 'giveUp' || !isChangingSource) return
    tell(callbacks, 'onInitError', trouble.text)
    if (trouble.isMaster && trouble.status === 404 && this.isNews(address)) tell(callbacks, 'onMasterNotFound', address)
  }

  dispose(moment: PlaybackMoment): void {
    const report = this.tracker.finishOnDispose(moment, this.labels)
    if (report) tell(this.player.callbacks, 'onRebuffer', report)
  }

  private meetDecoderError(step: Step['do'], error: string): void {
    const { player } = this
    this.decoderError = error
    if (this.isNews(`${player.activeSourceName}|${decoderFamilyOf(error)}`)) {
      tell(player.callbacks, 'onDecoderError', error)
      if (step === 'retry') reportDecoderError(error, player)
    }
    if (step === 'switchQuality') reportDecoderStep('tryBetterQuality', error, player)
    // Nobody gives up before the lowest quality was tried, though the library may have left it again by now.
    if (step === 'giveUp' && this.isNews('device support notice')) {
      tell(player.callbacks, 'onDeviceSupportNotice', error)
      reportDecoderStep('onDecoderDeviceSupportNotice', error, player)
    }
  }

  private isNews(fact: string): boolean {
    if (this.told.has(fact)) return false
    this.told.add(fact)
    return true
  }

  private get labels(): PlaybackLabels {
    const { activeSourceName, title, activeSource, recovery } = this.player
    return {
      quality: activeSourceName,
      mediaName: title,
      mediaUrl: activeSource?.video ?? '',
      recoveryState: recovery.state,
    }
  }
}
