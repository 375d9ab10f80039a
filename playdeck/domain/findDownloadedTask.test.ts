/*
 * Checks which finished download is picked when a running one and one of another film stand ahead
 * of the two that qualify.
 */
import { expect, it } from 'vitest'
import { findDownloadedTask } from './findDownloadedTask.ts'

const task = (uniqId: number, downloadSessionId: string | undefined, status = 'downloaded') => ({
  uniqId,
  downloadSessionId,
  status,
})
const running = task(7, 'evening', 'downloading')
const other = task(8, 'evening')
/**
 * Stands before `second`, so the first case passes only if a matching session outweighs the order
 * of the list.
 */
const first = task(7, undefined)
const second = task(7, 'evening')

it.each([
  ['of the session', 'evening', 7, second],
  ['of any session, when the one asked for has none', 'morning', 7, first],
  ['of any session, when none is asked for', '', 7, first],
  ['never one that is not finished or of another film', 'evening', 9, undefined],
])('finds the download %s', (_, sessionId, uniqId, found) => {
  const tasks = [running, other, first, second]
  expect(findDownloadedTask(sessionId, uniqId, tasks, task => task.uniqId)).toBe(found)
})
