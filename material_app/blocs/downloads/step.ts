/*
 * Decides what happens to the download queue on each event, without fetching, storing or telling
 * anything itself. `step` takes the queue, the event and the moment, and returns the next queue
 * with the effects that its caller can act on. New films join at the end and the first waiting one
 * is started, so they run in the order in which they were added. The queue passed in is not
 * changed.
 */
import { DownloaderTaskInfo, isSameDownload } from 'shared/models/DownloaderTaskInfo.ts'

export type Queue = readonly DownloaderTaskInfo[]

export type QueueEvent =
  /** The user wants this film, or wants it to go on. */
  | { readonly type: 'add' | 'pause' | 'remove'; readonly task: DownloaderTaskInfo }
  /** What became of the film that was fetched. */
  | { readonly type: 'progress' | 'done' | 'fail'; readonly task: DownloaderTaskInfo }
  /** Its addresses had run out. */
  | { readonly type: 'renew'; readonly task: DownloaderTaskInfo }
  | { readonly type: 'clear' }
  /** The app has started. */
  | { readonly type: 'resume' }

export interface Effect {
  readonly name:
    | 'added'
    | 'queued'
    | 'stillQueued'
    | 'retried'
    | 'alreadyWaiting'
    | 'alreadyThere'
    | 'noSpace'
    | 'paused'
    | 'completed'
    | 'failed'
  /**
   * For a film already held this is the entry as it was before the step: "completed" still carries
   * the status from before. "added" and "queued" carry the new entry, a refused "add" the task
   * that was asked for.
   */
  readonly task: DownloaderTaskInfo
}

interface Moment {
  /**
   * Becomes the `dateTime` of a film that is new in the queue.
   */
  readonly now: number
  /** In bytes. Unknown, it refuses nothing. */
  readonly freeSpace?: number
}

interface Step {
  readonly queue: Queue
  readonly effects: readonly Effect[]
}

/** One film at a time is fetched; the others wait. */
export function step(queue: Queue, event: QueueEvent, moment: Moment): Step {
  if (event.type === 'clear') return { queue: [], effects: [] }
  if (event.type === 'resume') return startNext(queue, moment)
  const { task } = event
  if (event.type === 'add') return add(queue, task, moment)
  const held = queue.find(each => isSameDownload(each, task))
  // A late event about a film that has been removed changes nothing.
  if (!held) return { queue, effects: [] }
  const change = (changes: Parameters<typeof DownloaderTaskInfo.copyWith>[1]) => replace(queue, held, changes)
  // Hides the function of the same name within `step`; here it is a boolean about the held film
  // alone.
  const isRunning = held.status === 'downloading'
  switch (event.type) {
    case 'progress':
      // The film may be done by now.
      return { queue: held.status === 'downloaded' ? queue : change(countersOf(task)), effects: [] }
    case 'renew':
      // The status isn't touched, so new addresses neither start nor stop a film.
      return { queue: change({ ...addressesOf(task), ...countersOf(task) }), effects: [] }
    case 'remove':
      // If a waiting film is removed while another runs, `startNext` finds the running one and
      // leaves the rest as it is.
      return startNext(
        queue.filter(each => each !== held),
        moment,
      )
    case 'pause':
      // It may have been finished in that very moment.
      if (held.status === 'downloaded') return { queue, effects: [] }
      // A film that was waiting or had failed can be paused too; a new one starts only if none is
      // running after that.
      return startNext(change({ status: 'paused' }), moment, { name: 'paused', task: held })
    case 'done': {
      const { received, photos } = task
      // The volume was an estimate until now. If 100 was expected and 95 arrived, all three become
      // 95.
      const volumes = { received, downloadedVolume: received, totalVolume: received }
      const done = change({ ...volumes, photos, status: 'downloaded', progress: 100 })
      return startNext(done, moment, { name: 'completed', task: held })
    }
    case 'fail':
      // The next film is not started: what stopped this one would stop it too.
      return isRunning
        ? { queue: change({ ...countersOf(task), status: 'failed' }), effects: [{ name: 'failed', task: held }] }
        : { queue, effects: [] }
  }
}

function add(queue: Queue, task: DownloaderTaskInfo, moment: Moment): Step {
  const held = queue.find(each => isSameDownload(each, task))
  // The same queue object goes back, unchanged.
  const refuse = (name: Effect['name']) => ({ queue, effects: [{ name, task }] })
  // The task passed in may carry counters; a new entry has to begin at zero.
  const asNew = (status: 'downloading' | 'inQueue') =>
    DownloaderTaskInfo.copyWith(task, {
      status,
      dateTime: moment.now,
      progress: 0,
      received: 0,
      downloadedVolume: 0,
      downloadIndex: 0,
    })
  if (queue.some(isRunning)) {
    if (held) return refuse(held.status === 'inQueue' ? 'stillQueued' : 'alreadyWaiting')
    const queued = asNew('inQueue')
    // Space isn't checked yet: `startNext` does that when the film's turn comes, as the room may
    // have changed by then.
    return { queue: [...queue, queued], effects: [{ name: 'queued', task: queued }] }
  }
  if (held?.status === 'downloaded') return refuse('alreadyThere')
  // The held entry goes first because it knows what has arrived: with 90 of 100 received, 10 free
  // bytes will do.
  if (!hasSpace(held ?? task, moment)) return refuse('noSpace')
  if (!held) {
    const added = asNew('downloading')
    return { queue: [...queue, added], effects: [{ name: 'added', task: added }] }
  }
  // Keeps its place and its counters, so the download goes on where it stopped, but with the
  // addresses of the new task. A film that was only waiting starts without an effect.
  return {
    queue: replace(queue, held, { ...addressesOf(task), status: 'downloading' }),
    effects: held.status === 'inQueue' ? [] : [{ name: 'retried', task: held }],
  }
}

/**
 * Called after changes that may have freed the turn. The effects passed in stay in front of its
 * own.
 */
function startNext(queue: Queue, moment: Moment, ...effects: readonly Effect[]): Step {
  const next = queue.some(isRunning) ? undefined : queue.find(({ status }) => status === 'inQueue')
  if (!next) return { queue, effects }
  // Only the first waiting film is tried. If it doesn't fit, it stays in the queue and no smaller
  // one behind it is started.
  if (!hasSpace(next, moment)) return { queue, effects: [...effects, { name: 'noSpace', task: next }] }
  return { queue: replace(queue, next, { status: 'downloading' }), effects }
}

export const isRunning = ({ status }: DownloaderTaskInfo): boolean => status === 'downloading'

/** What has arrived already needs no room any more. */
const hasSpace = ({ totalVolume, received }: DownloaderTaskInfo, { freeSpace = Number.POSITIVE_INFINITY }: Moment) =>
  totalVolume - received <= freeSpace

/**
 * Compares by identity, so `held` has to be an object out of this very queue; a copy would match
 * nothing and the change would be lost.
 */
const replace = (queue: Queue, held: DownloaderTaskInfo, changes: Parameters<typeof DownloaderTaskInfo.copyWith>[1]) =>
  queue.map(each => (each === held ? DownloaderTaskInfo.copyWith(held, changes) : each))

/**
 * The status is left out on purpose of use: a late "progress" updates the numbers of a paused film
 * without setting it running again.
 */
const countersOf = ({ received, downloadedVolume, downloadIndex, totalVolume, progress }: DownloaderTaskInfo) => ({
  received,
  downloadedVolume,
  downloadIndex,
  totalVolume,
  progress,
})

/**
 * Leaves out the selected quality and the counters, which stay those of the held entry.
 */
const addressesOf = ({ transcodeUrl, qualities, subtitles }: DownloaderTaskInfo) => ({
  transcodeUrl,
  qualities,
  subtitles,
})
