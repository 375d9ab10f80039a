import { clearBox, textBox, withSafeBox } from './boxes.ts'
import { inOneTab } from './tabs.ts'

const box = textBox('TappedNotices')

/** Pushes that the user has tapped, as JSON of what they carried: the device keeps them until the app takes them. */
export const tappedNotices = {
  /** What the service worker calls out to the page that shall take them. */
  call: 'notice tapped',

  keep: (data: string) => withSafeBox(box, tapped => tapped.put(String(Date.now()), data)),

  /** Gives each of them once, in the order of the taps. */
  take: (): Promise<readonly string[]> =>
    inOneTab(box.name, () =>
      withSafeBox(box, async tapped => {
        const entries = await tapped.entries()
        for (const key of entries.keys()) await tapped.delete(key)
        return [...entries.values()]
      }),
    ),

  /** Hears of each tap while the app is open. Ends with the returned function. */
  follow(listener: () => void): () => void {
    const hear = ({ data }: MessageEvent) => data === tappedNotices.call && listener()
    navigator.serviceWorker?.addEventListener('message', hear)
    return () => navigator.serviceWorker?.removeEventListener('message', hear)
  },

  /** Takes back also what the device still shows: it was meant for somebody else. */
  async forget(): Promise<void> {
    await clearBox(box.name)
    const registration = await navigator.serviceWorker?.getRegistration()
    for (const notice of (await registration?.getNotifications()) ?? []) notice.close()
  },
}
