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

/** Work of this name waits until no other tab does it. Where the browser has no locks, or refuses them, it just begins. */
export async function inOneTab<T>(name: string, work: () => Promise<T>): Promise<T> {
  let hasBegun = false
  const begin = () => {
    hasBegun = true
    return work()
  }
  try {
    return await navigator.locks.request(name, begin)
  } catch (error) {
    if (hasBegun) throw error
    return work()
  }
}
