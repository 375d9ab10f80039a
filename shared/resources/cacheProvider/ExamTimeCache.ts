import { CachedExamTime, isOutdated } from '../../models/CachedExamTime.ts'
import { recordStore, withSafeBox } from '../../platform/deviceStores.ts'
import { localDay } from '../../utils/localDay.ts'

const store = recordStore('examTimeCacheV2', CachedExamTime)
const key = 'cachedExamTimeV2'

/** What is left of today's exam time. */
export const ExamTimeCache = {
  /** How long the next exam lasts, in seconds, where a day has so many. Who has used them up may go on. */
  async effectiveExamTime(total: number): Promise<number> {
    const cached = await withSafeBox(store, times => times.get(key))
    if (!cached || cached.cacheDate !== localDay()) return total
    if (isOutdated(cached, total, new Date())) void ExamTimeCache.clear()
    return Math.min(Math.max(cached.remainingTimeSeconds ?? 0, 0), total) || total
  },

  store: (remainingTimeSeconds: number) =>
    withSafeBox(store, times => times.put(key, CachedExamTime.create({ remainingTimeSeconds, cacheDate: localDay() }))),

  clear: () => withSafeBox(store, times => times.clear()),
}
