import { pause } from '../utils/pause.ts'
import { blocksSiteData } from './blocksSiteData.ts'

/** Downloaded files, which stay until the user deletes them. The service worker answers for them at these addresses. */
const root = '/downloads/'

const open = () => caches.open('downloads')
const pathOf = ({ url }: Request) => new URL(url).pathname

/** A file that was opened and not read keeps its space, even when it is deleted. */
async function sizeOf(file: Response | undefined): Promise<number> {
  await file?.body?.cancel()
  return Number(file?.headers.get('Content-Length') ?? 0)
}

async function pathsIn(folder: string): Promise<readonly string[]> {
  const files = await (await open()).keys()
  return files.map(pathOf).filter(path => path.startsWith(folder))
}

export const keptFiles = {
  root,

  /** Only a secure address has a place for them, and only where the user lets the app keep something. */
  isAvailable: 'caches' in globalThis && 'serviceWorker' in (globalThis.navigator ?? {}) && !blocksSiteData(),

  async keep(path: string, file: Blob | string): Promise<void> {
    const blob = typeof file === 'string' ? new Blob([file]) : file
    const headers = { 'Content-Type': blob.type || 'application/octet-stream', 'Content-Length': String(blob.size) }
    await (await open()).put(path, new Response(blob, { headers }))
  },

  /** Whoever opens a file reads it: see `sizeOf`. */
  read: async (path: string): Promise<Response | undefined> => (await open()).match(path),

  has: async (path: string): Promise<boolean> => (await sizeOf(await keptFiles.read(path))) > 0,

  /** The files of a folder with their sizes, the oldest first. */
  async sizes(folder: string): Promise<ReadonlyMap<string, number>> {
    const files = await open()
    const paths = await pathsIn(folder)
    return new Map(await Promise.all(paths.map(async path => [path, await sizeOf(await files.match(path))] as const)))
  },

  /** One by one: a deleted cache keeps its space for as long as a page holds it. */
  async remove(folder: string, isWanted: (path: string) => boolean = () => false): Promise<void> {
    const files = await open()
    for (const path of await pathsIn(folder)) if (!isWanted(path)) await files.delete(path)
  },

  /** Deletes the newest files of a folder until so many bytes are free. */
  async giveBack(folder: string, bytes: number): Promise<void> {
    const files = await open()
    let left = bytes
    for (const [path, size] of [...(await keptFiles.sizes(folder))].reverse()) {
      if (left <= 0) return
      await files.delete(path)
      left -= size
    }
  },

  /**
   * Until a service worker answers for this page, nothing can be played. It is on its way after the very first visit,
   * and a page that was reloaded by force has to ask for it.
   */
  async becomeReadable(): Promise<void> {
    const { serviceWorker } = navigator
    if (serviceWorker.controller) return
    const answers = new Promise(resolve => serviceWorker.addEventListener('controllerchange', resolve, { once: true }))
    void serviceWorker.ready.then(({ active }) => active?.postMessage({ download: 'answer' }))
    await Promise.race([answers, pause(10_000)])
  },

  /** In bytes. Some browsers keep it to themselves. */
  async freeSpace(): Promise<number | undefined> {
    const { quota, usage = 0 } = (await navigator.storage?.estimate?.().catch(() => undefined)) ?? {}
    return quota === undefined ? undefined : quota - usage
  },

  /** Otherwise the browser may throw the files away when the device runs short of space. */
  askToStay: async (): Promise<unknown> => navigator.storage?.persist?.().catch(() => false),
}
