/*
 * Runs load against a fake fetch and a fake clock, so that minutes of pauses and silence pass at
 * once. Most tests set how many requests fail or queue a special answer, start a load, move the
 * clock and then compare the outcome with the number of attempts. The clock runs on from test to
 * test, because load remembers for the whole module when it last heard of any file.
 */
import { afterAll, afterEach, beforeAll, beforeEach, expect, it, vi } from 'vitest'
import { load } from './load.ts'

const film = 'https://films.test/0.ts'
/** Each line that could be tried: for how many attempts it is dead. */
const lines = { film: 0, app: 0 }
const fetches = vi.fn(async (address: string, _?: RequestInit) => {
  const line = address === film ? 'film' : 'app'
  // The count goes on below zero, which still means a living line, so tests set it anew.
  if (lines[line]-- > 0) throw new TypeError('Failed to fetch')
  return new Response('a piece')
})

// For all of them: time never goes back.
beforeAll(() => void vi.useFakeTimers())
afterAll(() => void vi.useRealTimers())
beforeEach(() => {
  vi.clearAllMocks()
  vi.stubGlobal('fetch', fetches)
  vi.stubGlobal('navigator', { onLine: true })
})
afterEach(() => vi.unstubAllGlobals())

const attempts = () => fetches.mock.calls.filter(([address]) => address === film).length

/** Tells in the end whether the file has come. */
const ended = (request: Omit<Parameters<typeof load>[1], 'signal'> = {}) =>
  load(film, { signal: new AbortController().signal, ...request }).then(
    () => 'loaded',
    () => 'failed',
  )

// The number is that of the attempts. Nine failures are followed by pauses of 2, 4 and so on up to
// 18 s, together exactly the 90 s of restartTime, so the tenth attempt is the last. Without a
// network the count stays at zero and the pause at 2 s. A refused check and an urgent request have
// no such deadline and end with the third failure.
it.each([
  ['goes on after a gap in the network, however long', { film: 50, app: 50 }, {}, 51, 'loaded'],
  ['counts the attempts only once there is a network again', { film: 12, app: 10 }, {}, 13, 'loaded'],
  ['waits for a server that starts again', { film: 9, app: 0 }, {}, 10, 'loaded'],
  ['gives up a file that fails for a minute and a half', { film: 50, app: 0 }, {}, 10, 'failed'],
  [
    'waits with captions, too, for a server that starts again',
    { film: 9, app: 0 },
    { check: async () => {} },
    10,
    'loaded',
  ],
  ['gives up what three times is no captions', { film: 0, app: 0 }, { check: () => Promise.reject() }, 3, 'failed'],
  ['keeps nobody waiting who looks on', { film: 50, app: 50 }, { isUrgent: true }, 3, 'failed'],
])('%s', async (_, dead, request, count, end) => {
  Object.assign(lines, dead)
  const ending = ended(request)
  await vi.advanceTimersByTimeAsync(300_000)
  expect(await ending).toBe(end)
  expect(attempts()).toBe(count)
})

it('gives a file its full time again after a gap in the network', async () => {
  Object.assign(lines, { film: 1000, app: 0 })
  const ending = ended()
  await vi.advanceTimersByTimeAsync(60_000)
  lines.app = 1000
  await vi.advanceTimersByTimeAsync(60_000)
  // The first deadline, at 90 s, has passed by now. Just because the gap set the count back to
  // zero do five more failures, with 30 s of pauses, still end well.
  Object.assign(lines, { film: 5, app: 0 })
  await vi.advanceTimersByTimeAsync(60_000)
  expect(await ending).toBe('loaded')
})

it('does not hold up the queue for a server that accepts and never answers', async () => {
  const silent = (address: string, { signal }: RequestInit) =>
    new Promise((resolve, reject) => {
      // Other addresses do answer, so the network counts as present and the failures add up.
      if (address !== film) resolve(new Response())
      signal?.addEventListener('abort', () => reject(signal.reason))
    })
  vi.stubGlobal('fetch', silent)
  const tell = vi.fn()
  void ended().then(tell)
  // Each attempt is given up after about 61 s. With pauses of 2 and 4 s the third ends near 189 s,
  // past the deadline that the first failure set.
  await vi.advanceTimersByTimeAsync(200_000)
  expect(tell).toHaveBeenCalledWith('failed')
})

/** Answers with a file of which a part comes whenever it is called, and which ends when it is told so. */
function slowFile() {
  const { readable, writable } = new TransformStream<Uint8Array, Uint8Array>()
  const sender = writable.getWriter()
  fetches.mockImplementationOnce(async (_, { signal } = {}) => {
    // A Response made by hand knows nothing of the signal, so the abort has to be passed on to its
    // body.
    signal?.addEventListener('abort', () => void sender.abort(signal.reason))
    return new Response(readable)
  })
  return (isLast = false) => void (isLast ? sender.close() : sender.write(new Uint8Array(10)))
}

it('asks again for a file whose line has gone silent, but not while others arrive', async () => {
  lines.film = 0
  const sends = [slowFile(), slowFile()]
  const tell = vi.fn()
  for (const _ of sends) void ended().then(tell)
  for (let minute = 0; minute < 3; minute++) {
    await vi.advanceTimersByTimeAsync(20_000)
    // Just the second file gets parts, yet they keep the first one alive too, as the time of the
    // last part is shared.
    sends[1]?.()
  }
  expect(attempts()).toBe(2)
  // Silence since the last part exceeds 30 s, both are given up, and after a pause of 2 s both are
  // asked for again.
  await vi.advanceTimersByTimeAsync(40_000)
  expect(attempts()).toBe(4)
  expect(tell.mock.calls).toEqual([['loaded'], ['loaded']])
})

it('loses no patience with a file that waits until the browser has a connection free', async () => {
  lines.film = 0
  const send = slowFile()
  const tell = vi.fn()
  const first = ended().then(tell)
  fetches.mockImplementationOnce(async (_, { signal } = {}) => {
    await first
    // Throws if load lost patience during the 300 s of waiting, far more than the 60 s it grants a
    // silent line. A third attempt would then show in the count.
    signal?.throwIfAborted()
    return new Response('a piece')
  })
  void ended().then(tell)
  for (let time = 0; time < 300; time += 20) {
    send()
    await vi.advanceTimersByTimeAsync(20_000)
  }
  send(true)
  await vi.advanceTimersByTimeAsync(0)
  expect(tell.mock.calls).toEqual([['loaded'], ['loaded']])
  expect(attempts()).toBe(2)
})

it('takes its part of a file that is sent whole, from the first byte to the last one', async () => {
  lines.film = 0
  const { file } = await load(film, { signal: new AbortController().signal, range: [2, 4] })
  // The answer has status 200, so load cuts characters 2 to 4 out of "a piece" itself.
  expect(await file.text()).toBe('pie')
})

it('stops waiting for a network when the film is no longer wanted', async () => {
  vi.stubGlobal('navigator', { onLine: false })
  lines.film = 50
  const stopping = new AbortController()
  // The expectation is attached before the abort, so that the rejection finds a handler at once.
  const loading = expect(load(film, { signal: stopping.signal })).rejects.toThrow('not wanted')
  await vi.advanceTimersByTimeAsync(20_000)
  stopping.abort(new Error('not wanted'))
  await loading
})

const check = async (file: Blob) => {
  if ((await file.text()) !== 'a piece') throw new Error('a web page')
}

it.each([
  ['has been in trouble', new Response('Bad gateway', { status: 502 }), undefined, 'a piece', 2],
  ['has had too much to do', new Response('', { status: 429 }), undefined, 'a piece', 2],
  ['has answered with a page of its own', new Response('<html>', { status: 200 }), check, 'a piece', 2],
  ['does not have it', new Response('', { status: 404 }), check, undefined, 1],
])('gets a file from a server that %s', async (_, answer, check, text, count) => {
  lines.film = 0
  // Serves the first attempt alone; a second one gets "a piece" from the usual answer. A 404 is
  // final, so there the text stays undefined.
  fetches.mockResolvedValueOnce(answer)
  const loading = load(film, { signal: new AbortController().signal, check }).catch(() => undefined)
  await vi.advanceTimersByTimeAsync(10_000)
  expect(await (await loading)?.file.text()).toBe(text)
  expect(attempts()).toBe(count)
})
