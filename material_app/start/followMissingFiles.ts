import { lateFile } from 'shared/utils/lateFiles.ts'
import { showOfflineModeBanner, showReloadBanner } from '../views/components/Banners/showMiniBanner.tsx'

/**
 * Offers to load the app anew when a file of it doesn't come, or not for a long while. Without a service worker, as in
 * browsers inside other apps, the files of an open page are gone from the server once there is a newer release. The
 * answer is for errors that React has caught.
 */
export function followMissingFiles(): (error: unknown) => void {
  const missing = new WeakSet<object>()
  const offerReload = () => (navigator.onLine ? showReloadBanner() : showOfflineModeBanner())
  const offer = (error: unknown) => {
    if (missing.has(error as Error)) offerReload()
  }
  addEventListener('vite:preloadError', ({ payload }) => missing.add(payload))
  // Code that can do without its file catches the error: only the others come here.
  addEventListener('unhandledrejection', ({ reason }) => offer(reason))
  addEventListener('error', ({ error }) => offer(error))
  // It may still arrive: whoever waits for it goes on waiting.
  addEventListener(lateFile, offerReload)
  return offer
}
