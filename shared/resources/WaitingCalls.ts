import { CallFailure } from './CallFailure.ts'

interface Repeatable<T> {
  send(): Promise<T>
  /** Whether it may be sent once more after such a failure. */
  mayWait(failure: CallFailure): boolean
}

interface WaitingCall extends Repeatable<unknown> {
  failure: CallFailure
  resolve(value: unknown): void
  reject(failure: unknown): void
}

/** Calls that found no connection or a closed backend stay here while the user is asked: try again, or go on without. */
export class WaitingCalls {
  /** Shows the question, unless it stands there already. False: nobody can be asked now. */
  ask: (failure: CallFailure) => boolean = () => false
  /** Hears of every call that went through. */
  answered: () => void = () => undefined
  private readonly calls = new Set<WaitingCall>()
  private retrying: Promise<boolean> | undefined

  get size(): number {
    return this.calls.size
  }

  join<T>(failure: CallFailure, repeatable: Repeatable<T>, cancelled: AbortSignal): Promise<T> {
    if (!this.ask(failure)) return Promise.reject(failure)
    return new Promise<T>((resolve, reject) => {
      const call: WaitingCall = { ...repeatable, failure, resolve: resolve as (value: unknown) => void, reject }
      this.calls.add(call)
      cancelled.addEventListener('abort', () => {
        if (this.calls.delete(call)) reject(new CallFailure('cancelled', 'cancelled'))
      })
    })
  }

  /** Sends all of them again, each once, whoever asks for it meanwhile. True when none has to go on waiting. */
  retry(): Promise<boolean> {
    this.retrying ??= this.resendAll().finally(() => {
      this.retrying = undefined
    })
    return this.retrying
  }

  giveUp(): void {
    for (const call of this.calls) call.reject(known(call.failure))
    this.calls.clear()
  }

  private async resendAll(): Promise<boolean> {
    await Promise.all([...this.calls].map(call => this.resend(call)))
    return this.calls.size === 0
  }

  private async resend(call: WaitingCall): Promise<void> {
    try {
      call.resolve(await call.send())
    } catch (error) {
      const failure = error as CallFailure
      failure.isAwaited = true
      if (call.mayWait(failure)) {
        call.failure = failure
        return
      }
      call.reject(failure)
    }
    this.calls.delete(call)
  }
}

function known(failure: CallFailure): CallFailure {
  failure.isKnown = true
  return failure
}
