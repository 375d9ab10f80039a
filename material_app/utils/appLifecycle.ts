interface Reactions {
  /** The app went out of sight, perhaps for ever: a phone may end it now without another word. */
  paused?(): void
  resumed(): void
}

/** Tells when the app leaves the foreground and when it comes back, until the function that it gives is called. */
export function followAppLifecycle({ paused, resumed }: Reactions): () => void {
  let isHidden = document.hidden
  const follow = () => {
    if (document.hidden === isHidden) return
    isHidden = document.hidden
    if (isHidden) paused?.()
    else resumed()
  }
  // This also comes when the page is left.
  document.addEventListener('visibilitychange', follow)
  // Back from the browser's cache of pages.
  addEventListener('pageshow', follow)
  return () => {
    document.removeEventListener('visibilitychange', follow)
    removeEventListener('pageshow', follow)
  }
}
