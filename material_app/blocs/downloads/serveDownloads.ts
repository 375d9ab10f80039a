/*
 * Runs in the service worker and connects its events to the kept files and the download queue.
 * Requests below the root of the kept files are answered from the device. Messages from a page
 * start the remaining downloads, show a notice or take over the open pages. Work begun by a
 * message goes through `waitUntil`, which asks the browser to keep the worker alive until it
 * settles.
 */
import type { DownloaderTaskInfo } from 'shared/models/DownloaderTaskInfo.ts'
import { keptFiles } from 'shared/platform/keptFiles.ts'
import { inWorkerStore } from 'shared/platform/workerStores.ts'
import { Downloader } from './Downloader.ts'
import { DownloadQueue } from './DownloadQueue.ts'

/** The part of the service worker that answers for kept films, and fetches the rest of them when the last tab is gone. */

interface WorkerScope {
  readonly clients: {
    matchAll(options: { type: 'window' }): Promise<readonly { readonly visibilityState: string }[]>
    claim(): Promise<void>
  }
  readonly registration: ServiceWorkerRegistration
  addEventListener(
    type: 'fetch',
    listener: (event: { readonly request: Request; respondWith(answer: Promise<Response>): void }) => void,
  ): void
  addEventListener(
    type: 'message',
    listener: (event: { readonly data: unknown; waitUntil(work: Promise<unknown>): void }) => void,
  ): void
}
/**
 * Changes only the type: `self` is taken as the few members that are used here.
 */
const worker = self as unknown as WorkerScope

/** What a page asks of the service worker. `notice` says that a film is ready, in the language of the user. */
export type DownloadRequest =
  | { readonly download: 'rest'; readonly notice: string }
  | { readonly download: 'ready'; readonly name: string; readonly notice: string }
  | { readonly download: 'answer' }

async function tellReady(name: string, notice: string): Promise<void> {
  if (Notification.permission !== 'granted') return
  const pages = await worker.clients.matchAll({ type: 'window' })
  // One visible page is enough to leave the notification out.
  if (pages.some(({ visibilityState }) => visibilityState === 'visible')) return
  await worker.registration.showNotification(name, {
    body: notice,
    icon: '/icon-192.png',
    data: { url: '/downloadManagement' },
  })
}

/** For the next page, which tells the statistics. */
function keepEnd(end: 'Completed' | 'Failed', { downloadSessionId = '' }: DownloaderTaskInfo): void {
  // A failed write is ignored, so it can't disturb the download that has just ended.
  inWorkerStore('endedDownloads', ended => ended.put(end, downloadSessionId)).catch(() => undefined)
}

async function fetchRest(notice: string): Promise<void> {
  // These callbacks name `downloader` before it is declared. That works only as long as the queue
  // doesn't call them from within its constructor.
  const queue = new DownloadQueue({ onChange: () => downloader.look(), onPageOpened: () => downloader.stop() })
  const downloader = new Downloader({
    queue,
    onDone: task => {
      keepEnd('Completed', task)
      void tellReady(task.name ?? '', notice)
    },
    onFail: task => keepEnd('Failed', task),
  })
  await downloader.work()
  // Comes after `work` has settled, as the downloader uses the queue until then.
  queue.leave()
}

const answer = async (path: string): Promise<Response> =>
  (await keptFiles.read(path)) ?? new Response(null, { status: 404 })

worker.addEventListener('fetch', event => {
  const { origin, pathname } = new URL(event.request.url)
  const isKept = origin === location.origin && pathname.startsWith(keptFiles.root)
  // Page loads are left out even below that root. Where `respondWith` isn't called, the browser
  // handles the request as usual.
  if (isKept && event.request.mode !== 'navigate') event.respondWith(answer(pathname))
})

worker.addEventListener('message', event => {
  const request = event.data as DownloadRequest | undefined
  // Messages without data, or with another `download` value, match none of these lines and are
  // ignored.
  if (request?.download === 'rest') event.waitUntil(fetchRest(request.notice))
  if (request?.download === 'ready') event.waitUntil(tellReady(request.name, request.notice))
  // Makes this worker the controller of pages that were opened before it was active, so that their
  // requests reach the `fetch` listener too.
  if (request?.download === 'answer') event.waitUntil(worker.clients.claim())
})
