import type { ResponseEntity } from '../../models/ResponseEntity.ts'
import type { Operation } from '../../resources/ApiClientProvider.ts'
import { Bloc } from './Bloc.ts'
import { nothingToShow, type Outcome, type Trouble } from './Outcome.ts'

/** One thing that a page reads, and may read again. `AnswerPart` shows it, or why it did not come. */
export class Answer<T> extends Bloc {
  data: T | undefined
  /** Why there is nothing to show. */
  trouble: Trouble | undefined
  private readonly ask: () => Operation<ResponseEntity<T>>
  private readonly take: (data: T, askedAt: number) => T
  private readonly whenNothing: T | undefined

  /**
   * `take` hears of each answer and gives what is to be held of it. `whenNothing` is what a yes without data means, where
   * that can be: without it, there is nothing to show.
   */
  constructor(
    ask: () => Operation<ResponseEntity<T>>,
    take: (data: T, askedAt: number) => T = data => data,
    whenNothing?: T,
  ) {
    super()
    this.ask = ask
    this.take = take
    this.whenNothing = whenNothing
  }

  /** What is held stays until the new answer has come. Quiet: the user did not ask for it. */
  async load({ quiet = this.data === undefined, waits = this.data === undefined } = {}): Promise<void> {
    this.trouble = undefined
    const outcome = await this.during('loading', this.read('data', this.ask(), { quiet, waits }))
    if (outcome.kind === 'cancelled') return
    const data = this.dataIn(outcome)
    if (data !== undefined) this.data = outcome.kind === 'done' ? this.take(data, outcome.askedAt) : data
    else if (this.data === undefined) {
      this.trouble = outcome.kind === 'done' ? nothingToShow : outcome
    }
    this.notifyChanged()
  }

  /** Asks, unless the answer has come or is on its way. */
  loadMissing(): void {
    if (this.data === undefined && !this.loading) void this.load()
  }

  /** What there is to show. With a refusal there is nothing. */
  protected dataIn(outcome: Outcome<T>): T | undefined {
    return outcome.kind === 'done' ? (outcome.data ?? this.whenNothing) : undefined
  }

  /** Asks for something else: what is held goes at once. */
  begin(): Promise<void> {
    this.data = undefined
    this.notifyChanged()
    return this.load()
  }

  /** Changes what is held, without asking again. */
  change(changed: (data: T) => T): void {
    if (this.data === undefined) return
    this.data = changed(this.data)
    this.notifyChanged()
  }

  /** Holds something else, without asking again. */
  replace(data: T): void {
    this.stopReading('data')
    this.data = data
    this.trouble = undefined
    this.notifyChanged()
  }
}

/** The answer to a question that is asked right away. */
export function answerTo<T>(...about: ConstructorParameters<typeof Answer<T>>): Answer<T> {
  const answer = new Answer(...about)
  void answer.load()
  return answer
}
