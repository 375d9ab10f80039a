import { type Answer, answerTo } from 'shared/blocs/bloc/Answer.ts'
import type { Telling } from 'shared/blocs/bloc/Bloc.ts'
import { moment } from 'shared/blocs/bloc/moment.ts'
import { cancelled, isGone, isLost, type Outcome, outcomeOf, type Trouble } from 'shared/blocs/bloc/Outcome.ts'
import { heldIn, SharedRecords } from 'shared/blocs/bloc/SharedRecords.ts'
import { isLastPage, type PageAbleContent, type PageQuery } from 'shared/models/PageAbleContent.ts'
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

interface Made<R> {
  readonly name: string
  readonly call: Call<R>
  /** Where the new record stands. After a lost answer it is looked for there. */
  readonly list: (page: PageQuery) => Operation<ResponseEntity<PageAbleContent<R>>>
  /** Changes a record that was found there to what the user has chosen since. */
  readonly complete?: ((made: R) => Promise<Outcome<R>>) | undefined
}

interface Saving<R> extends Telling {
  /** What the record is after a yes, as far as the answer does not say it. */
  readonly sent?: R
  readonly onTaken?: () => void
}

interface Named {
  readonly id: number | undefined
  readonly name?: string | undefined
  readonly title?: string | undefined
}

/** In milliseconds. */
const patience = 4000

/** Boxes, categories, words or playlists as they stand now, the same on every page. */
export abstract class UserRecords<R extends Named, K extends keyof R> extends SharedRecords<Pick<R, K>> {
  protected readonly onTaken: () => void
  private readonly options: Options<R, K>
  private newestId = 0
  /** Names of new records whose answer was lost, with the newest id that was known before. */
  private readonly lostNames = new Map<string, number>()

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
      () => this.readOrDrop(record),
      (read, askedAt) => {
        this.noteAnswer([read], askedAt)
        return { ...record, ...heldIn(read) }
      },
    )
  }

  /** Reads it anew. What another device has deleted is then missing in all lists, and in the counts around them. */
  readOrDrop(record: R): Operation<ResponseEntity<R>> {
    const question = this.options.readAnew(record)
    void outcomeOf(question).then(outcome => {
      const key = this.keyOf(record)
      // Only once: pages that hear of it ask again, and would end up here for ever.
      if (key === undefined || !isGone(outcome) || !this.of(record)) return
      this.confirm(key, 'deleted')
      this.onTaken()
    })
    return question
  }

  /** Takes over what an answer says of them: for `PagedList`, and for every other reading. */
  readonly noteAnswer = (answer: readonly R[], askedAt: number): void => {
    for (const record of answer) {
      this.newestId = Math.max(this.newestId, record.id ?? 0)
      const key = this.keyOf(record)
      if (key !== undefined) this.note(key, this.stateIn(record), askedAt)
    }
  }

  /** Resolves with true once the backend has taken the change. Otherwise the user is told why not. */
  protected async tellBackend(
    record: R,
    to: Partial<Pick<R, K>> | 'deleted',
    call: Call<unknown>,
    how: { waits?: boolean; doesMore?: boolean; tell?: (trouble: Trouble) => void } = {},
  ): Promise<boolean> {
    const key = this.keyOf(record)
    if (key === undefined) return false
    const readAgain = () => this.stateNow(record)
    const isTaken = await this.changeByCall(key, { ...how, to, call, readAgain })
    // What turned out to be gone is missing in the counts around it too.
    if (isTaken || !this.of(record)) this.onTaken()
    return isTaken
  }

  /** For a change whose outcome the backend decides: the answer holds the record. */
  protected async save(
    call: Call<R>,
    { sent, onTaken = this.onTaken, ...telling }: Saving<R> = {},
  ): Promise<Outcome<R>> {
    const outcome = await this.write(call(), telling)
    if (outcome.kind === 'done') {
      const saved = { ...sent, ...heldIn(outcome.data ?? {}) } as R
      const key = this.keyOf(saved)
      this.noteAnswer([saved], moment())
      if (key !== undefined && this.isChanging(key)) this.confirm(key, this.stateIn(saved))
    }
    // A lost answer may have been a yes: lists that are read anew show it.
    if (outcome.kind === 'done' || outcome.kind === 'failed') onTaken()
    return outcome
  }

  /** For a new record. After a lost answer it may be there already: sent once more, there would be two. */
  protected async make({ name, call, list, complete }: Made<R>): Promise<Outcome<R>> {
    const newestId = this.lostNames.get(name) ?? this.newestId
    const isMade = (record: R) => nameOf(record) === name && (record.id ?? 0) > newestId
    if (this.lostNames.has(name)) {
      const found = await this.find('made', list, isMade)
      if (found.kind !== 'done') return found
      this.lostNames.delete(name)
      if (found.data) return complete ? complete(found.data) : found
    }
    const outcome = await this.save(call)
    if (isLost(outcome)) this.lostNames.set(name, newestId)
    if (outcome.kind !== 'done' || outcome.data?.id !== undefined) return outcome
    // The backend has made it, and doesn't say where it is.
    const found = await this.findSoon('made', list, isMade)
    if (found.kind !== 'done' || !found.data) return { ...outcome, data: undefined }
    this.noteAnswer([found.data], found.askedAt)
    return found
  }

  override clear(): void {
    this.lostNames.clear()
    super.clear()
  }

  /** Looks through a list, or only its first pages. Done without data: it is not there. */
  protected async find<T>(
    kind: string,
    list: (page: PageQuery) => Operation<ResponseEntity<PageAbleContent<T>>>,
    isMeant: (item: T) => boolean,
    quiet = false,
    pages = Number.POSITIVE_INFINITY,
  ): Promise<Outcome<T>> {
    for (let page = 1; page <= pages; page++) {
      const outcome = await this.read(kind, list({ page, per_page: 50 }), { quiet })
      if (outcome.kind !== 'done') return outcome.kind === 'refused' ? { ...outcome, data: undefined } : outcome
      const { result = [], ...rest } = outcome.data ?? {}
      const data = result.find(isMeant)
      if (data || !result.length || isLastPage(rest)) return { ...outcome, data }
    }
    return cancelled
  }

  /** The same for what the user can do without: nobody waits long for it. */
  protected async findSoon<T>(...[kind, list, isMeant, , pages]: Parameters<typeof this.find<T>>): Promise<Outcome<T>> {
    const timer = setTimeout(() => this.stopReading(kind), patience)
    const outcome = await this.find(kind, list, isMeant, true, pages)
    clearTimeout(timer)
    return outcome
  }

  private async stateNow(record: R): Promise<Partial<Pick<R, K>> | 'deleted' | undefined> {
    const outcome = await outcomeOf(this.options.readAnew(record))
    if (isGone(outcome)) return 'deleted'
    if (outcome.kind === 'failed') throw outcome.failure
    return outcome.kind === 'done' && outcome.data ? this.stateIn(outcome.data) : undefined
  }

  private stateIn(record: R): Partial<Pick<R, K>> {
    const { fields } = this.options
    return Object.fromEntries(fields.map(field => [field, record[field]])) as Partial<Pick<R, K>>
  }
}

const nameOf = ({ name, title }: Named) => name ?? title
