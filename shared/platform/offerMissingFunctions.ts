/**
 * What the app takes for granted and its oldest browsers lack. To be imported before anything else. Service workers have
 * no elements.
 */
URL.canParse ??= (url, base) => {
  try {
    return Boolean(new URL(url, base))
  } catch {
    return false
  }
}

Promise.withResolvers ??= <T>() => {
  const resolvers = {} as PromiseWithResolvers<T>
  const promise = new Promise<T>((resolve, reject) => Object.assign(resolvers, { resolve, reject }))
  return Object.assign(resolvers, { promise })
}

AbortSignal.any ??= signals => {
  const either = new AbortController()
  for (const signal of signals) {
    const abort = () => either.abort(signal.reason)
    if (signal.aborted) abort()
    else signal.addEventListener('abort', abort, { signal: either.signal })
  }
  return either.signal
}

if (globalThis.HTMLElement) {
  Element.prototype.checkVisibility ??= function ({ visibilityProperty } = {}) {
    const isDrawn = this.getClientRects().length > 0
    return isDrawn && !(visibilityProperty && getComputedStyle(this).visibility === 'hidden')
  }
  // It then shows below what others lift above the page.
  HTMLElement.prototype.showPopover ??= () => undefined
}

// Browsers keep them to pages that came encrypted; in a network at home the app often doesn't.
crypto.randomUUID ??= () => {
  const parts = crypto.getRandomValues(new Uint32Array(5))
  return [...parts].map(part => part.toString(16)).join('-') as ReturnType<Crypto['randomUUID']>
}
