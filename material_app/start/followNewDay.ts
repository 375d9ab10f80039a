import { hasNetwork } from 'shared/platform/hasNetwork.ts'
import { localDay } from 'shared/utils/localDay.ts'
import { today } from '../blocs/app/Today.ts'
import { followAppLifecycle } from '../utils/appLifecycle.ts'
import { locator } from './locator.ts'

/** In milliseconds. */
const pause = 60_000
const hour = 3_600_000

/** Many clocks are an hour ahead of the server's, which has its new day only then. */
const daysReached = () => `${localDay()} ${localDay(new Date(Date.now() - hour))}`

/**
 * Whoever comes back on another day, or looks at the app over midnight, finds the new day: what is due, the calendar, and
 * the home page.
 */
export function followNewDay(): void {
  today.look()
  let readOn = daysReached()
  const look = async () => {
    if (document.hidden) return
    today.look()
    // Without a network the pages would keep what they have, and take it for that of the new day.
    if (readOn === daysReached() || !(await hasNetwork()) || readOn === daysReached()) return
    readOn = daysReached()
    locator().learningChanges.add()
    locator().staleSections.add('everything')
  }
  followAppLifecycle({ resumed: look })
  addEventListener('online', look)
  setInterval(look, pause)
}
