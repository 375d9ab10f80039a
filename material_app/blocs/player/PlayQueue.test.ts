/*
 * Tests PlayQueue against a mocked getPlayQueue that answers with titles 1 to 4, of which 3 has no
 * address. The queue drops that one, so 1, 2 and 4 remain in the expectations below.
 */
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import type { MediaType } from 'shared/models/MediaType.ts'
import { PlayQueueItem } from 'shared/models/PlayQueueItem.ts'
import { Episode } from 'shared/models/Series.ts'
import { CallFailure } from 'shared/resources/CallFailure.ts'
import type { DataManager } from 'shared/resources/DataManager.ts'
import { beforeEach, expect, it, vi } from 'vitest'
import { locator } from '../../start/locator.ts'
import { installTestBlocs } from '../../testing/installTestBlocs.ts'
import { PlayQueue } from './PlayQueue.ts'

/**
 * Undefined would bring back the default address, so title 3 is created without this helper.
 */
const entry = (id: number, url: string | undefined = 'video') => PlayQueueItem.create({ id, url })
const getPlayQueue = vi.fn()
vi.spyOn(Bloc, 'reportException').mockImplementation(() => undefined)
Bloc.mainDataManager = { getPlayQueue } as unknown as DataManager
beforeEach(() => {
  // Also removes one-time answers that a test has left unused.
  getPlayQueue.mockReset()
  const data = [entry(1), entry(2), PlayQueueItem.create({ id: 3 }), entry(4)]
  getPlayQueue.mockImplementation(() => Object.assign(Promise.resolve({ status: true, data }), { cancel: vi.fn() }))
})

// Title 2 leads to 4 because 3 can't play. After 4 a film wraps round to 1, while a series ends.
// The unknown title 9 starts a list of films from the top but gives a season nothing.
it.each<[MediaType, number, number | undefined]>([
  ['movie', 1, 2],
  ['movie', 2, 4],
  ['movie', 4, 1],
  ['movie', 9, 1],
  ['series', 1, 2],
  ['series', 4, undefined],
  ['season', 9, undefined],
])('lets in a %s after title %i follow title %s', async (type, id, next) => {
  expect((await new PlayQueue().next({ type, id }))?.id).toBe(next)
})

it('calls a series over only when the backend has said so', async () => {
  const queue = new PlayQueue()
  getPlayQueue.mockImplementationOnce(() => Promise.reject(new CallFailure('connection', 'no way out')))
  expect(await queue.endsWith({ type: 'series', id: 4 })).toBe(false)
  // The failed load left the queue empty, so this call asks again and finds 4 in last place. The
  // next one needs no request: 2 is known, and 4 follows it.
  expect(await queue.endsWith({ type: 'series', id: 4 })).toBe(true)
  expect(await queue.endsWith({ type: 'series', id: 2 })).toBe(false)
})

it('says why nobody knows the titles, until an answer comes', async () => {
  const queue = new PlayQueue()
  const failure = new CallFailure('connection', 'no way out')
  getPlayQueue.mockImplementationOnce(() => Promise.reject(failure))
  await queue.load({ type: 'movie', id: 1 })
  expect(queue.trouble).toEqual({ kind: 'failed', failure })
  // Asks anew because no items were kept, and the answer clears the trouble.
  await queue.load({ type: 'movie', id: 1 })
  expect(queue.trouble).toBeUndefined()
})

it('tells where the user stands in its titles, unless they have come further meanwhile, and which are saved', async () => {
  // Needed here because a load with `media` notes its answer in the marks of the locator. The
  // other tests pass no media and never get there.
  installTestBlocs()
  const { marks } = locator()
  const [media, next] = [Episode.create({ id: 1 }), Episode.create({ id: 2 })]
  const data = [1, 2].map(id =>
    PlayQueueItem.create({ type: 'episode', id, url: 'video', last_time: 30, is_bookmarked: true }),
  )
  getPlayQueue.mockImplementationOnce(async () => {
    // The delay lets place 70 be noted after the question was asked but before its answer comes.
    // Title 1 therefore keeps 70 against the older 30, while title 2, untouched meanwhile, takes
    // 30.
    await new Promise(resolve => setTimeout(resolve, 5))
    marks.notePlace(media, 70)
    return { status: true, data }
  })
  await new PlayQueue().load({ type: 'series', id: 1, media })
  expect([media, next].map(episode => marks.of(episode).last_time)).toEqual([70, 30])
  expect(marks.knows(next, 'is_bookmarked') && marks.of(next).is_bookmarked).toBe(true)
})

it('asks once for all titles of a queue, and again only for a fresh one', async () => {
  const queue = new PlayQueue()
  // Both calls name the same title while the request is under way, so they share it. Title 4 is
  // then found among the items and needs no request either.
  await Promise.all([queue.load({ type: 'movie', id: 1 }), queue.next({ type: 'movie', id: 1 })])
  await queue.next({ type: 'movie', id: 4 })
  expect(getPlayQueue).toHaveBeenCalledOnce()
  await queue.load({ type: 'movie', id: 4 }, { isFresh: true })
  expect(getPlayQueue).toHaveBeenLastCalledWith('movie', 4)
})
