/*
 * Runs the stores against the browser's real IndexedDB and makes it fail in different ways: a full
 * disk, refused storage, a blocked database, a failed reading, an endless writer and a page that
 * goes away. Calls through `withSafeBox` show what the app sees, while `raw` shows what is really
 * on the disk. Connections, unsaved values and the troubles already logged last as long as the
 * module, so tests mostly use store names of their own, and a kind of failure is logged only the
 * first time it occurs.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { logger } from '../utils/logger.ts'
import { clearStore, type StoreKind, textStore, withSafeBox } from './deviceStores.ts'

interface StorageBuckets {
  open(name: string, limits: { quota: number }): Promise<{ indexedDB: IDBFactory }>
  delete(name: string): Promise<void>
}

const log = vi.spyOn(logger, 'error').mockImplementation(() => undefined)
const loggedLines = () => log.mock.calls.map(([line]) => String(line))
beforeEach(() => log.mockClear())

/**
 * Every call makes a new store object, but unsaved values are shared by store name, so a reading
 * still finds what an earlier call could not write.
 */
const read = (name: string, key: string) => withSafeBox(textStore(name), opened => opened.get(key))
const write = (name: string, key: string, value: string) =>
  withSafeBox(textStore(name), opened => opened.put(key, value))

/** Uses a database without our code, as another tab or an older release might. */
async function raw<T>(name: string, use: (store: IDBObjectStore) => IDBRequest<T>): Promise<T> {
  const settled = <R>(request: IDBRequest<R>) =>
    new Promise<R>((resolve, reject) => {
      request.onsuccess = () => resolve(request.result)
      request.onerror = () => reject(request.error)
    })
  // Without a version this opens the database as it is. The app's code must have created it
  // before, or the object store is missing and the transaction throws.
  const database = await settled(indexedDB.open(name))
  const result = await settled(use(database.transaction(name, 'readwrite').objectStore(name)))
  database.close()
  return result
}

it('keeps values in an object store of the same name', async () => {
  await withSafeBox(textStore('kept'), store => store.putAll({ a: '1', b: '2', c: '3' }))
  await withSafeBox(textStore('kept'), store => store.delete('b'))
  expect(await raw('kept', store => store.getAllKeys())).toEqual(['a', 'c'])
  await withSafeBox(textStore('kept'), store => store.replaceAll({ d: '4' }))
  expect(await withSafeBox(textStore('kept'), store => store.entries())).toEqual(new Map([['d', '4']]))
})

it('loses no change when many come at once', async () => {
  // Reading and writing share one readwrite transaction, and such transactions on the same store
  // run one after another. With a separate `get` and `put`, several calls could read the same
  // number and the count would end below 20.
  const add = () => withSafeBox(textStore('counted'), store => store.update('n', held => String(Number(held ?? 0) + 1)))
  await Promise.all(Array.from({ length: 20 }, add))
  expect(await read('counted', 'n')).toBe('20')
})

it('passes over a damaged entry and says so once', async () => {
  await write('damaged', 'good', 'value')
  // A number makes the `read` of a text store throw, which is what counts as damage here.
  await raw('damaged', store => store.put(42, 'bad'))
  expect(await read('damaged', 'bad')).toBeUndefined()
  expect(await withSafeBox(textStore('damaged'), store => store.entries())).toEqual(new Map([['good', 'value']]))
  // Both readings met the bad entry, but the log remembers store and key together and takes one
  // line.
  expect(loggedLines()).toEqual(['The damaged entry "bad" of "damaged" is passed over'])
})

it.skipIf(!('storageBuckets' in navigator))('works on a full disk until the page is closed', async () => {
  // A bucket of storage with a small limit fails as a full disk does.
  const buckets = (navigator as unknown as { storageBuckets: StorageBuckets }).storageBuckets
  const small = await buckets.open('small', { quota: 100_000 })
  // Must come before the first use of "full", because an opened connection is kept and used again.
  vi.stubGlobal('indexedDB', small.indexedDB)
  await write('full', 'old', 'saved')
  await write('full', 'old', 'x'.repeat(1_000_000))
  await write('full', 'new', 'y'.repeat(1_000_000))
  expect((await read('full', 'old'))?.length).toBe(1_000_000)
  expect((await read('full', 'new'))?.length).toBe(1_000_000)
  // Two writes failed, with one line for both, as failures are told apart by the error's name.
  expect(loggedLines()).toEqual([expect.stringContaining('QuotaExceededError')])
  expect(await raw('full', store => store.get('old'))).toBe('saved')

  // A write that succeeds also drops the unsaved value of its key, so the long text no longer
  // hides the stored one.
  await write('full', 'old', 'small again')
  expect(await raw('full', store => store.get('old'))).toBe('small again')
  vi.unstubAllGlobals()
  await buckets.delete('small')
})

it('works where the browser refuses storage', async () => {
  const refusal = vi.spyOn(IDBFactory.prototype, 'open').mockImplementation(() => {
    throw new DOMException('storage is turned off', 'SecurityError')
  })
  await write('refused', 'a', '1')
  await write('refused', 'b', '2')
  // A deletion that storage does not take is remembered as an undefined value, which `entries`
  // leaves out.
  await withSafeBox(textStore('refused'), store => store.delete('a'))
  expect(await withSafeBox(textStore('refused'), store => store.entries())).toEqual(new Map([['b', '2']]))
  expect(loggedLines()).toEqual([expect.stringContaining('SecurityError')])

  // What must be read was never stored where the user has turned storage off, or a messenger allows none.
  const ask = () => withSafeBox({ ...textStore('refused too'), mustBeRead: true }, store => store.get('a'))
  // `localStorage` can still be read here, so the refusal counts as a failure and not as an empty
  // store.
  await expect(ask()).rejects.toThrow('turned off')
  const off = vi.spyOn(window, 'localStorage', 'get').mockImplementation(() => {
    throw new DOMException('storage is turned off', 'SecurityError')
  })
  expect(await ask()).toBeUndefined()
  off.mockReturnValue(null as unknown as Storage)
  expect(await ask()).toBeUndefined()
  off.mockRestore()

  // Encrypted texts are no texts, and must go all the same.
  const sealed: StoreKind<number> = { name: 'refused', read: Number, write: value => value }
  // Shares its name, and so its unsaved values, with the text store above. Clearing goes by keys
  // and never reads the number as a text.
  await withSafeBox(sealed, store => store.put('token', 42))
  await clearStore('refused')
  expect(await withSafeBox(sealed, store => store.get('token'))).toBeUndefined()
  refusal.mockRestore()
})

it('does not wait for a tab that holds a database back, and returns to it afterwards', async () => {
  const holding = await new Promise<IDBDatabase>(resolve => {
    const request = indexedDB.open('held')
    request.onupgradeneeded = () => request.result.createObjectStore('held')
    request.onsuccess = () => resolve(request.result)
  })
  // The open connection ignores the request to close, so the deletion waits, and later openings
  // queue behind it.
  const deletion = indexedDB.deleteDatabase('held')
  await new Promise(resolve => {
    deletion.onblocked = resolve
  })
  // Gives up after the six seconds of `patience` and keeps the value in memory, where the next
  // line finds it.
  await write('held', 'a', '1')
  expect(await read('held', 'a')).toBe('1')
  holding.close()
  // The delayed opening completes only some time after the deletion. Until then a write still
  // fails, hence the repeated tries.
  await vi.waitFor(async () => {
    await write('held', 'b', '2')
    expect(await raw('held', store => store.get('b'))).toBe('2')
  })
})

/** The next reading of a value fails. */
const breakReading = () =>
  vi.spyOn(IDBObjectStore.prototype, 'get').mockImplementationOnce(() => {
    throw new DOMException('the disk is worn', 'UnknownError')
  })

const needed: StoreKind<string> = { ...textStore('needed'), mustBeRead: true }
const add =
  (text: string) =>
  (held = '') =>
    held + text

it('stores nothing in place of what could not be read', async () => {
  const change = (text: string) => withSafeBox(textStore('unread'), store => store.update('a', add(text)))
  await write('unread', 'a', 'stored')
  breakReading()
  // The change starts from nothing, as the reading failed, and its result is held as a guess. The
  // second change builds on that guess and does not touch the disk either.
  expect(await change('new')).toBe('new')
  expect(await change(', newer')).toBe('new, newer')
  expect(await read('unread', 'a')).toBe('new, newer')
  expect(await raw('unread', store => store.get('a'))).toBe('stored')
  // A plain `put` does not depend on the old value, so it may replace it, and it ends the guess.
  await write('unread', 'a', 'chosen anew')
  expect(await raw('unread', store => store.get('a'))).toBe('chosen anew')
})

it('tells a failed reading from nothing stored where that matters', async () => {
  await withSafeBox(needed, async store => {
    expect(await store.get('a')).toBeUndefined()
    await store.put('a', 'stored')
    breakReading()
    await expect(store.get('a')).rejects.toThrow('worn')
    breakReading()
    await expect(store.update('a', add(' and more'))).rejects.toThrow('worn')
    // The rejected change left no guess behind, so this one starts from the stored text.
    expect(await store.update('a', add(' and more'))).toBe('stored and more')
  })
})

it('does not wait for a tab that never ends its writing', async () => {
  await write('needed', 'a', '1')
  const other = await new Promise<IDBDatabase>(resolve => {
    const opening = indexedDB.open('needed')
    opening.onsuccess = () => resolve(opening.result)
  })
  const store = other.transaction('needed', 'readwrite').objectStore('needed')
  let isWriting = true
  // Each finished request starts another, so the transaction never completes and holds up others
  // on this store.
  const writeOn = () => {
    if (isWriting) store.put('2', 'b').onsuccess = writeOn
  }
  writeOn()
  // Only the timers are faked: `patience` runs out at once while IndexedDB goes on working.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  const answers = Promise.allSettled([read('needed', 'a'), withSafeBox(needed, held => held.get('a'))])
  await vi.advanceTimersByTimeAsync(6000)
  vi.useRealTimers()
  // The plain store resolves with undefined; the one that must be read rejects.
  expect((await answers).map(({ status }) => status)).toEqual(['fulfilled', 'rejected'])
  isWriting = false
  expect(await read('needed', 'a')).toBe('1')
  other.close()
})

it('keeps what was written just before the page went', async () => {
  // The frame loads its own copy of the module, and removing it ends that page along with its
  // connection.
  const frame = document.body.appendChild(document.createElement('iframe'))
  const page = frame.contentWindow as unknown as { eval(script: string): Promise<typeof import('./deviceStores.ts')> }
  const stores = await page.eval(`import('${new URL('./deviceStores.ts', import.meta.url)}')`)
  const kind = stores.textStore('late')
  // Opens the database beforehand, so the update below has only its transaction left to do.
  await stores.withSafeBox(kind, late => late.put('a', '1'))
  await new Promise<void>(resolve => {
    const leave = async () => {
      // Nothing but the requests themselves goes out before the page is gone.
      for (let step = 0; step < 20; step++) await undefined
      frame.remove()
      resolve()
    }
    void stores.withSafeBox(kind, late =>
      late.update('a', () => {
        // Not awaited: the new value is put only after this function returns, and the frame goes a
        // few microtasks later. The explicit commit lets the write survive that.
        void leave()
        return '2'
      }),
    )
  })
  expect(await raw('late', store => store.get('a'))).toBe('2')
})
