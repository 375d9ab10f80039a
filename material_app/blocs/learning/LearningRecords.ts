import { hasArrived, type Outcome } from 'shared/blocs/bloc/Outcome.ts'
import { moment, SharedRecords } from 'shared/blocs/bloc/SharedRecords.ts'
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
export abstract class LearningRecords<
  R extends { readonly id: number | undefined },
  K extends keyof R,
> extends SharedRecords<Pick<R, K>> {
  private readonly options: Options<R, K>

  constructor(options: Options<R, K>) {
    super()
    this.options = options
  }

  /** The same object until the record changes, and nothing once it is deleted. */
  of(record: R): R | undefined {
    return record.id === undefined ? record : this.latest(record.id, record)
  }

  /** Takes over what an answer says of them: for `PagedList`, and for every other reading. */
  readonly learnFrom = (answer: readonly R[], askedAt: number): void => {
    for (const record of answer) if (record.id !== undefined) this.learn(record.id, this.stateIn(record), askedAt)
  }

  /** Resolves with true once the backend has taken the change. */
  protected async tellBackend(
    record: R,
    to: Partial<Pick<R, K>> | 'deleted',
    call: Call<unknown>,
    waits = false,
    telling?: { readonly quiet: boolean },
  ): Promise<boolean> {
    if (record.id === undefined) return false
    let isTaken = false
    await this.change(record.id, {
      to,
      waits,
      send: async () => {
        isTaken = hasArrived(await this.write(call(), telling))
        if (isTaken) this.options.onTaken()
        return isTaken
      },
      readAgain: async () => {
        const { data } = await this.options.readAnew(record)
        return data && this.stateIn(data)
      },
    })
    return isTaken
  }

  /** For a change whose outcome the backend decides: the answer holds the record. */
  protected async save(call: Call<R>): Promise<Outcome<R>> {
    const askedAt = moment()
    const outcome = await this.write(call())
    if (outcome.kind !== 'done') return outcome
    if (outcome.data) this.learnFrom([outcome.data], askedAt)
    this.options.onTaken()
    return outcome
  }

  private stateIn(record: R): Partial<Pick<R, K>> {
    const { fields } = this.options
    return Object.fromEntries(fields.map(field => [field, record[field]])) as Partial<Pick<R, K>>
  }
}
