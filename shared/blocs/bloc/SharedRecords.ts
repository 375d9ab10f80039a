import { isJson } from '../../models/fields.ts'
import type { ResponseEntity } from '../../models/ResponseEntity.ts'
import type { Operation } from '../../resources/ApiClientProvider.ts'
import { CallFailure } from '../../resources/CallFailure.ts'
import { Bloc } from './Bloc.ts'
import { moment } from './moment.ts'
import { failureOf, hasArrived, isGone, type Trouble } from './Outcome.ts'

type Key = string | number
/** Some of the record's fields, or the news that it is gone. */
type State<F> = Partial<F> | 'deleted'

interface Change<F> {
  readonly to: State<F>
  /**
   * True: it is done. False: the backend refused. It throws when the answer was lost. A backend that takes only whole
   * records gets the change over what it has confirmed before.
   */
  readonly send: (confirmed: State<F>) => Promise<boolean>
  /** How the backend has the record now, or undefined when that can't be found out. */
  readonly readAgain: () => Promise<State<F> | undefined>
  /** Shows only once it is confirmed. */
  readonly waits?: boolean
  /** It does more than what shows: it goes out also where nothing would look different. */
  readonly doesMore?: boolean
  /**
   * What is sent depends on how this stands. Where another device may have changed it, the record is read first, as far as
   * there is a way to it.
   */
  readonly restsOn?: keyof F | 'everything'
}

interface CallChange<F, T> extends Omit<Change<F>, 'send' | 'readAgain'> {
  readonly call: (confirmed: State<F>) => Operation<ResponseEntity<T>>
  /** Hears how the call has failed, if it was made. */
  readonly readAgain: (trouble: Trouble | undefined) => ReturnType<Change<F>['readAgain']>
  /** Whether the answer says what was wanted: a call that flips may have flipped back. */
  readonly isMeant?: (data: T | undefined) => boolean
  readonly tell?: (trouble: Trouble) => void
}

interface Entry<F> {
  /** What the backend has said since the record was read. */
  confirmed: State<F>
  waiting: readonly Change<F>[]
  /** Ends when nothing is on its way any more. */
  sending: Promise<unknown>
  /** An answer was lost: the record has to be read before anything else goes out. */
  isUncertain: boolean
  changedAt: number
  /** When the backend was last asked about a field, or told of it. */
  readonly toldAt: Map<unknown, number>
  /** The same for the whole record, of which an answer need not say everything. */
  readAt: number
  /** Rises when something else shows. */
  version: number
}

/** In milliseconds: by then another device may have changed what was told here. */
const freshness = 60_000

/**
 * What several pages show of the same records, such as the marks of a film. It keeps, under a record's key, what has
 * changed since the record was read. The changes of one record go out one after another and outlive their page.
 */
export class SharedRecords<F extends object> extends Bloc {
  private readonly entries = new Map<Key, Entry<F>>()
  private shown = new WeakMap<object, { readonly version: number; readonly record: object }>()

  /** The record as it stands now: the same object until it changes, and nothing once it is deleted. */
  latest<R extends object>(key: Key, read: R): R | undefined {
    const entry = this.entries.get(key)
    if (!entry) return read
    const state = stateOf(entry)
    if (state === 'deleted') return undefined
    const shown = this.shown.get(read)
    if (shown?.version === entry.version) return shown.record as R
    const record = isWithin(state, read) ? read : over(read, state)
    this.shown.set(read, { version: entry.version, record })
    return record
  }

  /** Whether some answer has told this field. */
  protected isKnown(key: Key, field: keyof F): boolean {
    const { confirmed } = this.entries.get(key) ?? {}
    return confirmed !== undefined && confirmed !== 'deleted' && field in confirmed
  }

  /** It was told, but another device may have changed it since. */
  protected isOutdated(key: Key, field: keyof F | 'everything'): boolean {
    const { toldAt, readAt = 0 } = this.entries.get(key) ?? {}
    const at = toldAt?.get(field) ?? readAt
    return at > 0 && moment() - at > freshness
  }

  isChanging(key: Key): boolean {
    return (this.entries.get(key)?.waiting.length ?? 0) > 0
  }

  /** Whether something is on its way that shows only once it is confirmed. */
  isWaiting(key: Key): boolean {
    return this.entries.get(key)?.waiting.some(({ waits }) => waits) ?? false
  }

  /** Resolves with true once the backend has taken the change, or with false when it has come to nothing. */
  change(key: Key, change: Change<F>): Promise<boolean> {
    const entry = this.entryOf(key)
    entry.waiting = [...entry.waiting, change]
    this.show(entry)
    const sending = entry.sending.then(() => this.send(key, entry, change))
    entry.sending = sending
    return sending
  }

  /**
   * For a change that is one call. Once it is sure that it has come to nothing, the user is told why. They wait only for
   * what doesn't show yet.
   */
  async changeByCall<T>(key: Key, { call, isMeant, tell = Bloc.tellUser, ...change }: CallChange<F, T>) {
    let trouble: Trouble | undefined
    const isTaken = await this.change(key, {
      ...change,
      send: async confirmed => {
        const outcome = await this.write(call(confirmed), { quiet: true, waits: change.waits ?? false })
        trouble = outcome.kind === 'refused' || outcome.kind === 'failed' ? outcome : undefined
        if (outcome.kind === 'done' && isMeant?.(outcome.data) === false) throw new Error('it was not as it showed')
        // Another device may have deleted it: nothing that is done to it here would ever be taken.
        if (outcome.kind === 'failed' && isGone(outcome)) throw outcome.failure
        return hasArrived(outcome)
      },
      readAgain: async () => {
        try {
          // Without a network, reading would be tried for seconds before the user hears that it was in vain. Only who
          // waits for the change can do something about it.
          const offline = new CallFailure('connection', 'offline_mode_error_text')
          if (offline.wasOffline && (trouble || !change.waits)) throw offline
          return await change.readAgain(trouble)
        } catch (error) {
          const failure = failureOf(error)
          if (failure.kind !== 'cancelled') trouble ??= { kind: 'failed', failure }
          throw error
        }
      },
    })
    if (!isTaken && trouble) tell(trouble)
    return isTaken
  }

  /**
   * Takes over what an answer held of a record, unless it was asked for before the last change. What tells one field
   * alone leaves the doubt about the others.
   */
  note(key: Key, said: Partial<F>, askedAt: number, isWhole = true): void {
    const entry = this.entryOf(key)
    if (entry.waiting.length || askedAt < entry.changedAt) return
    const before = entry.confirmed === 'deleted' ? {} : entry.confirmed
    const held = heldIn(said)
    const isKnown = entry.confirmed !== 'deleted' && isWithin(held, before)
    this.take(entry, held, askedAt)
    if (isWhole) {
      entry.isUncertain = false
      entry.readAt = askedAt
    }
    if (!isKnown) this.show(entry)
    entry.changedAt = askedAt
  }

  /** What the backend has answered to a change counts at once, whatever else is still on its way. */
  protected confirm(key: Key, said: State<F>): void {
    const entry = this.entryOf(key)
    this.take(entry, said === 'deleted' ? said : heldIn(said))
    this.show(entry)
  }

  /** Forgets everything: somebody else may sign in. */
  clear(): void {
    for (const entry of this.entries.values()) entry.waiting = []
    this.entries.clear()
    this.shown = new WeakMap()
    this.notifyChanged()
  }

  /** What the backend has said or taken. */
  private take(entry: Entry<F>, said: State<F>, at = moment()): void {
    entry.confirmed = merged(entry.confirmed, said)
    for (const field of said === 'deleted' ? [] : Object.keys(said)) entry.toldAt.set(field, at)
  }

  private async send(key: Key, entry: Entry<F>, change: Change<F>): Promise<boolean> {
    // It no longer waits: a change before it was refused, or the user has signed out.
    const isDropped = () => !entry.waiting.includes(change)
    if (isDropped()) return false
    const isOutdated = change.restsOn !== undefined && this.isOutdated(key, change.restsOn)
    if ((entry.isUncertain || isOutdated) && !(await this.readAgain(entry, change))) return false
    if (isDropped()) return false
    let isDone: boolean
    try {
      // What is so already need not be sent. A record within the record, such as the counts of a box, can't tell: it is
      // only what shows of the change.
      const isWhole = !change.doesMore && (change.to === 'deleted' || !Object.values(change.to).some(isJson))
      isDone = (isWhole && isReached(change.to, entry.confirmed)) || (await change.send(entry.confirmed))
      if (isDropped()) return isDone
      if (isDone) this.take(entry, change.to)
      entry.waiting = isDone ? entry.waiting.filter(each => each !== change) : []
    } catch {
      entry.isUncertain = true
      if (isDropped() || !(await this.readAgain(entry, change))) return false
      isDone = isReached(change.to, entry.confirmed)
      entry.waiting = entry.waiting.filter(each => each !== change)
    }
    this.show(entry)
    return isDone
  }

  /** Nobody knows how the record stands. If it can't be read again, waiting changes are dropped. */
  private async readAgain(entry: Entry<F>, { readAgain }: Change<F>): Promise<boolean> {
    const state = await readAgain().catch(() => 'lost' as const)
    // The record can't be read by itself: what was told before will do, unless an answer was lost.
    if (state === undefined && !entry.isUncertain) return true
    const isKnown = state !== undefined && state !== 'lost'
    entry.isUncertain = !isKnown
    if (isKnown) {
      this.take(entry, state === 'deleted' ? state : heldIn(state))
      entry.readAt = moment()
    } else entry.waiting = []
    this.show(entry)
    return isKnown
  }

  private entryOf(key: Key): Entry<F> {
    const found = this.entries.get(key)
    if (found) return found
    const entry: Entry<F> = {
      confirmed: {},
      waiting: [],
      sending: Promise.resolve(),
      isUncertain: false,
      changedAt: 0,
      toldAt: new Map(),
      readAt: 0,
      version: 0,
    }
    this.entries.set(key, entry)
    return entry
  }

  private show(entry: Entry<F>): void {
    entry.version++
    entry.changedAt = moment()
    this.notifyChanged()
  }
}

/** The backend's word, and over it what the user has just done. */
const stateOf = <F extends object>({ confirmed, waiting }: Entry<F>): State<F> =>
  waiting.reduce((state, { to, waits }) => (waits ? state : merged(state, to)), confirmed)

const merged = <F extends object>(state: State<F>, to: State<F>): State<F> =>
  to === 'deleted' ? to : over(state === 'deleted' ? {} : state, to)

/** The fields that an answer holds. A missing one means "not said", not "none". */
export const heldIn = <F extends object>(said: Partial<F>): Partial<F> =>
  Object.fromEntries(Object.entries(said).filter(([, value]) => value !== undefined)) as Partial<F>

/** A field can be a record too, such as the counts of a box: what is not said of it stays as well. */
function over<R extends object>(record: R, fields: object): R {
  const held = record as Record<string, unknown>
  const changed = Object.entries(fields).map(([key, value]) => {
    const before = held[key]
    return [key, isJson(before) && isJson(value) ? { ...before, ...heldIn(value) } : value]
  })
  return { ...record, ...Object.fromEntries(changed) }
}

const isReached = <F extends object>(to: State<F>, confirmed: State<F>): boolean =>
  to === 'deleted' || confirmed === 'deleted' ? to === confirmed : isWithin(to, confirmed)

const isWithin = (fields: object, record: object): boolean =>
  Object.entries(fields).every(([key, value]) => {
    const held = (record as Record<string, unknown>)[key]
    return Object.is(value, held) || (isJson(value) && isJson(held) && isWithin(heldIn(value), held))
  })
