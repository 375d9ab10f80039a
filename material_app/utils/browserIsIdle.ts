/** Resolves when the browser has nothing better to do. */
export const browserIsIdle = () =>
  new Promise<unknown>(resolve => {
    if ('requestIdleCallback' in globalThis) requestIdleCallback(resolve, { timeout: 5000 })
    else setTimeout(resolve, 2000)
  })
