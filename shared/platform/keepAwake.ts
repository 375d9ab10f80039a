/** Keeps the screen on until the result is called; does nothing where the browser has no such thing. */
export function keepAwake(): () => void {
  const ending = new AbortController()
  let lock: WakeLockSentinel | undefined
  const take = async () => {
    if (document.hidden || !('wakeLock' in navigator)) return
    // A device with little battery left may refuse.
    lock = await navigator.wakeLock.request('screen').catch(() => undefined)
    if (ending.signal.aborted) await lock?.release()
  }
  // The browser lets go of it whenever the page is hidden.
  document.addEventListener('visibilitychange', take, ending)
  void take()
  return () => {
    ending.abort()
    void lock?.release()
  }
}
