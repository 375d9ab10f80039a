interface Reactions {
  /** The app went out of sight, perhaps for ever: a phone may end it now without another word. */
  paused(): void
  resumed(): void
}

/** Tells when the app leaves the foreground and when it comes back. Gives what ends the listening. */
export function followAppLifecycle({ paused, resumed }: Reactions): () => void {
  let isHidden = document.hidden
  const follow = () => {
    if (document.hidden === isHidden) return
    isHidden = document.hidden
    if (isHidden) paused()
    else resumed()
  }
  const ending = new AbortController()
  // This also comes when the page is left.
  document.addEventListener('visibilitychange', follow, { signal: ending.signal })
  // Back from the browser's cache of pages.
  addEventListener('pageshow', follow, { signal: ending.signal })
  return () => ending.abort()
}
