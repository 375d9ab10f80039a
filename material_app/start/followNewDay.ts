import { moment } from 'shared/blocs/bloc/moment.ts'
import { hasNetwork } from 'shared/platform/hasNetwork.ts'
import { localDay } from 'shared/utils/localDay.ts'
import { today } from '../blocs/app/Today.ts'
import { followAppLifecycle } from '../utils/appLifecycle.ts'
import { locator } from './locator.ts'

/** In milliseconds. */
const pause = 60_000
const hour = 3_600_000
/** In milliseconds: whoever was away for longer may have gone on with another device. */
const longAway = 10 * 60_000

/** Many clocks are an hour ahead of the server's, which has its new day only then. */
const daysReached = () => `${localDay()} ${localDay(new Date(Date.now() - hour))}`

/**
 * Whoever comes back on another day, or looks at the app over midnight, finds the new day: what is due, the calendar, and
 * the home page. Who was away for a while finds what another device has changed.
 */
export function followNewDay(): void {
  today.look()
  let readOn = daysReached()
  let seenAt = moment()
  let wasAway = false
  const look = async () => {
    if (document.hidden) return
    today.look()
    wasAway ||= moment() - seenAt > longAway
    seenAt = moment()
    const isNewDay = () => readOn !== daysReached()
    const isOutdated = () => wasAway || isNewDay()
    // Without a network the pages would keep what they have, and take it for that of now.
    if (!isOutdated() || !(await hasNetwork()) || !isOutdated()) return
    wasAway = false
    today.addReturn()
    locator().learningChanges.add()
    locator().staleSections.add(isNewDay() ? 'everything' : 'subscribed_content')
    readOn = daysReached()
  }
  followAppLifecycle({ resumed: look })
  addEventListener('online', look)
  setInterval(look, pause)
}
