import { pause } from 'shared/utils/pause.ts'
import { isMissing, isRefused, nextStep, type PlaybackTrouble, type Situation, type Step } from './nextStep.ts'
import { autoQuality } from './qualities.ts'

export type TsErrorRecoveryState = 'none' | 'retrying' | 'skipping' | 'switchingQuality' | 'recovered' | 'failed'

/** What recovery needs of the player. Places and lengths are seconds of the media. */
export interface RecoverablePlayer {
  situation(): Omit<Situation, 'taken'> & {
    readonly position: number
    readonly played: number
    /** Changes with each piece of data that arrives. */
    readonly received: number
  }
  /** Goes to a place, with a quality. */
  moveTo(position: number, quality: string): void
  /** Goes past the data that does not come. */
  skip(): void
  /** Where the data behind that begins, once it has come. Nothing when it doesn't come either. */
  placeOfNext(): Promise<number | undefined>
  /** Loads on from there. */
  resume(): void
  /** False when there is no other address to play from. */
  renewSource(): Promise<boolean>
  /** Somebody may be looking at it. */
  isSeen(): boolean
  onNetworkBack(): void
  /** Hears of each step before it is taken, and how many errors have led to it. */
  onStep(step: Step, trouble: PlaybackTrouble, errorCount: number): void
  notifyChanged(): void
}

export interface Progress {
  /** Milliseconds. */
  readonly now: number
  readonly position: number
  readonly played: number
  readonly isPlaying: boolean
  /** Changes as long as data arrives for a player that has nothing left to play. */
  readonly received: number
}

const states: Readonly<Partial<Record<Step['do'], TsErrorRecoveryState>>> = {
  retry: 'retrying',
  renewSource: 'retrying',
  skip: 'skipping',
  tryNext: 'skipping',
  switchQuality: 'switchingQuality',
  giveUp: 'failed',
}

const standstillMs = 20_000
const recoveredAfterSeconds = 0.5
/** Trouble after so much playing is new trouble. */
const wellAfterSeconds = 10

/** How often what has failed is asked for again, and how many times: a desktop may stand there all night. */
const askAfterMs = 10_000
const mostQuestions = 100

/** The line may be to blame, which may be well again at any time. */
const mayPass = (trouble: PlaybackTrouble): boolean => trouble.kind === 'network' && !isMissing(trouble)

/** Brings playback through trouble, or ends in a `failure` that the viewer answers with `retry`. */
export class PlaybackRecovery {
  state: TsErrorRecoveryState = 'none'
  failure: PlaybackTrouble | undefined
  private readonly player: RecoverablePlayer
  private taken: { readonly step: Step['do']; readonly kind: PlaybackTrouble['kind'] }[] = []
  /** Place and quality before the first step, restored if no step helps. */
  private before: { readonly position: number; readonly quality: string } | undefined
  /** Stands in for "Auto" until the network is well again. */
  private substitute: string | undefined
  private playedAtStep = 0
  private isRenewed = false
  /** What has failed was asked for again, and may still come. */
  private isAsking = false
  private round = 0
  private isBusy = false
  /** There is film left to play while the next try waits. */
  private canWait = false
  private endWait = () => {}
  private last: Progress | undefined
  /** Playback should move, and has not since then. */
  private stuckSince: number | undefined

  constructor(player: RecoverablePlayer) {
    this.player = player
  }

  meet(trouble: PlaybackTrouble): void {
    if (this.isBusy) return
    if (this.failure) {
      this.isAsking = false
      if (isRefused(trouble) && !this.isRenewed) void this.take({ do: 'renewSource' }, trouble)
      return
    }
    const situation = this.player.situation()
    if (situation.played - this.playedAtStep >= wellAfterSeconds) this.forget()
    this.playedAtStep = situation.played
    const taken = this.taken.filter(({ kind }) => kind === trouble.kind).map(({ step }) => step)
    const step = nextStep(trouble, { ...situation, taken })
    if (['skip', 'tryNext', 'switchQuality'].includes(step.do)) this.before ??= situation
    if (step.do === 'switchQuality' && situation.quality === autoQuality && trouble.kind !== 'decoding') {
      this.substitute = step.quality
    }
    this.taken.push({ step: step.do, kind: trouble.kind })
    this.player.onStep(step, trouble, this.taken.length)
    this.enter(states[step.do] ?? this.state)
    void this.take(step, trouble)
  }

  /** Is told at every pass how playback goes. */
  watch(progress: Progress): void {
    const { now, position, played, isPlaying, received } = progress
    const playedSince = played - this.playedAtStep
    if (this.failure && mayPass(this.failure) && !this.player.situation().isStuck) this.endFailure()
    if (playedSince >= recoveredAfterSeconds && this.state !== 'none' && this.state !== 'recovered') {
      this.failure = undefined
      this.enter('recovered')
    }
    if (this.canWait && isPlaying && this.player.situation().isStuck) this.endWait()
    const isStuck = isPlaying && position === this.last?.position && received === this.last.received
    this.last = progress
    this.stuckSince = isStuck && !this.isBusy && !this.failure ? (this.stuckSince ?? now) : undefined
    if (playedSince >= wellAfterSeconds) this.returnToAuto(position)
    if (this.stuckSince === undefined || now - this.stuckSince < standstillMs) return
    this.stuckSince = undefined
    const isWaiting = this.player.situation().isStuck
    this.meet({ kind: isWaiting ? 'network' : 'noProgress', text: 'No progress for 20 seconds' })
  }

  /** The viewer tries again or goes elsewhere. */
  retry(): void {
    this.lookAgain()
    if (!this.failure) return
    this.failure = undefined
    this.enter('retrying')
    this.player.resume()
  }

  /** The viewer is back: earlier steps count no longer, and nothing waits. What has failed is asked for at once. */
  lookAgain(): void {
    this.forget()
    this.isAsking = false
    this.endWait()
  }

  /** For another media. */
  reset(): void {
    this.round++
    this.isBusy = false
    this.playedAtStep = 0
    this.substitute = undefined
    this.forget()
    this.failure = undefined
    this.endWait()
    this.enter('none')
  }

  private returnToAuto(position: number): void {
    const { substitute } = this
    this.substitute = undefined
    // The viewer may have chosen another one meanwhile.
    if (substitute && substitute === this.player.situation().quality) this.player.moveTo(position, autoQuality)
  }

  private forget(): void {
    this.taken = []
    this.before = undefined
    this.isRenewed = false
  }

  private enter(state: TsErrorRecoveryState): void {
    if (state === this.state) return
    this.state = state
    this.player.notifyChanged()
  }

  private async take(step: Step, trouble: PlaybackTrouble): Promise<void> {
    const { player, round } = this
    const isAnotherMedia = () => round !== this.round
    this.isBusy = true
    this.canWait = step.do === 'retryLater'
    // Even a step without a delay waits until the library is through with its own error.
    await ('afterMs' in step ? this.wait(step.afterMs) : pause(0))
    this.canWait = false
    if (isAnotherMedia()) return
    if (step.do === 'renewSource') {
      const isRenewed = await player.renewSource()
      if (isAnotherMedia()) return
      this.isBusy = false
      this.isRenewed = isRenewed
      if (!isRenewed && !this.failure) this.meet(trouble)
      return
    }
    if (step.do === 'tryNext') {
      const { taken } = this
      const place = await player.placeOfNext()
      if (isAnotherMedia()) return
      this.isBusy = false
      // Unless the viewer has gone elsewhere meanwhile.
      if (taken === this.taken) {
        if (place === undefined) return this.meet(trouble)
        player.onStep({ do: 'skip' }, trouble, taken.length)
        player.moveTo(place, player.situation().quality)
      }
      player.resume()
      return
    }
    this.isBusy = false
    if (step.do === 'giveUp') this.giveUp(trouble)
    else {
      if (step.do === 'skip') player.skip()
      if (step.do === 'switchQuality') player.moveTo(player.situation().position, step.quality)
      player.resume()
    }
  }

  private giveUp(trouble: PlaybackTrouble): void {
    this.failure = trouble
    this.isAsking = false
    if (this.before) this.player.moveTo(this.before.position, this.before.quality)
    this.player.notifyChanged()
    if (mayPass(trouble)) void this.askAgain(trouble)
  }

  /** Nothing tells when the line to the film is well again. Meanwhile the viewer reads what is wrong. */
  private async askAgain(failure: PlaybackTrouble): Promise<void> {
    const { player } = this
    let [questions, received, heardAt] = [0, 0, 0]
    while (questions < mostQuestions) {
      await this.wait(askAfterMs)
      if (failure !== this.failure) return
      const now = performance.now()
      const situation = player.situation()
      if (situation.received !== received) heardAt = now
      received = situation.received
      // What is only slow would begin anew each time.
      if (!player.isSeen() || (this.isAsking && now - heardAt < standstillMs)) continue
      questions++
      heardAt = now
      this.isAsking = true
      player.resume()
    }
  }

  /** The film has come after all. */
  private endFailure(): void {
    this.forget()
    this.failure = undefined
    this.enter('retrying')
    this.player.onNetworkBack()
  }

  private async wait(ms: number): Promise<void> {
    await new Promise<void>(resolve => {
      this.endWait = resolve
      setTimeout(resolve, ms)
    })
  }
}
