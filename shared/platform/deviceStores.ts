import { type IDBPDatabase, type IDBPObjectStore, openDB } from 'idb'
import { logger } from '../utils/logger.ts'
import { pause } from '../utils/pause.ts'
import { blocksSiteData } from './blocksSiteData.ts'

/** What a store is called and how its values are stored. `read` throws at a damaged one. */
export interface StoreKind<T> {
  readonly name: string
  read(stored: unknown): T
  write(value: T): unknown
  /**
   * Nobody may take a failed reading for nothing stored: it rejects, and so does a change that rests on it. Only a browser
   * that keeps nothing at all has nothing stored.
   */
  readonly mustBeRead?: boolean
}

/**
 * Values that the device keeps under text keys. Unless its kind asks for it, nothing here rejects because storage fails:
 * the log then says so once, what could not be read counts as missing, and what could not be written lasts until the
 * page is closed.
 */
export interface DeviceStore<T> {
  get(key: string): Promise<T | undefined>
  entries(): Promise<ReadonlyMap<string, T>>
  put(key: string, value: T): Promise<void>
  putAll(values: Readonly<Record<string, T>>): Promise<void>
  /** Empties the store and writes these values, in one step for every other tab. */
  replaceAll(values: Readonly<Record<string, T>>): Promise<void>
  /**
   * Changes a value that other tabs may change at the same moment. Gives the new one. Nothing is stored in place of a
   * value that could not be read: the change then lasts until the page is closed.
   */
  update(key: string, change: (held: T | undefined) => T): Promise<T>
  delete(key: string): Promise<void>
  clear(): Promise<void>
}

/** A store of texts. */
export const textStore = (name: string): StoreKind<string> => ({
  name,
  read: stored => {
    if (typeof stored !== 'string') throw new Error('expected a text')
    return stored
  },
  write: text => text,
})

/** A store of records, stored as their JSON: what an earlier release did not write takes its default. */
export const recordStore = <T>(
  name: string,
  type: { fromJson(json: unknown): T; toJson(value: T): unknown },
): StoreKind<T> => ({ name, read: json => type.fromJson(json), write: value => type.toJson(value) })

/** The one way to the device's storage. */
export const withSafeBox = <R, T>(kind: StoreKind<T>, action: (store: DeviceStore<T>) => Promise<R>): Promise<R> =>
  action(new KeptStore(kind))

/** In milliseconds: storage that fails as the browser starts, or that another tab holds, may answer a little later. */
const pauses = [300, 3000]

/** Reads what decides how the app begins: a reading that fails is tried again, and at last rejects. */
export async function readAtStart<R, T>(
  kind: StoreKind<T>,
  question: (store: DeviceStore<T>) => Promise<R>,
): Promise<R> {
  const needed = { ...kind, mustBeRead: true }
  for (const time of pauses) {
    try {
      return await withSafeBox(needed, question)
    } catch {
      await pause(time)
    }
  }
  return withSafeBox(needed, question)
}

export const clearStore = (name: string): Promise<void> => withSafeBox(textStore(name), store => store.clear())

/**
 * How long, in milliseconds, a database may take to open, and then to answer: one that another tab is deleting never
 * opens, and one that a sleeping tab is writing to never answers.
 */
const patience = 6000

// Each of them is a database with one object store of the same name. Adding one to the app thus never upgrades a
// database, and no old tab can stand in the way of a new release.
const connections = new Map<string, Promise<IDBPDatabase>>()

interface Unsaved {
  /** Undefined: it was deleted. */
  readonly value: unknown
  /** Made without knowing what is stored, which it must not replace. */
  readonly isGuess?: boolean
}

/** What storage has not taken, by store, then by key. */
const unsavedOf = new Map<string, Map<string, Unsaved>>()

/** Another tab has stored something newer. */
export const forgetUnsaved = (name: string): void => void unsavedOf.delete(name)

function open(name: string): Promise<IDBPDatabase> {
  const known = connections.get(name)
  if (known) return known
  const forget = () => connections.delete(name)
  const opening = openDB(name, undefined, {
    upgrade: database => {
      database.createObjectStore(name)
    },
    blocking: (_current, _wanted, event) => {
      ;(event.target as IDBDatabase).close()
      forget()
    },
    terminated: forget,
  })
  const opened = inTime(opening, `"${name}" does not open`)
  connections.set(name, opened)
  // The next use tries again; while the database is still opening it must not wait once more.
  opening.then(() => connections.set(name, opening), forget)
  return opened
}

const inTime = <R>(work: Promise<R>, complaint: string, giveUp?: () => void): Promise<R> =>
  new Promise((resolve, reject) => {
    const timer = setTimeout(() => {
      reject(new Error(complaint))
      giveUp?.()
    }, patience)
    work.then(resolve, reject).finally(() => clearTimeout(timer))
  })

type ObjectStore = IDBPObjectStore<unknown, string[], string, 'readwrite'>

async function transact<R>(
  name: string,
  mode: IDBTransactionMode,
  action: (store: ObjectStore) => Promise<R>,
): Promise<R> {
  const begin = async () => (await open(name)).transaction(name, mode)
  const transaction = await begin().catch(error => {
    // Another tab or the user made the browser close the database in between.
    if (error.name !== 'InvalidStateError') throw error
    connections.delete(name)
    return begin()
  })
  const work = Promise.all([action(transaction.store as unknown as ObjectStore), transaction.done])
  const [result] = await inTime(work, `"${name}" does not answer`, () => {
    try {
      transaction.abort()
    } catch {
      // The transaction is being completed, and can't be aborted any more.
    }
  })
  return result
}

class KeptStore<T> implements DeviceStore<T> {
  private readonly kind: StoreKind<T>

  constructor(kind: StoreKind<T>) {
    this.kind = kind
  }

  async get(key: string): Promise<T | undefined> {
    const unsaved = this.unsaved.get(key)
    return this.readable(key, unsaved ? unsaved.value : await this.ask(store => store.get(key)))
  }

  async entries(): Promise<ReadonlyMap<string, T>> {
    const stored = await this.ask(async store => {
      const [keys, values] = await Promise.all([store.getAllKeys(), store.getAll()])
      return keys.map((key, index): [string, unknown] => [String(key), values[index]])
    })
    const unsaved = [...this.unsaved].map(([key, { value }]): [string, unknown] => [key, value])
    const entries = new Map<string, T>()
    for (const [key, value] of new Map([...(stored ?? []), ...unsaved])) {
      const own = this.readable(key, value)
      if (own !== undefined) entries.set(key, own)
    }
    return entries
  }

  put(key: string, value: T): Promise<void> {
    return this.write([[key, value]])
  }

  putAll(values: Readonly<Record<string, T>>): Promise<void> {
    return this.write(Object.entries(values))
  }

  replaceAll(values: Readonly<Record<string, T>>): Promise<void> {
    return this.write(Object.entries(values), true)
  }

  delete(key: string): Promise<void> {
    return this.write([[key, undefined]])
  }

  clear(): Promise<void> {
    return this.write([], true)
  }

  async update(key: string, change: (held: T | undefined) => T): Promise<T> {
    const { unsaved, kind } = this
    const held = unsaved.get(key)
    if (held) {
      const value = change(this.readable(key, held.value))
      if (held.isGuess) unsaved.set(key, { value: kind.write(value), isGuess: true })
      else await this.put(key, value)
      return value
    }
    const read: unknown[] = []
    try {
      return await transact(kind.name, 'readwrite', async store => {
        read.push(await store.get(key))
        const value = change(this.readable(key, read[0]))
        const saving = store.put(kind.write(value), key)
        store.transaction.commit()
        await saving
        return value
      })
    } catch (error) {
      tellFailure(error)
      const isGuess = read.length === 0
      if (isGuess && this.mustBeRead) throw error
      // Another change may have failed meanwhile: this one rests on it.
      if (!unsaved.has(key)) unsaved.set(key, { value: read[0], isGuess })
      return this.update(key, change)
    }
  }

  private get mustBeRead(): boolean {
    return this.kind.mustBeRead === true && !blocksSiteData()
  }

  private get unsaved(): Map<string, Unsaved> {
    const { name } = this.kind
    const known = unsavedOf.get(name) ?? new Map<string, Unsaved>()
    unsavedOf.set(name, known)
    return known
  }

  private async ask<R>(question: (store: ObjectStore) => Promise<R>): Promise<R | undefined> {
    try {
      return await transact(this.kind.name, 'readonly', store => {
        const answer = question(store)
        // A page that phones have frozen still hears other tabs, and reads. It would never end that, and hold up writers.
        store.transaction.commit()
        return answer
      })
    } catch (error) {
      tellFailure(error)
      if (this.mustBeRead) throw error
      return undefined
    }
  }

  private async write(changes: readonly [string, T | undefined][], emptied = false): Promise<void> {
    const { unsaved, kind } = this
    const values = changes.map(([key, value]) => [key, value === undefined ? undefined : kind.write(value)] as const)
    try {
      await transact(kind.name, 'readwrite', store => {
        const requests = [
          emptied && store.clear(),
          ...values.map(([key, value]) => (value === undefined ? store.delete(key) : store.put(value, key))),
        ]
        // The page may be put away at any moment, and what still waits for its end would be undone.
        store.transaction.commit()
        return Promise.all(requests)
      })
      if (emptied) unsaved.clear()
      for (const [key] of values) unsaved.delete(key)
    } catch (error) {
      tellFailure(error)
      if (emptied) {
        const stored = await this.ask(store => store.getAllKeys())
        for (const key of [...unsaved.keys(), ...(stored ?? [])]) unsaved.set(String(key), { value: undefined })
      }
      for (const [key, value] of values) unsaved.set(key, { value })
    }
  }

  private readable(key: string, stored: unknown): T | undefined {
    if (stored === undefined) return undefined
    try {
      return this.kind.read(stored)
    } catch {
      tellOnce(`${this.kind.name} ${key}`, `The damaged entry "${key}" of "${this.kind.name}" is passed over`)
      return undefined
    }
  }
}

const told = new Set<string>()

function tellOnce(trouble: string, line: string): void {
  if (told.has(trouble)) return
  told.add(trouble)
  logger.error(line)
}

const tellFailure = (error: unknown) =>
  tellOnce((error as Error).name, `Storage fails, what changes now lasts until the page is closed: ${error}`)
