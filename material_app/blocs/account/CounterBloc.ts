import { Bloc } from 'shared/blocs/bloc/Bloc.ts'

/** Counts down to a moment. It follows the clock, so that a reload or a look into the messages costs it nothing. */
export class CounterBloc extends Bloc {
  remainingSeconds = 0
  private deadline = 0
  private timer: ReturnType<typeof setInterval> | undefined

  /** `deadline` is a time in milliseconds, as `Date.now()` gives it. */
  constructor(deadline: number) {
    super()
    this.start(deadline)
  }

  get minutes(): number {
    return Math.floor(this.remainingSeconds / 60)
  }

  get seconds(): number {
    return this.remainingSeconds % 60
  }

  get isFinished(): boolean {
    return this.remainingSeconds === 0
  }

  start(deadline: number): void {
    clearInterval(this.timer)
    this.deadline = deadline
    this.remainingSeconds = Number.POSITIVE_INFINITY
    this.timer = setInterval(() => this.tick(), 1000)
    this.tick()
  }

  override dispose(): void {
    super.dispose()
    clearInterval(this.timer)
  }

  private tick(): void {
    const secondsLeft = Math.max(0, Math.ceil((this.deadline - Date.now()) / 1000))
    // The clock was set back.
    const surplus = Math.max(0, secondsLeft - this.remainingSeconds)
    this.deadline -= surplus * 1000
    this.remainingSeconds = secondsLeft - surplus
    if (this.isFinished) clearInterval(this.timer)
    this.notifyChanged()
  }
}
