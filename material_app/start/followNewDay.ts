import { hasNetwork } from 'shared/platform/hasNetwork.ts'
import { today } from '../blocs/app/Today.ts'
import { followAppLifecycle } from '../utils/appLifecycle.ts'
import { locator } from './locator.ts'

/** In milliseconds. */
const pause = 60_000

/**
 * Whoever comes back on another day, or looks at the app over midnight, finds the new day: what is due, the calendar, and
 * the home page.
 */
export function followNewDay(): void {
  today.look()
  let readOn = today.day
  const look = async () => {
    if (document.hidden) return
    today.look()
    // Without a network the pages would keep what they have, and take it for that of the new day.
    if (readOn === today.day || !(await hasNetwork()) || readOn === today.day) return
    readOn = today.day
    locator().learningChanges.add()
    locator().staleSections.add('everything')
  }
  followAppLifecycle({ resumed: look })
  addEventListener('online', look)
  setInterval(look, pause)
}
