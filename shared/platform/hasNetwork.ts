/**
 * Whether anything can arrive here at all. In a tunnel, or before the login of a hotel, a device may still call itself
 * connected: then the app's own server is silent too.
 */
export async function hasNetwork(): Promise<boolean> {
  if (!navigator.onLine) return false
  const request = { method: 'HEAD', cache: 'no-store', signal: AbortSignal.timeout(5000) } as const
  // The service worker answers only GET.
  return fetch('/manifest.webmanifest', request).then(
    () => true,
    () => false,
  )
}
