import { DownloaderTaskInfo } from 'shared/models/DownloaderTaskInfo.ts'
import { hasNetwork } from 'shared/platform/hasNetwork.ts'
import { pause } from 'shared/utils/pause.ts'
import { type FilmProgress, fetchFilm } from './fetchFilm.ts'
import { RefusedAddress, restartTime } from './load.ts'

interface Options {
  readonly signal: AbortSignal
  /** Hears of the film each time more of it has come. */
  onProgress(task: DownloaderTaskInfo): void
  /** Reads the film again, for new addresses. Where nobody can, the first trouble ends it. */
  renew?(task: DownloaderTaskInfo): Promise<DownloaderTaskInfo | undefined>
  onRenewed(task: DownloaderTaskInfo): Promise<void>
  /** Hears of what the film goes without. */
  onLoss(error: Error, task: DownloaderTaskInfo): void
}

/**
 * Fetches a film in spite of all that may pass: addresses that have run out, a gap in the network, a filter or a VPN that
 * switches. Fails with what doesn't pass.
 */
export async function fetchPatiently(given: DownloaderTaskInfo, options: Options): Promise<void> {
  const { signal, renew } = options
  let task = given
  let receivedAtRenewal = -1
  /** Until when a refused film is asked for again. */
  let lastChance: number | undefined
  /** The error of a caption that another address may bring. The film can do without it. */
  let missed: Error | undefined

  const onProgress = (progress: FilmProgress) => {
    if (progress.received > task.received) lastChance = undefined
    task = DownloaderTaskInfo.copyWith(task, progress)
    options.onProgress(task)
  }
  const mayHelpToRenew = (error: Error) => error instanceof RefusedAddress && task.received > receivedAtRenewal
  const onLoss = (error: Error) => {
    if (mayHelpToRenew(error)) {
      missed = error
      throw error
    }
    options.onLoss(error, task)
  }
  const isWorthAnotherTry = async (error: Error): Promise<boolean> => {
    if (!(error instanceof RefusedAddress) || !renew) return false
    const renewed = mayHelpToRenew(error) && (await renew(task))
    if (renewed) {
      receivedAtRenewal = task.received
      task = renewed
      await options.onRenewed(task)
      return true
    }
    if (!(await hasNetwork())) {
      // Nobody could be asked for a new address.
      lastChance = undefined
      await pause(2000, signal)
      return true
    }
    if (error === missed) {
      // There is no other address: the next round does without it.
      receivedAtRenewal = task.received
      return true
    }
    lastChance ??= performance.now() + restartTime
    if (performance.now() >= lastChance) return false
    await pause(5000, signal)
    return true
  }

  for (;;) {
    try {
      return await fetchFilm(task, { signal, onProgress, onLoss })
    } catch (error) {
      if (signal.aborted || !(await isWorthAnotherTry(error as Error))) throw error
    }
  }
}
