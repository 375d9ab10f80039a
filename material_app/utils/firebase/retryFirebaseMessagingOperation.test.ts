/*
 * Runs the retry on fake timers, so that the pauses between attempts can be measured to the
 * millisecond.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { retryFirebaseMessagingOperation } from './retryFirebaseMessagingOperation.ts'

beforeEach(() => vi.useFakeTimers())
afterEach(() => vi.useRealTimers())

const trouble = new Error('Installations: … (installations/request-failed).')

it.each([
  [1, 'token'],
  [2, 'token'],
  [3, undefined],
])('after %i failures of the service gives %s', async (failures, expected) => {
  const operation = vi.fn().mockResolvedValue('token')
  // The queued rejections are used up before the default 'token' is. With 3 of them, all three
  // attempts fail and the result is undefined.
  for (let count = 0; count < failures; count++) operation.mockRejectedValueOnce(trouble)
  const result = retryFirebaseMessagingOperation(operation)
  // The first pause is 1 × 500 ms, so at 499 there is still one call; the second is 2 × 500.
  await vi.advanceTimersByTimeAsync(499)
  expect(operation).toHaveBeenCalledTimes(1)
  await vi.advanceTimersByTimeAsync(1)
  expect(operation).toHaveBeenCalledTimes(2)
  await vi.advanceTimersByTimeAsync(1000)
  expect(await result).toBe(expected)
  expect(operation).toHaveBeenCalledTimes(Math.min(failures + 1, 3))
})

it('passes any other failure on at once', async () => {
  const operation = vi.fn().mockRejectedValue(new Error('messaging/permission-blocked'))
  await expect(retryFirebaseMessagingOperation(operation)).rejects.toThrow('permission-blocked')
  expect(operation).toHaveBeenCalledTimes(1)
})
