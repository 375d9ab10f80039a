/*
 * Drives a PageLoader with a fake list on a fake clock and counts how often it asks for a page.
 * The steps of the clock are measured against the loader's 300 ms between checks and its 400 ms
 * pause after a load.
 */
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { PageLoader } from './PageLoader.ts'

beforeEach(() => vi.useFakeTimers())
afterEach(() => vi.useRealTimers())

/**
 * The loader's start checks at once, so with the default isNearEnd one load has already begun when
 * this returns.
 */
function started({ isNearEnd = true, load = async (): Promise<unknown> => undefined } = {}) {
  const list = { isNearEnd: vi.fn(() => isNearEnd), loadMore: vi.fn(load) }
  const loader = new PageLoader()
  loader.start(list)
  return { loader, ...list }
}

it('fills the screen by itself, and gives up when no items come', async () => {
  const { loadMore, loader } = started()
  await vi.advanceTimersByTimeAsync(10_000)
  // The load from the start and three tries of its own, 400 ms apart, make 4. Then itemsChanged
  // sets the tries back to 0, even without growth from 20 to 20.
  expect(loadMore).toHaveBeenCalledTimes(4)
  loader.itemsChanged(20, 20)
  await vi.advanceTimersByTimeAsync(0)
  expect(loadMore).toHaveBeenCalledTimes(5)
})

it('looks now and then while the reader scrolls, and when they stop', async () => {
  const { loadMore, loader, isNearEnd } = started({ isNearEnd: false })
  isNearEnd.mockReturnValue(true)
  loader.scrolled()
  expect(loadMore).not.toHaveBeenCalled()
  await vi.advanceTimersByTimeAsync(300)
  loader.scrolled()
  await vi.advanceTimersByTimeAsync(350)
  // At 650 ms the load begun at 300 still counts as running, until 700. At 750 rested() looks
  // without regard to the 300 ms.
  loader.scrolled()
  expect(loadMore).toHaveBeenCalledTimes(1)
  await vi.advanceTimersByTimeAsync(100)
  loader.rested()
  expect(loadMore).toHaveBeenCalledTimes(2)
})

it('goes on at once when the new page is too short', async () => {
  const { loadMore, loader, isNearEnd } = started({ isNearEnd: false })
  await vi.advanceTimersByTimeAsync(300)
  isNearEnd.mockReturnValue(true)
  loader.scrolled()
  // Its own check finds the load still running, so the new items are remembered and the second
  // load starts when the first ends, at 700 ms.
  loader.itemsChanged(20, 25)
  await vi.advanceTimersByTimeAsync(400)
  expect(loadMore).toHaveBeenCalledTimes(2)
})

it('tries again when the reader scrolls after a failure', async () => {
  const reported = vi.spyOn(Bloc, 'reportException').mockImplementation(() => undefined)
  const { loadMore, loader, isNearEnd } = started({
    isNearEnd: false,
    load: () => Promise.reject(new Error('offline')),
  })
  isNearEnd.mockReturnValue(true)
  for (const _ of [1, 2]) {
    await vi.advanceTimersByTimeAsync(1000)
    loader.scrolled()
  }
  expect(loadMore).toHaveBeenCalledTimes(2)
  expect(reported).toHaveBeenCalled()
})

it('loads nothing while it is stopped, also when a load ends meanwhile', async () => {
  const { loadMore, loader } = started()
  loader.stop()
  loader.scrolled()
  // The timer set here and the end of the first load both still check, but find no list.
  loader.itemsChanged(20, 40)
  await vi.advanceTimersByTimeAsync(10_000)
  expect(loadMore).toHaveBeenCalledTimes(1)
})
