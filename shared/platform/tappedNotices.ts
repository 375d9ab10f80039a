import { clearStore } from './deviceStores.ts'
import { takeFromWorker } from './takeFromWorker.ts'
import { tapCall, workerStores } from './workerStores.ts'

const worker = () => globalThis.navigator?.serviceWorker

/**
 * Pushes that the user has tapped. The service worker keeps them on the device, as JSON of what they carried, until the
 * app takes them.
 */
export const tappedNotices = {
  /** Gives each of them once, in the order of the taps. */
  take: async (): Promise<readonly string[]> => [...(await takeFromWorker('tappedNotices')).values()],

  /** Hears of each tap while the app is open. Ends with the returned function. */
  follow(listener: () => void): () => void {
    const hear = ({ data }: MessageEvent) => data === tapCall && listener()
    worker()?.addEventListener('message', hear)
    return () => worker()?.removeEventListener('message', hear)
  },

  /** Takes back also what the device still shows: it was meant for somebody else. */
  async forget(): Promise<void> {
    await clearStore(workerStores.tappedNotices)
    const registration = await worker()?.getRegistration()
    for (const notice of (await registration?.getNotifications?.()) ?? []) notice.close()
  },
}
