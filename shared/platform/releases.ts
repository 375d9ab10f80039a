import { logger } from '../utils/logger.ts'
import { pause } from '../utils/pause.ts'
import { keptFiles } from './keptFiles.ts'
import { joinTabs } from './tabs.ts'

const updateMark = '#updated'

/** The releases of the app on this device: one runs, and a newer one waits for the next start. */
export const releases = {
  /** This page was started by `startNewest`, and it is not known yet whether that has helped. */
  isStartedByUpdate: globalThis.location?.hash === updateMark,

  /** Lets the app start without a connection from now on, and fetches new releases as they come. */
  async keep(): Promise<void> {
    if (!('serviceWorker' in navigator)) return
    const register = () =>
      import.meta.env.PROD
        ? navigator.serviceWorker.register('/serviceWorker.js')
        : // During development it keeps no files of the app, and answers for downloaded films alone.
          navigator.serviceWorker.register('/serviceWorker.ts', { type: 'module' })
    // Browsers look for a new release when a page is loaded, but an installed app can stay open for weeks. On a bad line
    // the very first release may not have come, and is registered anew.
    const look = async () => (await register()).update()
    document.addEventListener('visibilitychange', () => {
      if (!document.hidden) look().catch(() => undefined)
    })
    try {
      void answerFor(await register())
    } catch (error) {
      logger.warning(`The app will not start without a connection: ${error}`)
    }
  },

  /**
   * Fetches the newest release and starts the app anew with it, also when it is the one that runs. Hears how much has
   * arrived, from 0 to 1. Fails without a connection. Whoever no longer wants it by then gets it at the next start.
   */
  async startNewest(onProgress: (progress: number) => void, isWanted = () => true): Promise<void> {
    const registration = await navigator.serviceWorker?.getRegistration().catch(() => undefined)
    let isFull = false
    const news = joinTabs('release', said => {
      if (said === 'full') isFull = true
      else onProgress(Number(said))
    })
    try {
      // Waits for a release that is already on its way.
      await registration?.update()
      const next = registration?.installing ?? registration?.waiting
      if (next) await takeOver(next)
    } catch (error) {
      // That the device is full may be told a moment later.
      await pause(200)
      if (!isFull) throw error
      // Without the old release there is room for the new one, which the next start fetches from the server.
      await registration?.unregister()
      const files = await caches.open('files')
      // The browser frees the room of a whole cache only when nobody has it open any more.
      for (const request of await files.keys()) await files.delete(request)
    } finally {
      news.leave()
    }
    if (!isWanted()) return
    history.replaceState(null, '', `/${updateMark}`)
    location.reload()
  },
}

/**
 * The release on the device passes over a page that opens in the very moment in which it starts, and one that was
 * reloaded by force. The latter may be newer, and would be followed by an older one at the next reload.
 */
async function answerFor(registration: ServiceWorkerRegistration): Promise<void> {
  const { active } = await navigator.serviceWorker.ready
  if (active) await reached(active, 'activated')
  if (navigator.serviceWorker.controller) return
  await registration.update().catch(() => undefined)
  const next = registration.installing ?? registration.waiting
  // It takes over by itself, unless another tab holds it up.
  const takesOver = () => pause(1000)
  if (next) await reached(next, 'installed').then(takesOver, () => undefined)
  await keptFiles.becomeReadable()
}

async function takeOver(next: ServiceWorker): Promise<void> {
  await reached(next, 'installed')
  next.postMessage('start now')
  await reached(next, 'activated')
}

const steps: readonly ServiceWorkerState[] = ['installing', 'installed', 'activating', 'activated']

const reached = (worker: ServiceWorker, state: ServiceWorkerState): Promise<void> =>
  new Promise((resolve, reject) => {
    const look = () => {
      if (worker.state === 'redundant') reject(new Error('the new release could not be fetched'))
      else if (steps.indexOf(worker.state) >= steps.indexOf(state)) resolve()
    }
    worker.addEventListener('statechange', look)
    look()
  })
