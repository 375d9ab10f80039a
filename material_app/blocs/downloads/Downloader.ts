import { DownloaderTaskInfo, isSameDownload } from 'shared/models/DownloaderTaskInfo.ts'
import { hasNetwork } from 'shared/platform/hasNetwork.ts'
import { keptFiles } from 'shared/platform/keptFiles.ts'
import { inOneTab } from 'shared/platform/tabs.ts'
import { pause } from 'shared/utils/pause.ts'
import { isWeakDevice } from './batches.ts'
import type { DownloadQueue } from './DownloadQueue.ts'
import { type FilmProgress, fetchFilm } from './fetchFilm.ts'
import { keepPicture } from './keepPicture.ts'
import { RefusedAddress } from './load.ts'
import { filmFolderOf } from './places.ts'
import { isRunning } from './step.ts'

interface Surroundings {
  readonly queue: DownloadQueue
  onStart?(task: DownloaderTaskInfo): void
  onDone(task: DownloaderTaskInfo): void
  onFail(task: DownloaderTaskInfo): void
  onTrouble?(error: unknown, task: DownloaderTaskInfo): void
  /** Reads the film again, for new addresses. The service worker can't, and leaves a film in trouble to a page. */
  renew?(task: DownloaderTaskInfo): Promise<DownloaderTaskInfo | undefined>
}

/** Enough for a new release of the app to install itself. */
const reserve = 25 * 1024 * 1024

/** Work on the files of one film, which nobody else may touch meanwhile. */
export const withFilm = <T>(task: DownloaderTaskInfo, work: () => Promise<T>): Promise<T> =>
  inOneTab(`download ${filmFolderOf(task)}`, work)

/** Work on all kept files. No film is fetched meanwhile. */
export const withFiles = <T>(work: () => Promise<T>): Promise<T> => inOneTab('downloads', work)

/** Fetches the films of the queue one after the other. Of all tabs and the service worker one does it at a time. */
export class Downloader {
  private readonly around: Surroundings
  private isWanted = false
  private isWorking = false
  private isStopped = false
  private current: { readonly task: DownloaderTaskInfo; readonly stopping: AbortController } | undefined

  constructor(around: Surroundings) {
    this.around = around
  }

  /** Waits for its turn. Resolves when there is nothing left to do. */
  async work(): Promise<void> {
    this.isWanted = true
    if (this.isWorking) return
    this.isWorking = true
    try {
      while (this.isWanted) {
        this.isWanted = false
        await withFiles(() => this.workOff())
      }
    } finally {
      this.isWorking = false
    }
  }

  /** Leaves the rest to others. */
  stop(): void {
    this.isStopped = true
    this.current?.stopping.abort()
  }

  goOn(): void {
    this.isStopped = false
    void this.work()
  }

  /** The queue has changed: the film on its way may not be wanted any more. */
  look(): void {
    const { task, stopping } = this.current ?? {}
    if (!task || this.around.queue.tasks.some(each => isRunning(each) && isSameDownload(each, task))) return
    stopping?.abort()
  }

  private async workOff(): Promise<void> {
    while (!this.isStopped) {
      const task = (await this.around.queue.read()).find(isRunning)
      if (!task) return
      const stopping = new AbortController()
      this.current = { task, stopping }
      try {
        await withFilm(task, () => this.bring(task, stopping.signal))
      } catch (error) {
        // The queue could not be written. What has arrived is found again.
        this.around.onTrouble?.(error, task)
        await pause(10_000)
      } finally {
        this.current = undefined
      }
    }
  }

  private async bring(given: DownloaderTaskInfo, signal: AbortSignal): Promise<void> {
    const { queue, onStart, onDone, onFail, onTrouble, renew } = this.around
    const tell = this.teller()
    let task = given
    let receivedAtRenewal = -1
    const onProgress = (progress: FilmProgress) => {
      task = DownloaderTaskInfo.copyWith(task, progress)
      if (!signal.aborted) tell(task)
    }
    const mayHelpToRenew = (error: unknown) => error instanceof RefusedAddress && task.received > receivedAtRenewal
    /** The error of a caption that another address may bring. The film can do without it. */
    let missed: unknown
    const onLoss = (error: Error) => {
      if (mayHelpToRenew(error)) {
        missed = error
        throw error
      }
      onTrouble?.(error, task)
    }
    onStart?.(task)
    for (;;) {
      try {
        await fetchFilm(task, { signal, onProgress, onLoss })
        break
      } catch (error) {
        if (signal.aborted) return void (await queue.change({ type: 'progress', task }))
        const isFull = (error as Error).name === 'QuotaExceededError'
        if (!renew && !isFull) return this.stop()
        const renewed = mayHelpToRenew(error) && (await renew?.(task))
        if (renewed) {
          receivedAtRenewal = task.received
          task = renewed
          await queue.change({ type: 'renew', task })
          continue
        }
        if (error instanceof RefusedAddress && !(await hasNetwork())) {
          // Nobody could be asked for a new address.
          await pause(2000, signal).catch(() => undefined)
          continue
        }
        if (error === missed) {
          // There is no other address: the next round does without it.
          receivedAtRenewal = task.received
          continue
        }
        if (isFull) await keptFiles.giveBack(filmFolderOf(task), reserve)
        else onTrouble?.(error, task)
        const effects = await queue.change({ type: 'fail', task })
        if (!effects.length) return
        onFail(task)
        return queue.announce(isFull ? 'full' : 'failed')
      }
    }
    const photos = await keepPicture(task)
    const effects = await queue.change({ type: 'done', task: { ...task, photos } })
    // It was deleted meanwhile.
    if (!effects.length) return
    onDone(task)
    if (effects.some(({ name }) => name === 'noSpace')) queue.announce('full')
  }

  /** Others see each film move about twice a second; it is written down less often. */
  private teller(): (task: DownloaderTaskInfo) => void {
    const { queue } = this.around
    const pace = isWeakDevice() ? 2 : 1
    let shownAt = Number.NEGATIVE_INFINITY
    let writtenAt = performance.now()
    return task => {
      const now = performance.now()
      if (now - shownAt < 550 * pace) return
      shownAt = now
      queue.showProgress(task)
      if (now - writtenAt < 5000 * pace) return
      writtenAt = now
      void queue.change({ type: 'progress', task })
    }
  }
}
