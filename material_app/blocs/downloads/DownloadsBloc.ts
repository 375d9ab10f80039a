import { findDownloadedTask } from 'playdeck/domain/findDownloadedTask.ts'
import type { VideoSource } from 'playdeck/domain/VideoSource.ts'
import { Bloc } from 'shared/blocs/bloc/Bloc.ts'
import { refusal } from 'shared/blocs/bloc/Outcome.ts'
import { DownloaderTaskInfo, identityHash } from 'shared/models/DownloaderTaskInfo.ts'
import { fileMediaFromDownloadTask } from 'shared/models/FileMedia.ts'
import { Media } from 'shared/models/Media.ts'
import type { PlaylistItemType } from 'shared/models/MediaType.ts'
import { mediaDownloadKey, mediaInfo } from 'shared/models/mediaInfo.ts'
import type { VideoPlayerArgument } from 'shared/models/VideoPlayerArgument.ts'
import { keptFiles } from 'shared/platform/keptFiles.ts'
import { takeFromWorker } from 'shared/platform/takeFromWorker.ts'
import { OfflineVideoProgressCache } from 'shared/resources/cacheProvider/OfflineVideoProgressCache.ts'
import { PostHogAnalyticsEventRepository } from '../../repositories/PostHogAnalyticsEventRepository.ts'
import { locator } from '../../start/locator.ts'
import { Downloader } from './Downloader.ts'
import { type DownloadNews, DownloadQueue } from './DownloadQueue.ts'
import { OfflineVideoProgressTracker } from './OfflineVideoProgressTracker.ts'
import { offlineSource } from './offlineSource.ts'
import { captionsFolderOf } from './places.ts'
import { readFilm } from './readFilm.ts'
import { type Effect, isRunning, type Queue, type QueueEvent } from './step.ts'
import { tellPlaces } from './tellPlaces.ts'

/** What the user is told. */
export type DownloadMessage = DownloadNews | Effect['name'] | 'filesGone'

const { logEvent, logDownloadSessionClicked, logDownloadSessionRetried } = PostHogAnalyticsEventRepository

type Moment = 'Started' | 'Paused' | 'Completed' | 'Failed'

const logSession = (name: Moment, { downloadSessionId = '' }: Pick<DownloaderTaskInfo, 'downloadSessionId'>) =>
  logEvent(`DownloadSession${name}`, { download_session_id: downloadSessionId })

/** The films on the device, and those on their way to it. */
export class DownloadsBloc extends Bloc {
  isLoaded = false
  /** The share that was watched of each finished film, by its media key. */
  watchProgress: ReadonlyMap<string, number> = new Map()
  onMessage: (message: DownloadMessage, task?: DownloaderTaskInfo) => void = () => undefined
  /** Hears of each film that is ready. */
  onReady: (task: DownloaderTaskInfo) => void = () => undefined
  private readonly queue = new DownloadQueue({
    onChange: () => this.follow(),
    onNews: news => this.onMessage(news),
  })
  private readonly downloader = new Downloader({
    queue: this.queue,
    onStart: task => logSession('Started', task),
    onDone: task => {
      logSession('Completed', task)
      this.onReady(task)
    },
    onFail: task => logSession('Failed', task),
    onTrouble: (error, task) => {
      // A lost connection is no fault to report.
      if (!(error instanceof TypeError))
        Bloc.reportException(new Error(`${task.name} ${task.selectedQuality}: ${error}`))
    },
    renew,
  })
  private readonly loaded = this.queue.read().then(() => {
    this.isLoaded = true
    this.notifyChanged()
  })

  get tasks(): Queue {
    return this.queue.tasks
  }

  /** The one on its way, or else one that is there. */
  taskOf(type: PlaylistItemType | undefined, mediaId: number): DownloaderTaskInfo | undefined {
    const own = this.tasks.filter(task => task.type === type && task.mediaId === mediaId)
    return own.find(isRunning) ?? own.find(({ status }) => status === 'downloaded')
  }

  /** Called once, when the app has started. */
  async start(): Promise<void> {
    await this.loaded
    addEventListener('online', () => this.follow())
    this.queue.tell({ about: 'pageOpened' })
    void tellEndsWithoutPage()
    // A film that runs starts the next one when it is done.
    const isBusy = this.tasks.some(isRunning)
    await this.downloader.clearUp()
    const isWaiting = this.tasks.some(({ status }) => status === 'inQueue')
    if (isWaiting && !isBusy) await this.change({ type: 'resume' })
  }

  /** The page goes, perhaps for ever. True: something is left to fetch. */
  leave(): boolean {
    this.downloader.stop()
    return this.tasks.some(isRunning)
  }

  comeBack(): void {
    this.queue.tell({ about: 'pageOpened' })
    void tellEndsWithoutPage()
    this.downloader.goOn()
  }

  /** Also for one that was stopped or has failed: it goes on. */
  async add(task: DownloaderTaskInfo): Promise<void> {
    if (!this.tasks.length) void keptFiles.askToStay()
    for (const { name, task: about } of (await this.change({ type: 'add', task })) ?? []) {
      if (name === 'added' || name === 'queued') {
        logDownloadSessionClicked({
          downloadSessionId: about.downloadSessionId ?? '',
          mediaId: String(about.mediaId ?? 0),
          mediaType: about.type,
          mediaName: about.name ?? '',
          quality: about.selectedQuality,
        })
        void notePlace(about)
      }
      if (name === 'retried') logDownloadSessionRetried(about.downloadSessionId ?? '')
      if (name !== 'noSpace') this.onMessage(name, about)
    }
  }

  async pause(task: DownloaderTaskInfo): Promise<void> {
    const effects = await this.change({ type: 'pause', task })
    if (effects?.some(({ name }) => name === 'paused')) logSession('Paused', task)
  }

  async remove(task: DownloaderTaskInfo): Promise<void> {
    if (!(await this.change({ type: 'remove', task }))) return
    const isLast = !this.tasks.some(each => each.type === task.type && each.mediaId === task.mediaId)
    if (isLast) await OfflineVideoProgressCache.delete(keyOf(task))
    const folder = captionsFolderOf(task).replace(/subtitles\/$/, '')
    await this.downloader.clearUp(folder, task)
  }

  /** Deletes all downloads. */
  async clear(): Promise<void> {
    const films = this.tasks.map(keyOf)
    if (!(await this.change({ type: 'clear' }))) return
    // The backend may not have heard yet of places in other films.
    await Promise.all(films.map(OfflineVideoProgressCache.delete))
    await this.downloader.clearUp()
  }

  async loadWatchProgress(): Promise<void> {
    const places = await OfflineVideoProgressCache.placesOf(locator().user.user?.id)
    const shares = this.tasks.flatMap(task => {
      const place = places.get(keyOf(task)) ?? 0
      return place && task.duration ? [[keyOf(task), Math.min(place / task.duration, 1)] as const] : []
    })
    this.watchProgress = new Map(shares)
    this.notifyChanged()
  }

  /** Tells the backend of places in films that were watched while it could not be reached. */
  async tellPlaces(): Promise<void> {
    await this.loaded
    await OfflineVideoProgressCache.forgetTold(new Set(this.tasks.map(keyOf)))
    await tellPlaces()
  }

  watchProgressOf = (task: DownloaderTaskInfo): number => this.watchProgress.get(keyOf(task)) ?? 0

  /** The finished download that is asked for, or any of the same media. */
  async findKept({ media, downloadTaskUniqId, downloadSessionId }: VideoPlayerArgument) {
    await this.loaded
    const { type, mediaId } = media ? mediaInfo(media) : {}
    const isAsked = (task: DownloaderTaskInfo) => task.type === type && task.mediaId === mediaId
    const own = this.tasks.filter(task => task.status === 'downloaded' && isAsked(task))
    if (downloadTaskUniqId === undefined) return own[0]
    return findDownloadedTask(downloadSessionId, downloadTaskUniqId, own, identityHash) ?? own[0]
  }

  /** What the player plays without a network. Nothing for a media that is not on the device. */
  async sourceOf(argument: VideoPlayerArgument): Promise<VideoSource | undefined> {
    const task = await this.findKept(argument)
    if (!task) return undefined
    try {
      const source = await offlineSource(task)
      if (source) return source
    } catch (error) {
      // A film that can't be read now may still be there: it is not removed.
      Bloc.reportException(error)
      return undefined
    }
    void this.remove(task)
    this.onMessage('filesGone', task)
    return undefined
  }

  /** What the user wants of the queue. Undefined: the device can't be read, nothing has changed, and the user knows. */
  private async change(event: QueueEvent): Promise<readonly Effect[] | undefined> {
    try {
      const effects = await this.queue.change(event)
      // Also of a film that has waited for its turn, but not each time the app starts.
      const refused = effects.find(({ name }) => name === 'noSpace')
      if (refused && event.type !== 'resume') this.onMessage('noSpace', refused.task)
      return effects
    } catch {
      Bloc.tellUser(refusal())
      return undefined
    }
  }

  private follow(): void {
    this.notifyChanged()
    this.downloader.look()
    // Without a network nothing need begin.
    if (this.tasks.some(isRunning) && navigator.onLine) void this.downloader.work()
  }
}

const keyOf = (task: DownloaderTaskInfo) => mediaDownloadKey(fileMediaFromDownloadTask(task))

/** Where its viewer stands as it is asked for. What they watch without a network is compared with that later. */
async function notePlace(task: DownloaderTaskInfo): Promise<void> {
  const film = Media.fromRouteKey(keyOf(task))
  if (film) await OfflineVideoProgressTracker.placeIn(locator().marks.of(film))
}

/** Of films that the service worker fetched: it can't tell the statistics itself. */
async function tellEndsWithoutPage(): Promise<void> {
  for (const [downloadSessionId, end] of await takeFromWorker('endedDownloads')) {
    logSession('Started', { downloadSessionId })
    logSession(end as Moment, { downloadSessionId })
  }
}

/** Reads the title again: the addresses of some are good for a while only. */
async function renew(task: DownloaderTaskInfo): Promise<DownloaderTaskInfo | undefined> {
  const renewed = await readFilm(fileMediaFromDownloadTask(task))
  const { sourceUrl, subtitles } = renewed ? mediaInfo(renewed) : {}
  return sourceUrl ? DownloaderTaskInfo.copyWith(task, { transcodeUrl: sourceUrl, subtitles }) : undefined
}

export const downloads = new DownloadsBloc()
