import type { ResponseEntity } from '../../models/ResponseEntity.ts'
import type { Operation } from '../../resources/ApiClientProvider.ts'
import type { DataManager } from '../../resources/DataManager.ts'
import { logger } from '../../utils/logger.ts'
import { cancelled, type Outcome, outcomeOf, type Trouble } from './Outcome.ts'

export interface Telling {
  /** The user is not told when the call is refused or fails: the bloc does what is needed, or nobody waits for it. */
  readonly quiet?: boolean
  /**
   * The user waits for it: only then are they asked what to do about a lost connection. So it is by itself with changes, and
   * with readings that are not quiet. Once the views that show a reading are gone, nobody waits for it any more.
   */
  readonly waits?: boolean
}

/**
 * The state of one page or feature. It stores its fields, then calls `notifyChanged`; views read it with `useBloc`.
 * It knows nothing of views and reaches the backend through the `DataManager`, the device through its caches.
 */
export abstract class Bloc {
  /** Set once, when the app starts. */
  static mainDataManager: DataManager
  static reportException: (error: unknown) => void = error => logger.error(error)
  /** Tells the user why a call did not do what they wanted. */
  static tellUser: (trouble: Trouble) => void = trouble => logger.error(trouble)
  /** Set once, when the app starts: names the page that the user sees. */
  static pageOnScreen: () => string | undefined = () => undefined

  disposed = false
  loading = false
  /** The page on which it was made. What is made before the first one has none. */
  protected readonly ownPage = Bloc.pageOnScreen()
  private readonly listeners = new Set<() => void>()
  private readonly questions = new Map<string, Operation<unknown>>()
  private readonly parts: Bloc[] = []
  private readonly running = new Map<string, number>()
  private notifying = false
  /** How many views show it now, and how often the last of them has gone. */
  private views = 0
  private timesLeft = 0

  /** Views use `useBloc`, which says so here: nobody sees the answer to a reading in a bloc that follows another one. */
  readonly subscribe = (listener: () => void, isView = false): (() => void) => {
    this.listeners.add(listener)
    if (isView) this.views++
    return () => {
      this.listeners.delete(listener)
      if (isView && --this.views === 0) this.timesLeft++
    }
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
    for (const question of this.questions.values()) question.cancel()
    this.questions.clear()
    this.listeners.clear()
    for (const part of this.parts) part.dispose()
  }

  /** A bloc inside this one, such as a `PagedList`: it goes when this one goes. */
  protected part<B extends Bloc>(bloc: B): B {
    this.parts.push(bloc)
    return bloc
  }

  /**
   * Asks the backend for something. A newer question of the same kind takes the place of the older one, and a bloc that
   * is disposed stops asking.
   */
  protected async read<T>(
    kind: string,
    question: Operation<ResponseEntity<T>>,
    { quiet = false, waits = !quiet }: Telling = {},
  ): Promise<Outcome<T>> {
    this.stopReading(kind)
    this.questions.set(kind, question)
    const { timesLeft } = this
    this.setAwaited(question, () => waits && (this.views > 0 || timesLeft === this.timesLeft))
    if (this.disposed) question.cancel()
    const outcome = await outcomeOf(question)
    if (this.disposed || this.questions.get(kind) !== question) return cancelled
    this.questions.delete(kind)
    return tell(outcome, quiet)
  }

  /** Nobody waits for the answer to this kind of question any more. */
  protected stopReading(kind: string): void {
    this.questions.get(kind)?.cancel()
    this.questions.delete(kind)
  }

  /** Changes something in the backend. Nothing stops it: neither a second change nor the end of the page. */
  protected async write<T>(
    operation: Operation<ResponseEntity<T>>,
    { quiet = false, waits = true }: Telling = {},
  ): Promise<Outcome<T>> {
    this.setAwaited(operation, () => waits)
    return tell(await outcomeOf(operation), quiet)
  }

  /** Keeps a flag of this bloc on while some work goes on: `during('loading', this.read(…))`. */
  protected async during<Flag extends string, T>(
    this: Bloc & { [flag in Flag]: boolean },
    flag: Flag,
    work: Promise<T>,
  ): Promise<T> {
    this.count(flag, 1)
    try {
      return await work
    } finally {
      this.count(flag, -1)
    }
  }

  /** Whoever has gone on to another page no longer waits. */
  private setAwaited(operation: Operation<unknown>, waits: () => boolean): void {
    const page = this.ownPage ?? Bloc.pageOnScreen()
    operation.isAwaited = () => waits() && page === Bloc.pageOnScreen()
  }

  private count<Flag extends string>(this: Bloc & { [flag in Flag]: boolean }, flag: Flag, step: 1 | -1): void {
    const count = (this.running.get(flag) ?? 0) + step
    this.running.set(flag, count)
    if (this[flag] === count > 0) return
    this[flag] = (count > 0) as (typeof this)[Flag]
    this.notifyChanged()
  }
}

function tell<T>(outcome: Outcome<T>, quiet: boolean): Outcome<T> {
  if (outcome.kind === 'failed') Bloc.reportException(outcome.failure)
  // Where the backend no longer serves this release, no page can say more than the update does.
  const isTooOld = outcome.kind === 'failed' && outcome.failure.status === 426 && outcome.failure.isAwaited
  if ((!quiet || isTooOld) && (outcome.kind === 'failed' || outcome.kind === 'refused')) Bloc.tellUser(outcome)
  return outcome
}
