import 'shared/platform/offerMissingFunctions.ts'
import { joinTabs } from 'shared/platform/tabs.ts'
import './blocs/downloads/serveDownloads.ts'
import './showPushes.ts'

/**
 * Keeps the files of this release on the device, so that the app starts without a connection. It answers for these
 * files alone: calls of the backend, videos and pictures pass it by.
 */

/** The few things of a service worker that the types of a page don't know. */
interface LifeEvent extends Event {
  waitUntil(work: Promise<unknown>): void
}
interface RequestEvent extends Event {
  readonly request: Request
  respondWith(answer: Promise<Response>): void
}
interface WorkerScope {
  /** The files of this release. Those without a revision carry it in their names. */
  readonly __WB_MANIFEST?: readonly { readonly url: string; readonly revision: string | null }[]
  readonly clients: {
    claim(): Promise<void>
    matchAll(options: { includeUncontrolled: boolean }): Promise<readonly unknown[]>
  }
  readonly registration: { readonly installing: unknown }
  skipWaiting(): Promise<void>
  addEventListener(type: 'install' | 'activate', listener: (event: LifeEvent) => void): void
  addEventListener(type: 'fetch', listener: (event: RequestEvent) => void): void
  addEventListener(type: 'message', listener: (event: MessageEvent) => void): void
}
const worker = self as unknown as WorkerScope

/** Where each file of this release is kept, by its path. Every page of the app has the same document: that of "/". */
const places = new Map(
  // Written out, not as `worker.…`: the build looks for these very words, and puts the list in their place.
  ((self as unknown as WorkerScope).__WB_MANIFEST ?? []).map(({ url, revision }) => {
    const path = url === 'index.html' ? '/' : `/${url}`
    return [path, revision ? `${path}?release=${revision}` : path]
  }),
)

// One cache for all releases: a new one only fetches what has changed.
const openFiles = () => caches.open('files')

async function keepFiles(): Promise<void> {
  const files = await openFiles()
  const tabs = joinTabs('release', () => undefined)
  let kept = 0
  try {
    // One after the other: the page that is open needs the line more.
    for (const [path, place] of places) {
      if (!(await files.match(place))) await files.put(place, await load(path, place))
      tabs.tell(String(++kept / places.size))
    }
  } catch (error) {
    if ((error as Error).name === 'QuotaExceededError') tabs.tell('full')
    throw error
  } finally {
    tabs.leave()
  }
}

async function load(path: string, place: string): Promise<Response> {
  const answer = await fetch(place)
  const isDocument = answer.headers.get('Content-Type')?.startsWith('text/html') ?? false
  // Once the server has a newer release, it may answer with the document for files that are gone.
  if (!answer.ok || answer.redirected || isDocument !== (path === '/')) throw new Error(`${place} is not to be had`)
  if (isDocument && !isOurs(await answer.clone().text())) throw new Error('This document belongs to another release')
  return answer
}

/**
 * While a release is being published, the server may still answer with the document of the one before, or with a page
 * that says "back soon". Kept as the app's own, it would never let the app start again.
 */
function isOurs(page: string): boolean {
  const scripts = [...page.matchAll(/<script\b[^>]*\ssrc=["']?([^"'\s>]+)/g)].map(([, address = '']) => address)
  const [, map = '{}'] = /<script\b[^>]*importmap[^>]*>(.*?)<\/script>/s.exec(page) ?? []
  const named = [...scripts, ...Object.values<string>(JSON.parse(map).imports ?? {})]
  return scripts.length > 0 && named.every(address => places.has(new URL(address, location.origin).pathname))
}

/** After a forced update other tabs still run the older release: they may ask for its files until they are closed. */
async function dropOldFiles(): Promise<void> {
  const tabs = await worker.clients.matchAll({ includeUncontrolled: true })
  // A still newer release is storing its files here. It clears up when it starts.
  if (tabs.length > 0 || worker.registration.installing) return
  const files = await openFiles()
  const current = new Set([...places.values()].map(place => new URL(place, location.origin).href))
  const old = (await files.keys()).filter(({ url }) => !current.has(url))
  await Promise.all(old.map(request => files.delete(request)))
}

async function fromDevice(place: string, request: Request): Promise<Response> {
  // A storage that fails must not stand between the app and its server.
  const kept = await openFiles()
    .then(files => files.match(place, { ignoreVary: true }))
    .catch(() => undefined)
  return kept ?? fetch(request)
}

/** Where the answer to a request may be kept. Undefined: it is none of our files. */
function placeOf({ url, method, mode }: Request): string | undefined {
  const { origin, pathname } = new URL(url)
  if (method !== 'GET' || origin !== location.origin) return undefined
  const isPage = mode === 'navigate' && !/^\/(api|media)\//.test(pathname)
  // Older tabs ask for files that this release does not list.
  return places.get(pathname) ?? (pathname.startsWith('/assets/') ? pathname : isPage ? places.get('/') : undefined)
}

worker.addEventListener('install', event => event.waitUntil(keepFiles()))
// The very first visit is taken over at once: it too may need a file that the server no longer has.
worker.addEventListener('activate', event => event.waitUntil(dropOldFiles().then(() => worker.clients.claim())))
worker.addEventListener('fetch', event => {
  const place = placeOf(event.request)
  if (place) event.respondWith(fromDevice(place, event.request))
  // What a page tells on its way out would be lost with it.
  else if (event.request.keepalive) event.respondWith(fetch(event.request))
})
// Without this word a new release waits until no tab uses the one before.
worker.addEventListener('message', ({ data }) => {
  if (data === 'start now') worker.skipWaiting()
})
