import { showOfflineModeBanner, showReloadBanner } from '../views/components/Banners/showMiniBanner.tsx'

/**
 * Offers to load the app anew when a file of it doesn't come. Without a service worker, as in browsers inside other
 * apps, the files of an open page are gone from the server once there is a newer release. The answer is for errors that
 * React has caught.
 */
export function followMissingFiles(): (error: unknown) => void {
  const missing = new WeakSet<object>()
  const offer = (error: unknown) => {
    if (!missing.has(error as Error)) return
    if (navigator.onLine) showReloadBanner()
    else showOfflineModeBanner()
  }
  addEventListener('vite:preloadError', ({ payload }) => missing.add(payload))
  // Code that can do without its file catches the error: only the others come here.
  addEventListener('unhandledrejection', ({ reason }) => offer(reason))
  addEventListener('error', ({ error }) => offer(error))
  return offer
}
