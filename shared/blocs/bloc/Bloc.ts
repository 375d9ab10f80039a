import type { ResponseEntity } from '../../models/ResponseEntity.ts'
import type { Operation } from '../../resources/ApiClientProvider.ts'
import { CallFailure } from '../../resources/CallFailure.ts'
import type { DataManager } from '../../resources/DataManager.ts'
import { logger } from '../../utils/logger.ts'

/**
 * The state of one page or feature. It stores its fields, then calls `notifyChanged`; views read it with `useBloc`.
 * It knows nothing of views and reaches the backend through the `DataManager`, the device through its caches.
 */
export abstract class Bloc {
  /** Set once, when the app starts. */
  static mainDataManager: DataManager
  static reportException: (error: unknown) => void = error => logger.error(error)
  /** Tells the user that a call failed. */
  static showApiError: (failure: CallFailure) => void = failure => logger.error(failure)

  disposed = false
  loading = false
  private readonly listeners = new Set<() => void>()
  private readonly operations = new Map<string, Operation<unknown>>()
  private notifying = false
  private loads = 0

  /** For `useBloc`. */
  readonly subscribe = (listener: () => void): (() => void) => {
    this.listeners.add(listener)
    return () => this.listeners.delete(listener)
  }

  /** Several changes in one go reach the listeners once, in a microtask: animation frames stand still in hidden tabs. */
  notifyChanged(): void {
    if (this.notifying || this.disposed) return
    this.notifying = true
    queueMicrotask(() => {
      this.notifying = false
      if (this.disposed) return
      for (const listener of this.listeners) {
        try {
          listener()
        } catch (error) {
          Bloc.reportException(error)
        }
      }
    })
  }

  dispose(): void {
    this.disposed = true
    for (const operation of this.operations.values()) operation.cancel()
    this.operations.clear()
    this.listeners.clear()
  }

  /**
   * Waits for a call. A newer one of the same kind cancels it, and so does `dispose`; then, and when it fails, the
   * result is undefined: the failure has been reported, and the user told unless the call is quiet.
   */
  protected async run<T>(
    kind: string,
    operation: Operation<ResponseEntity<T>>,
    { quiet = false } = {},
  ): Promise<ResponseEntity<T> | undefined> {
    this.operations.get(kind)?.cancel()
    this.operations.set(kind, operation)
    try {
      const answer = await operation
      return this.operations.get(kind) === operation ? answer : undefined
    } catch (error) {
      this.fail(error, quiet)
      return undefined
    } finally {
      if (this.operations.get(kind) === operation) this.operations.delete(kind)
    }
  }

  /** Like `run`, with `loading` on until the last of the bloc's loads has ended. */
  protected async load<T>(
    kind: string,
    operation: Operation<ResponseEntity<T>>,
  ): Promise<ResponseEntity<T> | undefined> {
    this.loads++
    this.setLoading()
    try {
      return await this.run(kind, operation)
    } finally {
      this.loads--
      this.setLoading()
    }
  }

  private setLoading(): void {
    if (this.loading === this.loads > 0) return
    this.loading = this.loads > 0
    this.notifyChanged()
  }

  private fail(error: unknown, quiet: boolean): void {
    if (error instanceof CallFailure && error.kind === 'cancelled') return
    if (error instanceof CallFailure && !quiet) Bloc.showApiError(error)
    Bloc.reportException(error)
  }
}
