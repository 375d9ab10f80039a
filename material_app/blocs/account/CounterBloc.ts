import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import type { SentCode } from '../../models/SentCode.ts'

/** Counts down while a code is good. It follows the clock: a reload or a look into the messages costs it nothing. */
export class CounterBloc extends Bloc {
  remainingSeconds = 0
  private deadline = 0
  private timer: ReturnType<typeof setInterval> | undefined

  constructor(code: SentCode) {
    super()
    this.start(code)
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

  start({ deadline, seconds }: SentCode): void {
    clearInterval(this.timer)
    this.deadline = deadline
    this.remainingSeconds = seconds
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
