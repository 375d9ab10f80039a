import { type Answer, answerTo } from 'shared/blocs/bloc/Answer.ts'
import { type Outcome, outcomeOf, type Trouble } from 'shared/blocs/bloc/Outcome.ts'
import { heldIn, moment, SharedRecords } from 'shared/blocs/bloc/SharedRecords.ts'
import type { ResponseEntity } from 'shared/models/ResponseEntity.ts'
import type { Operation } from 'shared/resources/ApiClientProvider.ts'

type Call<T> = () => Operation<ResponseEntity<T>>

interface Options<R, K extends keyof R> {
  /** The fields that change. */
  readonly fields: readonly K[]
  readonly readAnew: (record: R) => Operation<ResponseEntity<R>>
  /** Hears that the backend has taken a change. */
  readonly onTaken: () => void
}

/** Boxes, categories or words as they stand now, the same on every page. */
export abstract class UserRecords<
  R extends { readonly id: number | undefined },
  K extends keyof R,
> extends SharedRecords<Pick<R, K>> {
  protected readonly onTaken: () => void
  private readonly options: Options<R, K>

  constructor(options: Options<R, K>) {
    super()
    this.options = options
    this.onTaken = options.onTaken
  }

  /** The same object until the record changes, and nothing once it is deleted. */
  of(record: R): R | undefined {
    const key = this.keyOf(record)
    return key === undefined ? record : this.latest(key, record)
  }

  /** Tells them apart. */
  keyOf({ id }: R): string | number | undefined {
    return id
  }

  /**
   * For a page about one record. Its ids are enough; fields that the answer lacks keep the values given here.
   */
  ask(record: R): Answer<R> {
    return answerTo(
      () => this.options.readAnew(record),
      (read, askedAt) => {
        this.learnFrom([read], askedAt)
        return { ...record, ...heldIn(read) }
      },
    )
  }

  /** Takes over what an answer says of them: for `PagedList`, and for every other reading. */
  readonly learnFrom = (answer: readonly R[], askedAt: number): void => {
    for (const record of answer) {
      const key = this.keyOf(record)
      if (key !== undefined) this.learn(key, this.stateIn(record), askedAt)
    }
  }

  /** Resolves with true once the backend has taken the change. Otherwise the user is told why not. */
  protected async tellBackend(
    record: R,
    to: Partial<Pick<R, K>> | 'deleted',
    call: Call<unknown>,
    waits = false,
    tell?: (trouble: Trouble) => void,
  ): Promise<boolean> {
    const key = this.keyOf(record)
    if (key === undefined) return false
    const readAgain = () => this.stateNow(record)
    const isTaken = await this.changeByCall(key, { to, waits, call, readAgain, tell })
    if (isTaken) this.onTaken()
    return isTaken
  }

  /** For a change whose outcome the backend decides: the answer holds the record. */
  protected async save(call: Call<R>): Promise<Outcome<R>> {
    const outcome = await this.write(call())
    if (outcome.kind === 'done' && outcome.data) this.learnFrom([outcome.data], moment())
    // A lost answer may have been a yes: lists that are read anew show it.
    if (outcome.kind === 'done' || outcome.kind === 'failed') this.onTaken()
    return outcome
  }

  private async stateNow(record: R): Promise<Partial<Pick<R, K>> | 'deleted' | undefined> {
    const outcome = await outcomeOf(this.options.readAnew(record))
    if (outcome.kind === 'failed') {
      if (outcome.failure.status === 404) return 'deleted'
      throw outcome.failure
    }
    return outcome.kind === 'done' && outcome.data ? this.stateIn(outcome.data) : undefined
  }

  private stateIn(record: R): Partial<Pick<R, K>> {
    const { fields } = this.options
    return Object.fromEntries(fields.map(field => [field, record[field]])) as Partial<Pick<R, K>>
  }
}
