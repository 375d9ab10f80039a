import { logger } from 'shared/utils/logger.ts'
import { pause } from 'shared/utils/pause.ts'

const attempts = 3

/** What may be over in a moment: the service or the line to it failed, not our request. */
const passing =
  /FIS_AUTH_ERROR|FIS_AUTH|installations\/(?:request-failed|app-offline)|messaging\/token-(?:subscribe|update)-failed|push service error/

/** Undefined when the service fails again and again; any other failure is the caller's. */
export async function retryFirebaseMessagingOperation<T>(operation: () => Promise<T>): Promise<T | undefined> {
  for (let attempt = 1; ; attempt++) {
    try {
      return await operation()
    } catch (error) {
      const trouble = passing.exec(String(error))?.[0]
      if (!trouble) throw error
      if (attempt === attempts) {
        logger.error(`Firebase Messaging operation failed after ${attempts} attempts:`, error)
        return undefined
      }
      const wait = attempt * 500
      logger.warning(
        `Firebase Messaging operation failed with ${trouble}, retrying in ${wait}ms (attempt ${attempt}/${attempts})`,
      )
      await pause(wait)
    }
  }
}
