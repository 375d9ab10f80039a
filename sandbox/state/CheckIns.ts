import type { DailyCheckInItem, DailyCheckInStatus } from 'shared/models/DailyCheckInItem.ts'
import type { Language } from 'shared/utils/texts.ts'
import { type Calendar, daysAfter, daysBetween } from './Calendar.ts'

type Period = 'daily' | 'weekly' | 'monthly'

/** On which days a user learned or reviewed words, and on which due ones had to wait. */
export class CheckIns {
  private readonly calendar: Calendar
  private readonly busy = new Set<string>()
  private readonly unfinished = new Set<string>()
  private firstDay: string

  constructor(calendar: Calendar) {
    this.calendar = calendar
    this.firstDay = calendar.today
  }

  /** A word was learned, or reviewed that had been due since some day. */
  count(dueSince?: string): void {
    const { today } = this.calendar
    this.busy.add(today)
    for (let date = dueSince; date && date < today; date = daysAfter(date, 1)) this.unfinished.add(date)
  }

  /** What is known of a day before the first one. */
  recall(date: string, { isBusy, isFinished }: { readonly isBusy: boolean; readonly isFinished: boolean }): void {
    if (isBusy) this.busy.add(date)
    if (!isFinished) this.unfinished.add(date)
    if (date < this.firstDay) this.firstDay = date
  }

  /** Words may be due now, the first of them since some day. */
  list(period: Period, language: Language, dueSince: string | undefined): readonly DailyCheckInItem[] {
    const { today } = this.calendar
    const [from, to] = {
      daily: [-4, 2],
      weekly: [-21 - dayOfWeek(today, language), 6 - dayOfWeek(today, language)],
      monthly: [-daysOfYear(today, language), 0],
    }[period] as [number, number]
    return Array.from({ length: to - from + 1 }, (_, place) => {
      const date = daysAfter(today, from + place)
      return { date, status: this.statusOf(date, today, dueSince) }
    })
  }

  private statusOf(date: string, today: string, dueSince: string | undefined): DailyCheckInStatus {
    if (date > today) return 'upcoming'
    if (date < this.firstDay) return 'none'
    const isBusy = this.busy.has(date)
    const isFinished = !this.unfinished.has(date) && !(dueSince && dueSince <= date)
    if (isFinished) return isBusy ? 'completed' : 'ignored'
    if (date === today) return 'in_progress'
    return isBusy ? 'semi_completed' : 'missed'
  }
}

/** Persian weeks begin on Saturday, English ones on Monday. */
const dayOfWeek = (date: string, language: Language) => (new Date(date).getUTCDay() + (language === 'fa' ? 1 : 6)) % 7

/** English months run from January on; Persian ones begin with the month of the first day, and must not meet again. */
const daysOfYear = (today: string, language: Language) =>
  language === 'en' ? daysBetween(`${today.slice(0, 4)}-01-01`, today) : 320
