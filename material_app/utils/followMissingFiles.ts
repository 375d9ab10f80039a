import { showOfflineModeBanner, showReloadBanner } from '../views/components/Banners/showMiniBanner.tsx'

/**
 * Offers to load the app anew when a file of it doesn't come. Without a service worker, as in browsers inside other
 * apps, the files of an open page are gone from the server once there is a newer release.
 */
export function followMissingFiles(): void {
  const missing = new WeakSet<Error>()
  const offer = (error: Error) => {
    if (!missing.has(error)) return
    if (navigator.onLine) showReloadBanner()
    else showOfflineModeBanner()
  }
  addEventListener('vite:preloadError', ({ payload }) => missing.add(payload))
  // Whoever can do without the file has caught the error.
  addEventListener('unhandledrejection', ({ reason }) => offer(reason))
  addEventListener('error', ({ error }) => offer(error))
}
