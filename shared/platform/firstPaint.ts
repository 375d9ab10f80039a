import { logger } from '../utils/logger.ts'

type Key = 'locale' | 'theme'

/**
 * A copy of the settings that must be known before the first paint: the database answers too late. `index.html` reads
 * it too. Browsers write it late: after a crash it may be older than the database.
 */
export const firstPaint = {
  read(key: Key): string | undefined {
    try {
      return localStorage.getItem(key) ?? undefined
    } catch {
      return undefined
    }
  },

  /** Gives the value that counts: that of the database, which the copy then follows, or else the copy. */
  settle(key: Key, stored: string | undefined): string | undefined {
    const copy = firstPaint.read(key)
    if (stored !== undefined && stored !== copy) firstPaint.write(key, stored)
    return stored ?? copy
  },

  write(key: Key, value: string): void {
    try {
      // An old copy would be worse than none, and a full disk still lets go of things.
      localStorage.removeItem(key)
      localStorage.setItem(key, value)
    } catch (error) {
      logger.warning(`The next start will not know the ${key} before it paints: ${error}`)
    }
  },
}
