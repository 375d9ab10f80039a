/*
 * Drives `Bloc` and `PagedList` with calls that the tests settle by hand, or with an array that
 * acts as the backend and changes between two pages. The first group goes through a small subclass
 * that makes the protected `read`, `write` and `during` reachable. The second asks for pages and
 * compares the items shown with the pages asked for. Both groups look at the same two static spies
 * on `Bloc` to see whether the user was told and whether a failure was reported.
 */
import { afterEach, describe, expect, it, vi } from 'vitest'
import type { PageAbleContent, PageQuery } from '../../models/PageAbleContent.ts'
import type { ResponseEntity } from '../../models/ResponseEntity.ts'
import type { Operation } from '../../resources/ApiClientProvider.ts'
import { CallFailure } from '../../resources/CallFailure.ts'
import { Bloc } from './Bloc.ts'
import { PagedList } from './PagedList.ts'

/** A call that the test answers. */
function call<T>() {
  let answer = (_answer: ResponseEntity<T>) => {}
  let fail = (_failure: CallFailure) => {}
  // The executor runs at once, so `answer` and `fail` already settle this promise when they are
  // returned below.
  const promise = new Promise<ResponseEntity<T>>((resolve, reject) => {
    answer = resolve
    fail = reject
  })
  // Cancelling must settle the promise: `outcomeOf` turns this failure into the cancelled outcome,
  // and without it a test that awaits a replaced reading would hang.
  const cancel = vi.fn(() => fail(new CallFailure('cancelled', 'cancelled')))
  // The promise itself gets the `cancel`, so `isAwaited`, which `Bloc` sets on the operation
  // later, can be read from the same object.
  return { operation: Object.assign(promise, { cancel }), answer, fail }
}

class WordBloc extends Bloc {
  word = ''

  /**
   * Each fetch uses the kind 'word', so a newer one cancels the older. An outcome other than done
   * leaves the word as it was.
   */
  async fetch(operation: Operation<ResponseEntity<string>>, telling = {}) {
    const outcome = await this.during('loading', this.read('word', operation, telling))
    if (outcome.kind !== 'done') return
    this.word = outcome.data ?? ''
    this.notifyChanged()
  }

  /**
   * Quiet alone leaves `waits` at its default of true, unlike in `read`, where a quiet call is not
   * waited for.
   */
  save = (operation: Operation<ResponseEntity<string>>, quiet = false) => this.write(operation, { quiet })
}

const tellUser = vi.spyOn(Bloc, 'tellUser').mockImplementation(() => undefined)
const reportException = vi.spyOn(Bloc, 'reportException').mockImplementation(() => undefined)
// Clearing forgets the calls but keeps the empty implementations, so each test counts from zero
// and nothing reaches the logger.
afterEach(() => vi.clearAllMocks())

describe('a bloc', () => {
  it('shows only the newest of two readings and loads until it has come', async () => {
    const bloc = new WordBloc()
    const [first, second] = [call<string>(), call<string>()]
    // Both run up to their first await before this line ends, so the first call is cancelled
    // without any answer having come.
    const done = [bloc.fetch(first.operation), bloc.fetch(second.operation)]
    expect(first.operation.cancel).toHaveBeenCalled()
    await done[0]
    // `during` counts the work under way: 1, 2, then 1 after the cancelled reading. The flag goes
    // off at 0, not when the first one ends.
    expect(bloc.loading).toBe(true)
    second.answer({ status: true, data: 'new' })
    await done[1]
    expect(bloc).toMatchObject({ word: 'new', loading: false })
    expect(tellUser).not.toHaveBeenCalled()
  })

  it('carries out every change, also when others follow and the page is left', async () => {
    const bloc = new WordBloc()
    const [first, second] = [call<string>(), call<string>()]
    const saved = [bloc.save(first.operation), bloc.save(second.operation)]
    // Disposal cancels what is in `questions`. Changes are not kept there, so both still get their
    // answers, and the refusal is still told.
    bloc.dispose()
    first.answer({ status: true })
    second.answer({ status: false, message: 'This box is full' })
    expect(await Promise.all(saved)).toMatchObject([{ kind: 'done' }, { kind: 'refused' }])
    expect(first.operation.cancel).not.toHaveBeenCalled()
    expect(tellUser.mock.calls).toMatchObject([[{ kind: 'refused', message: 'This box is full' }]])
  })

  it('tells the user of refusals and failures, unless it is asked for quiet', async () => {
    const bloc = new WordBloc()
    const [read, refused, failed] = [call<string>(), call<string>(), call<string>()]
    const failure = new CallFailure('timeout', 'timeout_error_text')
    const done = bloc.fetch(read.operation)
    read.fail(failure)
    await done
    expect(tellUser).toHaveBeenCalledWith({ kind: 'failed', failure })
    expect(bloc.loading).toBe(false)

    tellUser.mockClear()
    const quiet = [refused, failed].map(({ operation }) => bloc.save(operation, true))
    refused.answer({ status: false, data: 'Food' })
    failed.fail(failure)
    expect(await Promise.all(quiet)).toMatchObject([{ kind: 'refused', data: 'Food' }, { kind: 'failed' }])
    expect(tellUser).not.toHaveBeenCalled()
    // The two are the failed reading and the quiet failed change: quiet keeps a failure from the
    // user, not from the report. The refusal is not reported, and the clearing above concerned
    // `tellUser` alone.
    expect(reportException).toHaveBeenCalledTimes(2)
  })

  it('lets calls ask what to do only while the user waits for them, on the same page', () => {
    // This has to come before the bloc is made, because `ownPage` is read once, at construction.
    const pageOnScreen = vi.spyOn(Bloc, 'pageOnScreen').mockReturnValue('film')
    const bloc = new WordBloc()
    const calls = { read: call<string>(), quiet: call<string>(), write: call<string>(), late: call<string>() }
    // A call has no `isAwaited` until it is handed to `read` or `write`, hence the undefined for
    // `late` in the first check.
    const awaited = () => Object.values(calls).map(({ operation }) => (operation as Operation<unknown>).isAwaited?.())
    void bloc.fetch(calls.read.operation)
    // This cancels the reading before it, as both are of one kind. Its `isAwaited` stays on the
    // operation and still says true, as it looks at views and pages, not at `questions`.
    void bloc.fetch(calls.quiet.operation, { quiet: true })
    void bloc.save(calls.write.operation)
    expect(awaited()).toEqual([true, false, true, undefined])
    pageOnScreen.mockReturnValue('name')
    // Asked for while 'name' is on screen, but it belongs to the page of its bloc, 'film'. So it
    // is not awaited now, and is again once 'film' is back.
    void bloc.save(calls.late.operation)
    expect(awaited()).toEqual([false, false, false, false])
    pageOnScreen.mockReturnValue('film')
    expect(awaited()).toEqual([true, false, true, true])
    // `afterEach` clears calls but not return values, so without this 'film' would stay on screen
    // for the tests that follow.
    pageOnScreen.mockRestore()
  })

  it('waits for no answer that nobody sees any more, and for every change', () => {
    const bloc = new WordBloc()
    const [read, again, write] = [call<string>(), call<string>(), call<string>()]
    const isAwaited = ({ operation }: typeof read) => (operation as Operation<unknown>).isAwaited?.()
    void bloc.fetch(read.operation)
    void bloc.save(write.operation)
    // A plain listener is no view: `views` stays 0, and the reading is awaited because nobody has
    // left since it was asked for.
    bloc.subscribe(() => undefined)
    expect(isAwaited(read)).toBe(true)
    const closeSheet = bloc.subscribe(() => undefined, true)
    expect(isAwaited(read)).toBe(true)
    closeSheet()
    // The last view has gone, so `timesLeft` is 1 where the reading remembers 0. A change does not
    // look at views at all.
    expect([read, write].map(isAwaited)).toEqual([false, true])
    bloc.subscribe(() => undefined, true)()
    const leave = bloc.subscribe(() => undefined, true)
    // An open view is enough to make the old reading awaited again, however often others have left
    // before.
    expect(isAwaited(read)).toBe(true)
    leave()
    // What is asked for now will show in a sheet that opens yet.
    void bloc.fetch(again.operation)
    // Three departures have been counted by now, and this reading remembers 3, so it is awaited
    // although no view is open.
    expect(isAwaited(again)).toBe(true)
  })

  it('tells its listeners once of several changes, and a broken listener stops no other', async () => {
    const bloc = new WordBloc()
    const listener = vi.fn()
    // Listeners are called in the order they were added, so the broken one must come first to show
    // that the next is still reached.
    bloc.subscribe(() => {
      throw new Error('broken')
    })
    bloc.subscribe(listener)
    bloc.notifyChanged()
    bloc.notifyChanged()
    expect(listener).not.toHaveBeenCalled()
    // The notification was queued as a microtask before this one, so a single turn is enough for
    // it to run.
    await Promise.resolve()
    expect(listener).toHaveBeenCalledTimes(1)
    expect(reportException).toHaveBeenCalledTimes(1)
  })

  it('stops reading and is silent once disposed', async () => {
    const bloc = new WordBloc()
    const listener = vi.fn()
    bloc.subscribe(listener)
    const [pending, late] = [call<string>(), call<string>()]
    const done = bloc.fetch(pending.operation)
    bloc.dispose()
    // A reading begun after disposal cancels itself in `read`, so both promises end here without
    // an answer.
    await Promise.all([done, bloc.fetch(late.operation)])
    expect(pending.operation.cancel).toHaveBeenCalled()
    expect(late.operation.cancel).toHaveBeenCalled()
    expect(listener).not.toHaveBeenCalled()
    expect(tellUser).not.toHaveBeenCalled()
  })
})

describe('a paged list', () => {
  /** A backend that holds these numbers and gives two of them a page, or as many as it is asked for. */
  function listOf(held: number[], longest = 2) {
    const ask = vi.fn((asked: PageQuery) => {
      const { page } = asked
      // The first page is asked for with 20 and comes with 2. `PagedList` takes the 2 from `meta`
      // and asks with it from then on.
      const per_page = Math.min(longest, asked.per_page)
      const meta = {
        current_page: page,
        last_page: Math.ceil(held.length / per_page),
        per_page,
        path: undefined,
        total: held.length,
      }
      // Cut from the array at the moment of asking: page 2 of [1, 2, 3] is slice(2, 4), so [3].
      // Later changes to `held` show in the next page and total.
      const data: PageAbleContent<number> = { result: held.slice((page - 1) * per_page, page * per_page), meta }
      return Object.assign(Promise.resolve({ status: true, data }), { cancel: () => undefined })
    })
    return { ask, list: new PagedList<number>(ask, { keyOf: item => item }) }
  }
  const pagesAsked = (ask: ReturnType<typeof listOf>['ask']) => ask.mock.calls.map(([{ page }]) => page)

  it('loads page after page to the end, one at a time', async () => {
    const { list, ask } = listOf([1, 2, 3])
    // `begin` turns `loading` on before it first waits, so the `loadNext` beside it returns
    // without asking.
    await Promise.all([list.begin(), list.loadNext()])
    expect(list.items).toEqual([1, 2])
    await list.loadNext()
    // The list is complete by now, so this asks for nothing: the pages asked for stay at 1 and 2.
    await list.loadNext()
    expect(list).toMatchObject({ items: [1, 2, 3], isComplete: true, loading: false })
    expect(pagesAsked(ask)).toEqual([1, 2])
  })

  it('loses nothing after a removal, and shows nothing twice after an insertion', async () => {
    const shrinking = [1, 2, 3, 4, 5, 6]
    const { list } = listOf(shrinking)
    await list.begin()
    await list.loadNext()
    shrinking.splice(0, 1)
    // Places go from 4 to 3 along with the items, so page 2 is read again. It holds 4 and 5; the 4
    // is known already, and the 5 would be lost if page 3 came next.
    list.replace(list.items.slice(1))
    await list.loadNext()
    await list.loadNext()
    expect(list.items).toEqual([2, 3, 4, 5, 6])

    const growing = [1, 2, 3, 4, 5]
    const other = listOf(growing)
    await other.list.begin()
    // The insertion pushes 2 onto page 2, where its key is found among the held items. The new 0
    // lies before what has been read and stays out until a refresh.
    growing.unshift(0)
    await other.list.loadNext()
    await other.list.loadNext()
    expect(other.list.items).toEqual([1, 2, 3, 4, 5])
    expect(pagesAsked(other.ask)).toEqual([1, 2, 3])
  })

  it('leaves nothing out when another device has deleted items', async () => {
    const held = Array.from({ length: 12 }, (_, i) => i)
    const { list } = listOf(held)
    await list.begin()
    for (const deleted of [3, 1]) {
      await list.loadNext()
      // After the first removal, page 3 brings 7 and 8 with a total of 9 instead of 12. Places
      // drop from 4 to 1, and pages 1 to 3 are read, so that 4, 5 and 6 are not skipped. Deleted
      // items that were held stay on show.
      held.splice(0, deleted)
    }
    while (!list.isComplete) await list.loadNext()
    expect(list.items).toEqual(Array.from({ length: 12 }, (_, i) => i))
  })

  it('reads all that it holds again, and shows it in one step', async () => {
    const held = [1, 2, 3, 4, 5]
    const { list, ask } = listOf(held)
    await list.begin()
    await list.loadNext()
    held.unshift(0)
    const shown: unknown[] = []
    // Turning `loading` on or off notifies too, so the same items may be recorded more than once.
    // The set below leaves the distinct states, and a half-read [0, 1] would show up in it.
    list.subscribe(() => shown.push(list.items))
    await list.refresh()
    expect(new Set(shown)).toEqual(
      new Set([
        [1, 2, 3, 4],
        [0, 1, 2, 3],
      ]),
    )
    expect(pagesAsked(ask)).toEqual([1, 2, 1, 2])
  })

  it('reads a long list again in a few long pages, and goes on behind it', async () => {
    const held = Array.from({ length: 500 }, (_, i) => i)
    const { list, ask } = listOf(held, 100)
    await list.begin()
    while (list.items.length < 300) await list.loadNext()
    held.unshift(-1)
    ask.mockClear()
    await list.refresh()
    // For 300 places, ceil(300 / 50) gives 6 pages of 50 each, where the usual 20 would take 15.
    expect(ask.mock.calls.length).toBeLessThanOrEqual(6)
    expect(list.items).toEqual(held.slice(0, 300))
    // The long pages did not change the remembered length: 300 / 20 + 1 makes this page 16, which
    // starts right behind the 300 items.
    await list.loadNext()
    expect(list.items).toEqual(held.slice(0, 320))
  })

  it('keeps what it has when a page does not come, and says why', async () => {
    const { list, ask } = listOf([1, 2, 3])
    await list.begin()
    const lost = call<PageAbleContent<number>>()
    // Replaces one answer. The next question goes to the array again.
    ask.mockReturnValueOnce(lost.operation as never)
    const next = list.loadNext()
    expect(list.isLoadingMore).toBe(true)
    lost.fail(new CallFailure('connection', 'offline_mode_error_text'))
    await next
    expect(list).toMatchObject({ items: [1, 2], isLoadingMore: false, trouble: { kind: 'failed' } })
    expect(tellUser).not.toHaveBeenCalled()
    // The failure left `places` at 2, so this asks for page 2 once more, and its success clears
    // the trouble.
    await list.loadNext()
    expect(list).toMatchObject({ items: [1, 2, 3], trouble: undefined })

    // Quiet goes first because the spy is not cleared in between: no call after the first round,
    // one after the second.
    for (const quiet of [true, false]) {
      const refused = Promise.resolve({ status: false, message: 'Not now' })
      ask.mockReturnValueOnce(Object.assign(refused, { cancel: () => undefined }) as never)
      expect(await list.refresh({ quiet })).toMatchObject({ kind: 'refused' })
      // With items on show, `refresh` hands the reason to its caller and takes it off the list, so
      // the list looks untouched.
      expect(list).toMatchObject({ items: [1, 2, 3], isComplete: true, trouble: undefined })
      expect(tellUser).toHaveBeenCalledTimes(quiet ? 0 : 1)
    }
  })

  it('forgets the answer to an older question', async () => {
    const { list, ask } = listOf([1, 2])
    const old = call<PageAbleContent<number>>()
    ask.mockReturnValueOnce(old.operation as never)
    const asked = [list.begin(), list.begin()]
    // The second `begin` has cancelled this call, so its promise is rejected already and the 9
    // goes nowhere.
    old.answer({ status: true, data: { result: [9] } })
    await Promise.all(asked)
    expect(list.items).toEqual([1, 2])
  })
})
