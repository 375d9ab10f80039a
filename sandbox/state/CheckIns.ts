import type { DailyCheckInItem, DailyCheckInStatus } from 'shared/models/DailyCheckInItem.ts'
import type { Language } from 'shared/utils/texts.ts'
import { day } from '../world/time.ts'

type Period = 'daily' | 'weekly' | 'monthly'

const enoughWords = 3

/** The local day, such as "2026-03-20". */
const dayOf = (time: number): string => new Date(time).toLocaleDateString('sv')

/** How many words a user learned or reviewed on each day. */
export class CheckIns {
  private readonly words = new Map<string, number>()
  /** Days on which no word was due. */
  private readonly free = new Set<string>()
  private firstDay = dayOf(Date.now())

  count(time = Date.now(), words = 1): void {
    const date = dayOf(time)
    this.words.set(date, (this.words.get(date) ?? 0) + words)
    if (date < this.firstDay) this.firstDay = date
  }

  rest(time: number): void {
    this.free.add(dayOf(time))
  }

  list(period: Period, language: Language): readonly DailyCheckInItem[] {
    const now = Date.now()
    const start = { daily: now - 4 * day, weekly: now - 21 * day, monthly: firstOfYear(now, language) }[period]
    const end = now + { daily: 2, weekly: 6, monthly: 0 }[period] * day
    const items: DailyCheckInItem[] = []
    for (let time = start; time <= end; time += day) {
      items.push({ date: dayOf(time), status: this.statusOf(dayOf(time), dayOf(now)) })
    }
    return items
  }

  private statusOf(date: string, today: string): DailyCheckInStatus {
    const words = this.words.get(date) ?? 0
    if (date > today) return 'upcoming'
    if (words >= enoughWords) return 'completed'
    if (date === today) return 'in_progress'
    if (words > 0) return 'semi_completed'
    if (this.free.has(date)) return 'ignored'
    return date < this.firstDay ? 'none' : 'missed'
  }
}

/** English months run from January on; Persian ones begin with the month of the first day, and must not meet again. */
const firstOfYear = (now: number, language: Language) =>
  language === 'en' ? new Date(new Date(now).getFullYear(), 0, 1, 12).getTime() : now - 320 * day
