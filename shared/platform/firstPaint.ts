import { logger } from '../utils/logger.ts'

type Key = 'locale' | 'theme'

/**
 * A copy of the settings that must be known before the first paint: the database answers too late. `index.html` reads
 * it too.
 */
export const firstPaint = {
  read(key: Key): string | undefined {
    try {
      return localStorage.getItem(key) ?? undefined
    } catch {
      return undefined
    }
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
