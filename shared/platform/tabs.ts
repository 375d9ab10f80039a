import { logger } from '../utils/logger.ts'

/** A wire to the other open tabs of the app. Where the browser has none, each tab is on its own. */
export interface Tabs {
  tell(message: string): void
  leave(): void
}

export function joinTabs(name: string, hear: (message: string) => void): Tabs {
  try {
    const channel = new BroadcastChannel(name)
    channel.onmessage = ({ data }) => hear(String(data))
    let isOpen = true
    return {
      // Work may end after its bloc has gone.
      tell: message => isOpen && channel.postMessage(message),
      leave: () => {
        isOpen = false
        channel.close()
      },
    }
  } catch (error) {
    logger.warning(`Other tabs cannot be reached: ${error}`)
    return { tell: () => undefined, leave: () => undefined }
  }
}

/**
 * Work of this name waits until no other tab does it. Where the browser has no locks, or refuses them, it just begins.
 * Once `leaving` is aborted, it holds up nobody: work that has waited until then never begins, and what is under way
 * ends by itself, without the lock.
 */
export async function inOneTab<T>(name: string, work: () => Promise<T>, leaving?: AbortSignal): Promise<T> {
  let working: Promise<T> | undefined
  const begin = () => {
    leaving?.throwIfAborted()
    working = work()
    return leaving ? Promise.race([working, aborted(leaving)]) : working
  }
  try {
    await navigator.locks.request(name, { signal: leaving }, begin)
  } catch {
    if (!working) leaving?.throwIfAborted()
  }
  return working ?? work()
}

const aborted = (signal: AbortSignal) =>
  new Promise(resolve => signal.addEventListener('abort', resolve, { once: true }))
