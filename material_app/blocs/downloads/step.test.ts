/*
 * Plays single events against a small queue and compares the queue and the effects that come out.
 * Queues are written as text, which `task` and `tasks` turn into real tasks, so that each row of
 * the table reads as before and after. The last test uses whole objects, because counters and
 * addresses don't show in that text.
 */
import { DownloaderTaskInfo, type DownloaderTaskStatus } from 'shared/models/DownloaderTaskInfo.ts'
import { expect, it } from 'vitest'
import { type QueueEvent, step } from './step.ts'

/**
 * "a@480p paused" gives the name "a@480p", the quality 480p and the status paused. The number is
 * the character code of the letter, 97 for "a", so "a" and "a@480p" are one film in two qualities.
 */
const task = (text: string) => {
  const [name = '', status] = text.split(' ') as [string, DownloaderTaskStatus?]
  const [id, selectedQuality = '720p'] = name.split('@')
  return DownloaderTaskInfo.create({ mediaId: id?.charCodeAt(0), name, selectedQuality, status, totalVolume: 100 })
}
/**
 * An empty text splits into one empty string; the filter makes an empty queue of it.
 */
const tasks = (text: string) => text.split(', ').filter(Boolean).map(task)

/** A film by its letter, "@" and its quality if it isn't the usual one; then how far it is. */
it.each<[QueueEvent['type'], string, string, string, string, number?]>([
  ['add', 'a', '', 'a downloading', 'added'],
  ['add', 'b', 'a downloading', 'a downloading, b inQueue', 'queued'],
  ['add', 'a@480p', 'a downloading', 'a downloading, a@480p inQueue', 'queued'],
  ['add', 'a', 'a downloading', 'a downloading', 'alreadyWaiting'],
  ['add', 'b', 'a downloading, b inQueue', 'a downloading, b inQueue', 'stillQueued'],
  ['add', 'b', 'a downloading, b paused', 'a downloading, b paused', 'alreadyWaiting'],
  ['add', 'a', 'a downloaded', 'a downloaded', 'alreadyThere'],
  ['add', 'a', 'a failed, b inQueue', 'a downloading, b inQueue', 'retried'],
  ['add', 'a', 'a paused', 'a downloading', 'retried'],
  ['add', 'b', 'a failed, b inQueue', 'a failed, b downloading', ''],
  ['add', 'a', '', '', 'noSpace', 99],
  ['add', 'a', 'a failed', 'a failed', 'noSpace', 99],
  ['add', 'a', '', 'a downloading', 'added', 100],
  ['pause', 'a', 'a downloading, b inQueue', 'a paused, b downloading', 'paused'],
  ['pause', 'a', 'a downloaded', 'a downloaded', ''],
  ['pause', 'a', '', '', ''],
  ['remove', 'a', 'a downloading, b inQueue', 'b downloading', ''],
  ['remove', 'a', 'a downloaded, a@480p downloaded', 'a@480p downloaded', ''],
  ['done', 'a', 'a downloading, b inQueue, c inQueue', 'a downloaded, b downloading, c inQueue', 'completed'],
  ['done', 'a', 'a downloading, b inQueue', 'a downloaded, b inQueue', 'completed noSpace', 99],
  ['fail', 'a', 'a downloading, b inQueue', 'a failed, b inQueue', 'failed'],
  ['fail', 'a', 'a paused', 'a paused', ''],
  ['resume', '', 'a failed, b inQueue', 'a failed, b downloading', ''],
  ['resume', '', 'a downloading, b inQueue', 'a downloading, b inQueue', ''],
  ['clear', '', 'a downloading, b inQueue', '', ''],
])('%s %s with "%s" gives "%s": %s', (type, about, before, after, effects, freeSpace) => {
  // Each task has a volume of 100, so 99 bytes of free space refuse it and 100 just suffice. Rows
  // without a number leave the space unknown. "resume" and "clear" ignore the task that is built
  // from their empty text.
  const result = step(tasks(before), { type, task: task(about) } as QueueEvent, { now: 7, freeSpace })
  expect(result.queue.map(({ name, status }) => `${name} ${status}`).join(', ')).toBe(after)
  // The order counts: "completed noSpace" means that the film ended first and then the next one
  // didn't fit.
  expect(result.effects.map(({ name }) => name).join(' ')).toBe(effects)
})

it('goes on with what has arrived, and with the newest addresses', () => {
  const held = { ...task('a failed'), received: 90, downloadIndex: 9, transcodeUrl: 'old' }
  const { queue } = step(
    [held],
    { type: 'add', task: { ...task('a'), transcodeUrl: 'new' } },
    { now: 7, freeSpace: 10 },
  )
  // 90 of 100 have arrived, so the 10 free bytes are just enough. The counters come from the held
  // entry, the address from the new task.
  expect(queue).toMatchObject([{ received: 90, downloadIndex: 9, transcodeUrl: 'new', status: 'downloading' }])
  // More has arrived than was written down.
  const renewed = { ...task('a'), received: 95, transcodeUrl: 'newest' }
  // Here the counters of the event win, 95 over 90, while the status stays that of the queue.
  expect(step(queue, { type: 'renew', task: renewed }, { now: 7 }).queue).toMatchObject([
    { received: 95, transcodeUrl: 'newest', status: 'downloading' },
  ])
})
