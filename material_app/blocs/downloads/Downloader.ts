import { type DownloaderTaskInfo, isSameDownload } from 'shared/models/DownloaderTaskInfo.ts'
import { keptFiles } from 'shared/platform/keptFiles.ts'
import { inOneTab } from 'shared/platform/tabs.ts'
import { pause } from 'shared/utils/pause.ts'
import { isWeakDevice } from './batches.ts'
import type { DownloadQueue } from './DownloadQueue.ts'
import { fetchPatiently } from './fetchPatiently.ts'
import { keepPicture } from './keepPicture.ts'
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

/**
 * Work on kept files, which nobody else may touch meanwhile: those of one film, or all of them while no film is fetched.
 * It is left to others from the moment in which `leaving` is aborted.
 */
async function alone(leaving: AbortSignal, work: () => Promise<void>, task?: DownloaderTaskInfo): Promise<void> {
  try {
    await inOneTab(task ? `download ${filmFolderOf(task)}` : 'downloads', work, leaving)
  } catch (error) {
    if (!leaving.aborted) throw error
  }
}

/** Fetches the films of the queue one after the other. Of all tabs and the service worker one does it at a time. */
export class Downloader {
  private readonly around: Surroundings
  private isWanted = false
  private isWorking = false
  /** Another tab may have the films from the moment in which it is aborted: then nothing more is changed here. */
  private leaving = new AbortController()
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
      while (this.isWanted && !this.leaving.signal.aborted) {
        this.isWanted = false
        const leaving = this.leaving.signal
        await alone(leaving, () => this.workOff(leaving))
      }
    } finally {
      this.isWorking = false
    }
  }

  /** Leaves the rest to others, who need not wait for what is under way here. */
  stop(): void {
    this.leaving.abort()
  }

  goOn(): void {
    if (this.leaving.signal.aborted) this.leaving = new AbortController()
    void this.work()
  }

  /** Deletes files that nobody needs. What is left of them when this tab stops goes with the next start. */
  async clearUp(folder?: string, task?: DownloaderTaskInfo): Promise<void> {
    const leaving = this.leaving.signal
    await alone(leaving, () => this.around.queue.dropFiles(leaving, folder), task)
  }

  /** The queue has changed: the film on its way may not be wanted any more. */
  look(): void {
    const { task, stopping } = this.current ?? {}
    if (!task || this.around.queue.tasks.some(each => isRunning(each) && isSameDownload(each, task))) return
    stopping?.abort()
  }

  private async workOff(leaving: AbortSignal): Promise<void> {
    while (!leaving.aborted) {
      const task = (await this.around.queue.read()).find(isRunning)
      if (!task) return
      const stopping = new AbortController()
      this.current = { task, stopping }
      try {
        const signal = AbortSignal.any([leaving, stopping.signal])
        await alone(leaving, () => this.bring(task, signal, leaving), task)
      } catch (error) {
        // The queue could not be written. What has arrived is found again.
        this.around.onTrouble?.(error, task)
        await pause(10_000, leaving).catch(() => undefined)
      } finally {
        this.current = undefined
      }
    }
  }

  private async bring(given: DownloaderTaskInfo, signal: AbortSignal, leaving: AbortSignal): Promise<void> {
    const { queue, onStart, onDone, onFail, onTrouble, renew } = this.around
    const tell = this.teller()
    let task = given
    onStart?.(task)
    try {
      await fetchPatiently(task, {
        signal,
        renew,
        onProgress: moved => {
          task = moved
          if (!signal.aborted) tell(task)
        },
        onRenewed: async renewed => {
          task = renewed
          // What can't be stored now is found out again after a reload.
          if (!leaving.aborted) await queue.change({ type: 'renew', task }).catch(error => onTrouble?.(error, task))
        },
        onLoss: (error, task) => onTrouble?.(error, task),
      })
    } catch (error) {
      if (leaving.aborted) return
      if (signal.aborted) return void (await queue.change({ type: 'progress', task }))
      const isFull = (error as Error).name === 'QuotaExceededError'
      if (!renew && !isFull) return this.stop()
      if (isFull) await keptFiles.giveBack(filmFolderOf(task), reserve)
      else onTrouble?.(error, task)
      if (leaving.aborted) return
      const effects = await queue.change({ type: 'fail', task })
      if (!effects.length) return
      onFail(task)
      return queue.announce(isFull ? 'full' : 'failed')
    }
    const photos = await keepPicture(task, leaving)
    if (leaving.aborted) return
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
