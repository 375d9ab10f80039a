/*
 * Tests fetchSubtitleText with a replaced fetch and a fake clock. Each test lines up answers with
 * answering(), then fetched() starts the request, runs the timers to their end and returns the
 * result, the events told on the way and the fake time that went by. Pauses and timeouts therefore
 * cost no real waiting, and their sums can be checked to the millisecond.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { fetchSubtitleText } from './fetchSubtitleText.ts'
import { analyticsOf, type SubtitleRequestEvent } from './SubtitleRequestEvent.ts'

const url = 'https://example.org/en.srt'
type Answer = (signal: AbortSignal) => Response | Promise<Response>

/** Lets the requests be answered one after the other, the last answer again and again. */
function answering(...answers: Answer[]) {
  return vi.spyOn(globalThis, 'fetch').mockImplementation(async (_, init) => {
    // The last answer is never taken off the list, so one answer serves any number of attempts.
    const answer = answers.length > 1 ? answers.shift() : answers[0]
    return answer?.(init?.signal ?? new AbortController().signal) ?? Response.error()
  })
}

const file: Answer = () => new Response('Hello')
const status =
  (code: number): Answer =>
  () =>
    new Response(null, { status: code })
/**
 * Never answers by itself, but rejects with the reason of the signal, as fetch does. A timeout and
 * a cancellation therefore reach the code as different errors.
 */
const silence: Answer = signal =>
  new Promise((_, reject) => signal.addEventListener('abort', () => reject(signal.reason)))

beforeEach(() => void vi.useFakeTimers())
afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
})

async function fetched(signal?: AbortSignal) {
  const events: SubtitleRequestEvent[] = []
  const start = Date.now()
  // The catch is attached at once, since a rejection while the timers run would otherwise count as
  // unhandled. It turns the error into text, which the tests compare like a result.
  const result = fetchSubtitleText(url, { language: 'en', onRequestEvent: event => events.push(event), signal }).catch(
    String,
  )
  await vi.runAllTimersAsync()
  return { result: await result, events, passed: Date.now() - start }
}

it('asks without headers of its own and tells how long the answer took', async () => {
  const requests = answering(file)
  const { result, events } = await fetched()
  expect(result).toBe('Hello')
  expect(events.map(({ type, isSuccessful }) => [type, isSuccessful])).toEqual([
    ['responseTime', true],
    ['attempts', true],
  ])
  // A header of its own could make a browser ask another server for leave before the request
  // itself.
  expect([...new Request(url, requests.mock.calls[0]?.[1]).headers]).toEqual([])
})

it('tries again after a failure of any kind', async () => {
  answering(status(204), () => Promise.reject(new TypeError('Failed to fetch')), silence, file)
  const { result, events, passed } = await fetched()
  expect(result).toBe('Hello')
  // Three failures bring three pauses of 500 ms, and the silent third attempt adds its 20,000 ms:
  // 21,500 in all.
  expect(passed).toBe(3 * 500 + 20_000)
  const failures = events.filter(({ type }) => type === 'failure')
  expect(
    failures.map(({ attemptCount, isServerError, isTimeout, statusCode }) => {
      return [attemptCount, isServerError, isTimeout, statusCode]
    }),
  ).toEqual([
    [1, true, false, 204],
    [2, false, false, undefined],
    [3, false, true, undefined],
  ])
})

it('gives up after four attempts', async () => {
  answering(status(404))
  const { result, events } = await fetched()
  expect(result).toContain('Failed to load subtitle: 404')
  // Two events for each of the four attempts and one to close them: nine.
  expect(events.map(({ type }) => type)).toEqual([
    ...Array.from({ length: 4 }, () => ['responseTime', 'failure']).flat(),
    'attempts',
  ])
  expect(events.slice(-1).map(analyticsOf)).toEqual([
    {
      name: 'SubtitleRequestAttempts',
      parameters: {
        subtitle_url: url,
        attempt_count: '4',
        is_successful: 'false',
        is_timeout: 'false',
        is_server_error: 'true',
        status_code: '404',
        error: 'Error: Failed to load subtitle: 404',
      },
    },
  ])
})

it('stops when it is cancelled, and counts that as nothing', async () => {
  const requests = answering(silence)
  const cancelling = new AbortController()
  setTimeout(() => cancelling.abort(), 100)
  const { result, events, passed } = await fetched(cancelling.signal)
  expect(result).toContain('AbortError')
  // No event, one request and 100 ms: neither a pause nor another attempt follows a cancellation.
  expect([events.length, requests.mock.calls.length, passed]).toEqual([0, 1, 100])
})
