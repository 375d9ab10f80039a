interface Reactions {
  /** The app went out of sight, perhaps for ever: a phone may end it now without another word. */
  paused?(): void
  resumed?(): void
}

/** Tells when the app leaves the foreground and when it comes back. Ends with the returned function. */
export function followAppLifecycle({ paused, resumed }: Reactions): () => void {
  const listening = new AbortController()
  let isHidden = document.hidden
  const follow = () => {
    if (document.hidden === isHidden) return
    isHidden = document.hidden
    if (isHidden) paused?.()
    else resumed?.()
  }
  // This also comes when the page is left.
  document.addEventListener('visibilitychange', follow, listening)
  // Back from the browser's cache of pages.
  addEventListener('pageshow', follow, listening)
  return () => listening.abort()
}
