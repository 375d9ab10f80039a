import { afterEach, describe, expect, it, vi } from 'vitest'
import type { PageAbleContent } from '../../models/PageAbleContent.ts'
import type { ResponseEntity } from '../../models/ResponseEntity.ts'
import type { Operation } from '../../resources/ApiClientProvider.ts'
import { CallFailure } from '../../resources/CallFailure.ts'
import { Bloc } from './Bloc.ts'
import { PagedList } from './PagedList.ts'

/** A call that the test answers. */
function call<T>() {
  let answer = (_data: T) => {}
  let fail = (_failure: CallFailure) => {}
  const promise = new Promise<ResponseEntity<T>>((resolve, reject) => {
    answer = data => resolve({ status: true, data })
    fail = reject
  })
  const cancel = vi.fn(() => fail(new CallFailure('cancelled', 'cancelled')))
  return { operation: Object.assign(promise, { cancel }), answer, fail }
}

class WordBloc extends Bloc {
  word = ''

  async fetch(operation: Operation<ResponseEntity<string>>) {
    const answer = await this.load('word', operation)
    if (!answer) return
    this.word = answer.data ?? ''
    this.notifyChanged()
  }
}

const showApiError = vi.spyOn(Bloc, 'showApiError').mockImplementation(() => undefined)
const reportException = vi.spyOn(Bloc, 'reportException').mockImplementation(() => undefined)
afterEach(() => vi.clearAllMocks())

describe('a bloc', () => {
  it('shows only the newest of two calls and loads until it has come', async () => {
    const bloc = new WordBloc()
    const [first, second] = [call<string>(), call<string>()]
    const done = [bloc.fetch(first.operation), bloc.fetch(second.operation)]
    expect(first.operation.cancel).toHaveBeenCalled()
    await done[0]
    expect(bloc.loading).toBe(true)
    second.answer('new')
    await done[1]
    expect(bloc).toMatchObject({ word: 'new', loading: false })
    expect(showApiError).not.toHaveBeenCalled()
  })

  it('tells its listeners once of several changes, and a broken listener stops no other', async () => {
    const bloc = new WordBloc()
    const listener = vi.fn()
    bloc.subscribe(() => {
      throw new Error('broken')
    })
    bloc.subscribe(listener)
    bloc.notifyChanged()
    bloc.notifyChanged()
    expect(listener).not.toHaveBeenCalled()
    await Promise.resolve()
    expect(listener).toHaveBeenCalledTimes(1)
    expect(reportException).toHaveBeenCalledTimes(1)
  })

  it('shows and reports a failure, then can be asked again', async () => {
    const bloc = new WordBloc()
    const failed = call<string>()
    const done = bloc.fetch(failed.operation)
    failed.fail(new CallFailure('timeout', 'timeout_error_text'))
    await done
    expect(showApiError).toHaveBeenCalledWith(expect.objectContaining({ kind: 'timeout' }))
    expect(reportException).toHaveBeenCalled()
    expect(bloc.loading).toBe(false)
  })

  it('is silent once disposed', async () => {
    const bloc = new WordBloc()
    const listener = vi.fn()
    bloc.subscribe(listener)
    const pending = call<string>()
    const done = bloc.fetch(pending.operation)
    bloc.dispose()
    expect(pending.operation.cancel).toHaveBeenCalled()
    await done
    expect(listener).not.toHaveBeenCalled()
    expect(showApiError).not.toHaveBeenCalled()
  })
})

describe('a paged list', () => {
  const pages = (...sizes: number[]) =>
    vi.fn(
      async ({ page }: { page: number }): Promise<ResponseEntity<PageAbleContent<number>>> => ({
        status: true,
        data: {
          result: Array.from({ length: sizes[page - 1] ?? 0 }, (_, index) => page * 10 + index),
          meta: { current_page: page, last_page: sizes.length, per_page: 20, path: undefined, total: undefined },
        },
      }),
    )

  it('loads page after page to the end, and anew from the start', async () => {
    const fetch = pages(2, 1)
    const list = new PagedList(fetch, () => undefined)
    await Promise.all([list.loadNext(), list.loadNext()])
    expect(list.items).toEqual([10, 11])
    await list.loadNext()
    await list.loadNext()
    expect(list.items).toEqual([10, 11, 20])
    expect(fetch).toHaveBeenCalledTimes(2)
    await list.refresh()
    expect(list.items).toEqual([10, 11])
  })

  it('keeps what it has when a page does not come, and ends at an empty page', async () => {
    const fetch = pages(2, 0, 0)
    const list = new PagedList(fetch, () => undefined)
    await list.loadNext()
    fetch.mockResolvedValueOnce(undefined as never)
    await list.loadNext()
    expect(list).toMatchObject({ items: [10, 11], loading: false, isComplete: false })
    await list.loadNext()
    expect(list.isComplete).toBe(true)
  })
})
