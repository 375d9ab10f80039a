/**
 * Whether another app, such as a messenger, shows the page in a view of its own. The app can't be installed from there,
 * and Google signs nobody in.
 */
export function isWithinApp(): boolean {
  const { userAgent } = navigator
  // Only the iPhone's real browsers have service workers.
  return userAgent.includes('; wv)') || (/iPhone|iPad/.test(userAgent) && !('serviceWorker' in navigator))
}
