import { Bloc } from 'shared/blocs/bloc/Bloc.ts'

/** Counts the time of an exam down, in whole seconds. */
export class ExamTimerManager extends Bloc {
  /** Undefined until it is known how long the exam may last. */
  total: number | undefined
  remaining = 0
  private ticker: ReturnType<typeof setInterval> | undefined
  private readonly onFinished: () => void

  constructor(onFinished: () => void) {
    super()
    this.onFinished = onFinished
  }

  /** From 0 to 1. */
  get usedShare(): number {
    if (this.total === undefined) return 0
    return this.total > 0 ? Math.min(1, 1 - this.remaining / this.total) : 1
  }

  get elapsed(): number {
    const { total = 0, remaining } = this
    return Math.min(Math.max(total - remaining, 0), total)
  }

  reset(total?: number, remaining = total ?? 0): void {
    this.pause()
    this.total = total
    this.remaining = remaining
    this.notifyChanged()
  }

  start(): void {
    if (this.ticker !== undefined || this.total === undefined || this.disposed) return
    this.ticker = setInterval(() => this.tick(), 1000)
  }

  pause(): void {
    clearInterval(this.ticker)
    this.ticker = undefined
  }

  /** The daily goal was changed meanwhile. What is used up stays so: then the next tick ends the exam. */
  setTotal(total: number): void {
    this.remaining = Math.max(total - this.elapsed, 0)
    this.total = total
    this.notifyChanged()
  }

  override dispose(): void {
    this.pause()
    super.dispose()
  }

  private tick(): void {
    this.remaining = Math.max(this.remaining - 1, 0)
    this.notifyChanged()
    if (this.remaining > 0) return
    this.pause()
    this.onFinished()
  }
}
