import { DownloaderTaskInfo, isSameDownload } from 'shared/models/DownloaderTaskInfo.ts'
import { keptFiles } from 'shared/platform/keptFiles.ts'
import { joinTabs } from 'shared/platform/tabs.ts'
import { DownloaderCache } from 'shared/resources/cacheProvider/DownloaderCache.ts'
import { captionsFolderOf, filmFolderOf } from './places.ts'
import { type Effect, type Queue, type QueueEvent, step } from './step.ts'

/** What every tab tells its user, whoever has fetched the film. */
export type DownloadNews = 'failed' | 'full'

type Message =
  | { readonly about: 'queue' }
  | { readonly about: 'pageOpened' }
  | { readonly about: 'news'; readonly news: DownloadNews }
  | { readonly about: 'progress'; readonly task: DownloaderTaskInfo }

interface Listener {
  onChange(): void
  onNews?(news: DownloadNews): void
  onPageOpened?(): void
}

/** The downloads as all tabs and the service worker share them. */
export class DownloadQueue {
  tasks: Queue = []
  private readonly listener: Listener
  private readonly tabs = joinTabs('downloads', message => void this.hear(JSON.parse(message)))
  private known = new Map<string, DownloaderTaskInfo>()
  /** All that is stored could be read. */
  private isWhole = false

  constructor(listener: Listener) {
    this.listener = listener
  }

  /** Where the device can't be read, the queue stays as it was known. */
  async read(): Promise<Queue> {
    try {
      this.show(this.parse(await DownloaderCache.readTasks()))
    } catch {
      this.isWhole = false
    }
    return this.tasks
  }

  /**
   * Others may change the queue at the same moment: each change is one step of the store. Rejects where the device can't
   * be read: then nothing has changed.
   */
  async change(event: QueueEvent): Promise<readonly Effect[]> {
    const moment = { now: Date.now(), freeSpace: await keptFiles.freeSpace() }
    let result = step([], event, moment)
    await DownloaderCache.changeTasks(stored => {
      result = step(this.parse(stored), event, moment)
      return JSON.stringify(result.queue.map(task => JSON.stringify(DownloaderTaskInfo.toJson(task))))
    })
    this.show(result.queue)
    this.tell({ about: 'queue' })
    return result.effects
  }

  /** Shows everywhere at once, but is not stored. */
  showProgress(task: DownloaderTaskInfo): void {
    this.move(task)
    this.tell({ about: 'progress', task })
  }

  /** To the user, in whichever tab they are. */
  announce(news: DownloadNews): void {
    this.listener.onNews?.(news)
    this.tell({ about: 'news', news })
  }

  tell(message: Message): void {
    this.tabs.tell(JSON.stringify(message))
  }

  /**
   * Deletes the files that no download needs, below a folder or everywhere. None while some download may be unknown, or
   * once another tab may bring new ones.
   */
  async dropFiles(leaving?: AbortSignal, folder = keptFiles.root): Promise<void> {
    const needed = (await this.read()).flatMap(task => [filmFolderOf(task), captionsFolderOf(task)])
    if (!this.isWhole) return
    await keptFiles.remove(folder, path => leaving?.aborted || needed.some(each => path.startsWith(each)))
  }

  leave(): void {
    this.tabs.leave()
  }

  private async hear(message: Message): Promise<void> {
    if (message.about === 'queue') await this.read()
    if (message.about === 'progress') this.move(message.task)
    if (message.about === 'news') this.listener.onNews?.(message.news)
    if (message.about === 'pageOpened') this.listener.onPageOpened?.()
  }

  private move(moved: DownloaderTaskInfo): void {
    this.show(this.tasks.map(task => (isSameDownload(task, moved) && task.status === 'downloading' ? moved : task)))
  }

  private show(tasks: Queue): void {
    this.tasks = tasks
    this.listener.onChange()
  }

  /** A download that has not changed stays the same object: its views don't render again. */
  private parse(stored: string | undefined): Queue {
    const texts = listIn(stored)
    const tasks = (texts ?? []).flatMap(text => {
      const task = this.known.get(text) ?? taskIn(text)
      return task ? ([[text, task]] as const) : []
    })
    this.isWhole = tasks.length === texts?.length
    this.known = new Map(tasks)
    return tasks.map(([, task]) => task)
  }
}

/** Undefined: it can't be read. */
function listIn(stored = '[]'): readonly string[] | undefined {
  try {
    const list: unknown = JSON.parse(stored)
    return Array.isArray(list) ? list : undefined
  } catch {
    return undefined
  }
}

function taskIn(text: string): DownloaderTaskInfo | undefined {
  try {
    return DownloaderTaskInfo.fromJson(JSON.parse(text))
  } catch {
    return undefined
  }
}
