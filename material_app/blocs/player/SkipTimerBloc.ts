import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { isLost } from 'shared/blocs/bloc/Outcome.ts'
import type { PlayQueueItem } from 'shared/models/PlayQueueItem.ts'
import type { VideoPlayerHelpers } from './VideoPlayerHelpers.ts'

const lastSeconds = 15
/** On a bad line it is asked again what follows, after this time, then after twice as much each time. */
const shortestRetryMs = 5000

type Player = Pick<
  VideoPlayerHelpers,
  'controller' | 'actions' | 'queue' | 'argument' | 'feedback' | 'isSuspended' | 'playNext' | 'subscribe'
>

/** Near the end of a title it counts down to the next one. */
export class SkipTimerBloc extends Bloc {
  /** Seconds in all. */
  private left = lastSeconds
  private next: PlayQueueItem | undefined
  private isNearEnd = false
  /** The title that the viewer wants to see again. */
  private repeatedId: number | undefined
  private ticking: ReturnType<typeof setInterval> | undefined
  private retrying: ReturnType<typeof setTimeout> | undefined
  private readonly player: Player

  constructor(player: Player) {
    super()
    this.player = player
    for (const each of [player, player.controller, player.controller.clock, player.actions, player.feedback]) {
      each.subscribe(() => this.follow())
    }
  }

  get minutes(): number {
    return Math.floor(this.left / 60)
  }

  get seconds(): number {
    return this.left % 60
  }

  /** Shows while there is time to decide. */
  get shownNext(): PlayQueueItem | undefined {
    return this.left > 0 ? this.next : undefined
  }

  playAgain(): void {
    const { controller, argument } = this.player
    this.repeatedId = argument.id
    controller.seekTo(0, { forceSeek: true })
    void controller.play()
  }

  /** The network is back. */
  lookAgain(): void {
    if (this.isNearEnd && !this.next) void this.findNext()
  }

  override dispose(): void {
    super.dispose()
    clearInterval(this.ticking)
    clearTimeout(this.retrying)
  }

  private follow(): void {
    const { controller, actions, argument, feedback, isSuspended } = this.player
    const { duration, position } = controller
    if (argument.id !== this.repeatedId) this.repeatedId = undefined
    const isOpening = controller.opening?.isActive
    const isWanted = argument.enableNext && argument.enableTimer !== false && !controller.loopSetting
    const mayFollow = isWanted && !isOpening && argument.id !== this.repeatedId
    // While a new title loads, the position is still that of the last one, at its end.
    const isThere = !controller.isChangingSource && !controller.needChangeIp
    const isNearEnd = mayFollow && isThere && duration > 0 && position >= duration - lastSeconds
    if (isNearEnd !== this.isNearEnd) {
      this.isNearEnd = isNearEnd
      this.left = lastSeconds
      this.next = undefined
      clearTimeout(this.retrying)
      this.notifyChanged()
      if (isNearEnd) void this.findNext()
    }
    // More time is left than was counted: it plays slowly, or a line was heard again.
    if (isNearEnd && this.rest > this.left) {
      this.left = this.rest
      this.notifyChanged()
    }
    // While it waits for data its end comes no closer.
    const isRunning = (controller.isPlaying && !controller.isBuffering) || controller.isAtEnd
    // Whoever reads something in a sheet, or drags the film back, is not to be torn away from it.
    const isBusy = isSuspended || feedback.isAsking || actions.isReading || controller.isDraggingProgress
    this.setTicking(!!this.next && isRunning && !isBusy)
  }

  /** How many seconds the title still takes at its speed. */
  private get rest(): number {
    const { isAtEnd, duration, position, speed } = this.player.controller
    return isAtEnd ? 0 : Math.round((duration - position) / speed)
  }

  private async findNext(retryMs = shortestRetryMs): Promise<void> {
    clearTimeout(this.retrying)
    const { queue, argument } = this.player
    const next = await queue.next(argument)
    if (!this.isNearEnd || this.disposed) return
    this.next = next
    const isUnknown = !next && queue.trouble && isLost(queue.trouble)
    if (isUnknown) this.retrying = setTimeout(() => void this.findNext(2 * retryMs), retryMs)
    this.notifyChanged()
    this.follow()
  }

  private setTicking(isTicking: boolean): void {
    if (isTicking) this.ticking ??= setInterval(() => this.tick(), 1000)
    else {
      clearInterval(this.ticking)
      this.ticking = undefined
    }
  }

  private tick(): void {
    // The next title could not come: the countdown waits for the network.
    if (!navigator.onLine) return
    if (this.left > 0) {
      this.left--
      this.notifyChanged()
      return
    }
    this.next = undefined
    this.setTicking(false)
    void this.player.playNext()
  }
}
