import { localDay } from 'shared/utils/localDay.ts'
import { followAppLifecycle } from '../utils/appLifecycle.ts'
import { locator } from './locator.ts'

/** Whoever comes back on another day finds that day: what is due, the calendar, and the home page. */
export function followNewDay(): void {
  let day = localDay()
  const resumed = () => {
    if (day === localDay()) return
    day = localDay()
    locator().learningChanges.add()
    locator().staleSections.add('everything')
  }
  followAppLifecycle({ resumed })
}
