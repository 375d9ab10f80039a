/*
 * Checks how `SharedRecords` shows changes to a record before, while and after the backend answers
 * them, including refusals, lost answers and sign-out. A fake backend keeps one answering function
 * for each call sent, and the tests use them by index, in the order of sending. What a page would
 * see is read through `shown`, which asks for the latest state of one film object. The tests let a
 * timer pass before they count calls or answer them, so that queued work has run.
 */
import { expect, it, vi } from 'vitest'
import { moment } from './moment.ts'
import { SharedRecords } from './SharedRecords.ts'

interface Marks {
  readonly is_bookmarked: boolean
  readonly is_subscribed: boolean
}

/**
 * Shared by the tests and compared by identity: where nothing differs from it, `latest` must give
 * back this very object, not a copy.
 */
const film = { id: 12, title: 'Night trains', is_bookmarked: false, is_subscribed: false }
/**
 * A timer fires after the pending microtasks, so chains of promises that are ready to go on have
 * run by then.
 */
const settled = () => new Promise(resolve => setTimeout(resolve))

/** A backend that answers when the test says so. */
function backend(state: Partial<Marks> | undefined = undefined) {
  // An entry appears when `send` is called. Tests reach it with `?.`, so answering a call that was
  // not sent does nothing.
  const answers: ((outcome: boolean | 'lost') => Promise<unknown>)[] = []
  const send = vi.fn(
    () =>
      new Promise<boolean>((resolve, reject) => {
        answers.push(outcome => {
          // A rejection stands for not knowing whether the change arrived, while false is a clear
          // no.
          if (outcome === 'lost') reject(new Error('the answer was lost'))
          else resolve(outcome)
          // Whoever answers can await this, and then sees what the answer has led to, such as the
          // next call being sent.
          return settled()
        })
      }),
  )
  return { send, answers, readAgain: vi.fn(async () => state) }
}

function marksOf(film: object) {
  const marks = new SharedRecords<Marks>()
  const shown = () => marks.latest('movie:12', film) as Marks | undefined
  return { marks, shown }
}

it('shows quick taps at once, sends them one by one, and drops those behind a refused one', async () => {
  const { marks, shown } = marksOf(film)
  const { send, answers, readAgain } = backend()
  const taps = [true, false, true].map(is_bookmarked =>
    marks.change('movie:12', { to: { is_bookmarked }, send, readAgain }),
  )
  // The last of the three taps shows before any call has been answered.
  expect(shown()?.is_bookmarked).toBe(true)
  await settled()
  expect(send).toHaveBeenCalledTimes(1)
  await answers[0]?.(true)
  // The refusal falls back to the first tap, which was confirmed as true. The third wanted true as
  // well, so it is the count of 2 calls that shows it was dropped.
  await answers[1]?.(false)
  // All three promises must settle, also that of the tap that was dropped.
  await Promise.all(taps)
  expect(send).toHaveBeenCalledTimes(2)
  expect(shown()?.is_bookmarked).toBe(true)
  expect(marks.isChanging('movie:12')).toBe(false)
})

it('sends nothing that is so already, unless the call does more than what shows', async () => {
  const { marks } = marksOf(film)
  const { send, answers, readAgain } = backend()
  // Tells the store that the mark is false already, so the change to false below resolves to true
  // without a call.
  marks.note('movie:12', film, moment())
  const change = { to: { is_bookmarked: false }, send, readAgain }
  expect(await marks.change('movie:12', change)).toBe(true)
  expect(send).not.toHaveBeenCalled()
  // Not awaited, because the test leaves this call without an answer.
  void marks.change('movie:12', { ...change, doesMore: true })
  await settled()
  expect(answers).toHaveLength(1)
})

it('shows a change that waits only once it is confirmed', async () => {
  const { marks, shown } = marksOf(film)
  const { send, answers, readAgain } = backend()
  marks.change('movie:12', { to: { is_subscribed: true }, waits: true, send, readAgain })
  await settled()
  // The old value stays on show while `isChanging` already says that something is on its way.
  expect([shown()?.is_subscribed, marks.isChanging('movie:12')]).toEqual([false, true])
  await answers[0]?.(true)
  expect([shown()?.is_subscribed, marks.isChanging('movie:12')]).toEqual([true, false])
})

it('shows a deleted record nowhere, and again when the deletion is refused', async () => {
  const { marks, shown } = marksOf(film)
  const { send, answers, readAgain } = backend()
  marks.change('movie:12', { to: 'deleted', send, readAgain })
  expect(shown()).toBeUndefined()
  await settled()
  await answers[0]?.(false)
  // The refusal brings back the same object, as no change is left to lay over it.
  expect(shown()).toBe(film)
})

it.each([
  ['had arrived', true, 2],
  ['had not arrived, so that the next tap has nothing left to do', false, 1],
])('reads the record after a lost answer. The change %s', async (_, is_bookmarked, sent) => {
  const { marks, shown } = marksOf(film)
  const { send, answers, readAgain } = backend({ is_bookmarked })
  marks.change('movie:12', { to: { is_bookmarked: true }, send, readAgain })
  marks.change('movie:12', { to: { is_bookmarked: false }, send, readAgain })
  await settled()
  await answers[0]?.('lost')
  await answers[1]?.(true)
  // If the first tap had arrived, the record is true and the second must still be sent to make it
  // false. If not, it is false already, one call was enough, and there is no second answer to
  // give.
  expect(send).toHaveBeenCalledTimes(sent)
  expect(readAgain).toHaveBeenCalledTimes(1)
  expect(shown()?.is_bookmarked).toBe(false)
})

it('sends nothing more about a record whose state nobody knows, before it could be read', async () => {
  const { marks, shown } = marksOf(film)
  const { send, answers, readAgain } = backend()
  const tap = (is_bookmarked: boolean) => marks.change('movie:12', { to: { is_bookmarked }, send, readAgain })
  tap(true)
  tap(false)
  await settled()
  await answers[0]?.('lost')
  // The record could not be read, since `readAgain` gave undefined. Neither the lost tap nor the
  // one behind it stays on show.
  expect(shown()).toBe(film)
  readAgain.mockResolvedValueOnce({ is_bookmarked: true })
  // The record is read before anything is sent. It turns out to be true already, so the tap ends
  // without a second call and can be awaited without an answer.
  await tap(true)
  expect(send).toHaveBeenCalledTimes(1)
  expect(shown()?.is_bookmarked).toBe(true)
})

it('learns from answers, but not from one that was asked for before the last change', async () => {
  const { marks, shown } = marksOf(film)
  const early = moment()
  const { send, answers, readAgain } = backend()
  marks.change('movie:12', { to: { is_bookmarked: true }, send, readAgain })
  const meanwhile = moment()
  await settled()
  // This answer was asked for after the tap but before the backend confirmed it, so it may still
  // hold the old value and must not win.
  marks.note('movie:12', { is_bookmarked: false }, meanwhile)
  await answers[0]?.(true)
  for (const askedAt of [early, meanwhile]) marks.note('movie:12', { is_bookmarked: false }, askedAt)
  expect(shown()?.is_bookmarked).toBe(true)

  marks.note('movie:12', { is_bookmarked: false, is_subscribed: undefined }, moment())
  // The newer false undoes the bookmark, and the undefined field counts as not mentioned. Nothing
  // differs from the film any more, so the film itself comes back.
  expect(shown()).toBe(film)
  marks.note('movie:12', { is_subscribed: true }, moment())
  const now = shown()
  expect(now).toMatchObject({ title: 'Night trains', is_bookmarked: false, is_subscribed: true })
  marks.note('series:3', { is_subscribed: true }, moment())
  // News about another record must not produce a new object for this one.
  expect(shown()).toBe(now)

  // Of several on their way, the one that was asked for last counts, in whatever order they come.
  const [first, second, last] = [moment(), moment(), moment()]
  marks.note('movie:12', { is_subscribed: false }, first)
  marks.note('movie:12', { is_subscribed: true }, last)
  // Comes last but was asked for before `last`, so its false is ignored and true stays.
  marks.note('movie:12', { is_subscribed: false }, second)
  expect(shown()?.is_subscribed).toBe(true)
})

it('forgets at sign-out, also what has not been sent yet', async () => {
  const { marks, shown } = marksOf(film)
  const { send, answers, readAgain } = backend()
  for (const is_bookmarked of [true, false]) marks.change('movie:12', { to: { is_bookmarked }, send, readAgain })
  await settled()
  // One call is on its way and one waits behind it. The first still gets its answer, which must
  // leave no mark, and the second must not be sent.
  marks.clear()
  await answers[0]?.(true)
  expect(send).toHaveBeenCalledTimes(1)
  expect(shown()).toBe(film)
})
